import type { UnitNote, UpdateUnitNoteRequest } from '@tavo/contract/schemas/workshop';
import { nskDateTimeText, parseTimerInput } from '@tavo/domain/park-time';
import { UNIT_NOTE_TEXT_MAX } from '@tavo/domain/unit-notes';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { DangerButton, PanelButton, TextButton } from '@/ui/controls/buttons';
import { AppField, type AppFieldProps } from '@/ui/controls/field';
import { AppText } from '@/ui/display/text';
import { canSaveNoteText } from '../note-views';
import { PresetPicks } from '../preset-picks';
import { timerPresets } from '../timer-presets';

/** An editor takes its text from the note once, when it opens. */
export interface EditorProps {
  note: UnitNote;
  busy: boolean;
  /** Null deletes the note. */
  patch: (body: UpdateUnitNoteRequest | null, successText: string) => void;
  onType: () => void;
  onCancel: () => void;
}

const texts = ru.staffBatchWorkshop;

export function TextEditor(editor: EditorProps) {
  return (
    <LongText
      editor={editor}
      defaultValue={editor.note.text}
      accessibilityLabel={texts.noteEdit}
      onSave={(text) => editor.patch({ text }, texts.noteSaved)}
    />
  );
}

export function DoneEditor(editor: EditorProps) {
  const { note, busy, patch } = editor;
  const { placeholder, button, save, saved, clear, cleared } = ru.noteDone222;
  return (
    <LongText
      editor={editor}
      defaultValue={note.doneText ?? ''}
      placeholder={placeholder}
      accessibilityLabel={button}
      saveTitle={save}
      onSave={(doneText) => patch({ doneText }, saved)}
    >
      {note.doneText ? (
        <TextButton
          small
          tone="danger"
          title={clear}
          disabled={busy}
          onPress={() => patch({ doneText: null }, cleared)}
        />
      ) : null}
    </LongText>
  );
}

interface LongTextProps extends Pick<AppFieldProps, 'placeholder' | 'accessibilityLabel'> {
  editor: EditorProps;
  defaultValue: string;
  saveTitle?: string;
  onSave: (trimmed: string) => void;
  /** Stands between "save" and "cancel". */
  children?: ReactNode;
}

function LongText(props: LongTextProps) {
  const { editor, defaultValue, saveTitle = texts.noteSave, onSave, children, ...field } = props;
  const [text, setText] = useState(defaultValue);
  function type(next: string) {
    editor.onType();
    setText(next);
  }
  return (
    <>
      <AppField
        multiline
        maxLength={UNIT_NOTE_TEXT_MAX}
        value={text}
        onChangeText={type}
        {...field}
      />
      <Buttons {...editor}>
        <PanelButton
          title={saveTitle}
          busy={editor.busy}
          disabled={!canSaveNoteText(text)}
          onPress={() => onSave(text.trim())}
          style={styles.main}
        />
        {children}
      </Buttons>
    </>
  );
}

export function TimerEditor(editor: EditorProps) {
  const { note, busy, patch, onType } = editor;
  const [field, setField] = useState({ text: '', isBad: false });

  const remind = (remindAt: number) =>
    patch({ remindAt }, texts.timerSaved(nskDateTimeText(remindAt)));

  function pick(at: number) {
    setField({ text: '', isBad: false });
    remind(at);
  }

  function type(text: string) {
    onType();
    setField({ text, isBad: false });
  }

  function setTyped() {
    const at = parseTimerInput(field.text, Date.now());
    if (at === null) setField({ ...field, isBad: true });
    else remind(at);
  }

  return (
    <>
      <PresetPicks presetsAt={timerPresets} disabled={busy} onPick={pick} />
      <AppField
        value={field.text}
        onChangeText={type}
        placeholder={texts.timerDatePlaceholder}
        accessibilityLabel={texts.timerDatePlaceholder}
        // A number pad has neither the space nor the colon.
        keyboardType="numbers-and-punctuation"
        maxLength={16}
        error={field.isBad ? texts.timerDateBad : undefined}
      />
      <Buttons {...editor}>
        <PanelButton
          title={texts.timerDateSave}
          busy={busy}
          onPress={setTyped}
          style={styles.main}
        />
        {note.remindAt !== null && (
          <TextButton
            small
            tone="danger"
            title={texts.timerClear}
            disabled={busy}
            onPress={() => patch({ remindAt: null }, texts.timerCleared)}
          />
        )}
      </Buttons>
    </>
  );
}

export function DeleteQuestion(editor: EditorProps) {
  return (
    <>
      <AppText>{texts.noteDeleteAsk}</AppText>
      <Buttons {...editor}>
        <DangerButton
          title={texts.noteDeleteYes}
          busy={editor.busy}
          onPress={() => editor.patch(null, texts.noteDeleted)}
          style={styles.main}
        />
      </Buttons>
    </>
  );
}

function Buttons({ busy, onCancel, children }: EditorProps & { children: ReactNode }) {
  return (
    <View style={styles.buttons}>
      {children}
      <TextButton small tone="muted" title={texts.noteCancel} disabled={busy} onPress={onCancel} />
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 14 },
  main: { flexGrow: 1 },
});
