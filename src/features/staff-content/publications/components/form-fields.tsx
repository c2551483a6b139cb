/*
 * Form parts shared by the publication editors: a captioned group, the title and text fields, the
 * photo button and the problem line. They hold no state: values come in through props, and an edit
 * goes out as a partial change that the caller merges into its own form.
 */
import { CONTENT_LIMITS } from '@tavo/domain/content';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { PanelButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { AppText } from '@/ui/display/text';
import type { Words } from '../content-form';
import type { PhotoPick } from './use-photo-pick';

const texts = ru.contentPanel;

export function FieldGroup({ caption, children }: { caption: string; children: ReactNode }) {
  return (
    <View style={styles.group}>
      <AppText variant="hint">{caption}</AppText>
      {children}
    </View>
  );
}

interface WordsFieldsProps {
  words: Words;
  /**
   * Limits the text alone; the title has a fixed limit below. Callers derive it from the kind of
   * the item or, for a built-in story, pass the limit of the look.
   */
  textMax: number;
  /**
   * Gets just the field that was typed in, such as `{ title }`. A caller that replaced its words
   * with this value instead of merging it would lose the other field.
   */
  onChange: (change: Partial<Words>) => void;
}

export function WordsFields({ words, textMax, onChange }: WordsFieldsProps) {
  return (
    <View>
      <AppField
        value={words.title}
        onChangeText={(title) => onChange({ title })}
        placeholder={texts.titlePlaceholder}
        accessibilityLabel={texts.titlePlaceholder}
        maxLength={CONTENT_LIMITS.titleMax}
      />
      <AppField
        multiline
        value={words.text}
        onChangeText={(text) => onChange({ text })}
        placeholder={texts.textPlaceholder}
        accessibilityLabel={texts.textPlaceholder}
        maxLength={textMax}
      />
    </View>
  );
}

/**
 * The default title also applies when a caller passes undefined, which `NewItemForm` relies on
 * until a photo is chosen.
 */
export function PhotoButton({
  pick,
  title = ru.staffSettings1.chooseFile,
}: {
  pick: PhotoPick;
  title?: string;
}) {
  return (
    <PanelButton
      title={title}
      busyTitle={ru.staffSettings1.uploading}
      busy={pick.busy}
      onPress={pick.start}
    />
  );
}

/** Why the form can't be sent yet. */
export function FormProblem({ text }: { text: string | null }) {
  // Null alone hides the line; an empty string would still render and take up its margins.
  return text === null ? null : (
    <AppText variant="hint" style={styles.problem}>
      {text}
    </AppText>
  );
}

const styles = StyleSheet.create({
  group: { marginTop: 12, gap: 10 },
  problem: { marginVertical: 6, textAlign: 'center' },
});
