/*
 * Holds the forms a note card can open: for the note's text, for what was done about it, for its
 * reminder and for the question before deleting. They build a request body and hand it to the
 * card's `patch` together with the text to show on success; none of them sends anything itself.
 * Forms with a field also pass a callback that clears their draft and tells the card whether it
 * may close. They share one row of buttons, and the two long texts share one field with its save
 * button.
 */
import type { UnitNote, UpdateUnitNoteRequest } from '@tavo/contract/schemas/workshop';
import { nskDateTimeText, parseTimerInput } from '@tavo/domain/park-time';
import { UNIT_NOTE_TEXT_MAX } from '@tavo/domain/unit-notes';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { parkNow } from '@/core/park-now';
import { useDraft } from '@/core/use-draft';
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
  /**
   * While true the buttons are off or show as busy, but the fields still take typing. That is why
   * `patch` needs `mayClose`.
   */
  busy: boolean;
  /** Null deletes the note. Afterwards something may have been typed that isn't saved yet. */
  patch: (
    body: UpdateUnitNoteRequest | null,
    successText: string,
    mayClose?: () => boolean,
  ) => void;
  onCancel: () => void;
}

const texts = ru.staffBatchWorkshop;

export function TextEditor(editor: EditorProps) {
  const [text, setText, clear] = useDraft(editor.note.text);
  return (
    <LongText
      editor={editor}
      value={text}
      onChangeText={setText}
      accessibilityLabel={texts.noteEdit}
      onSave={() => editor.patch({ text: text.trim() }, texts.noteSaved, () => clear(text))}
    />
  );
}

/**
 * Saving sends the trimmed text. An emptied field can't be saved, so removing the text has its own
 * button, which sends null and stands there only when the note has such a text.
 */
export function DoneEditor(editor: EditorProps) {
  const { note, busy, patch } = editor;
  const words = ru.noteDone222;
  const [text, setText, clear] = useDraft(note.doneText ?? '');
  // `clear` gets the field as it stood at the press, untrimmed, also when null is what was sent.
  const save = (doneText: string | null, toast: string) =>
    patch({ doneText }, toast, () => clear(text));
  return (
    <LongText
      editor={editor}
      value={text}
      onChangeText={setText}
      placeholder={words.placeholder}
      accessibilityLabel={words.button}
      saveTitle={words.save}
      onSave={() => save(text.trim(), words.saved)}
    >
      {note.doneText ? (
        <TextButton
          small
          tone="danger"
          title={words.clear}
          disabled={busy}
          onPress={() => save(null, words.cleared)}
        />
      ) : null}
    </LongText>
  );
}

interface LongTextProps extends AppFieldProps {
  editor: EditorProps;
  value: string;
  saveTitle?: string;
  onSave: () => void;
  /** Stands between "save" and "cancel". */
  children?: ReactNode;
}

function LongText(props: LongTextProps) {
  // What stays in `field` is spread after the defaults, so a caller's own `maxLength` or
  // `multiline` would win. `value` is part of it, and the save button checks that same value.
  const { editor, saveTitle = texts.noteSave, onSave, children, ...field } = props;
  return (
    <>
      <AppField multiline maxLength={UNIT_NOTE_TEXT_MAX} {...field} />
      <Buttons {...editor}>
        <PanelButton
          title={saveTitle}
          busy={editor.busy}
          disabled={!canSaveNoteText(field.value)}
          onPress={onSave}
          style={styles.main}
        />
        {children}
      </Buttons>
    </>
  );
}

/**
 * A preset is sent at the press, a typed date only on save. The field starts empty, not with the
 * reminder the note already has.
 */
export function TimerEditor(editor: EditorProps) {
  const { note, busy, patch } = editor;
  const [typed, setTyped, clear] = useDraft('');
  const [isBad, setIsBad] = useState(false);

  const remind = (remindAt: number, text: string) =>
    patch({ remindAt }, texts.timerSaved(nskDateTimeText(remindAt)), () => clear(text));

  function type(text: string) {
    setTyped(text);
    setIsBad(false);
  }

  // Empties the field first, so no half-typed date stays beside the chosen time. `typed` still
  // holds the old text during this call, hence the explicit '' for `clear`.
  function pick(at: number) {
    type('');
    remind(at, '');
  }

  // The text is read against the park's time at the press. Null from the parser shows the error
  // and sends nothing; the next keystroke takes the error away.
  function remindAtTyped() {
    const at = parseTimerInput(typed, parkNow());
    setIsBad(at === null);
    if (at !== null) remind(at, typed);
  }

  return (
    <>
      <PresetPicks presetsAt={timerPresets} disabled={busy} onPick={pick} />
      <AppField
        value={typed}
        onChangeText={type}
        placeholder={texts.timerDatePlaceholder}
        accessibilityLabel={texts.timerDatePlaceholder}
        // A number pad has neither the space nor the colon.
        keyboardType="numbers-and-punctuation"
        maxLength={16}
        error={isBad ? texts.timerDateBad : undefined}
      />
      <Buttons {...editor}>
        <PanelButton
          title={texts.timerDateSave}
          busy={busy}
          onPress={remindAtTyped}
          style={styles.main}
        />
        {note.remindAt !== null && (
          <TextButton
            small
            tone="danger"
            title={texts.timerClear}
            disabled={busy}
            onPress={() => patch({ remindAt: null }, texts.timerCleared, () => clear(typed))}
          />
        )}
      </Buttons>
    </>
  );
}

/**
 * Passes no `mayClose`, as there is no typing here that could be lost.
 */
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

/**
 * Takes a whole editor by spread but uses just `busy` and `onCancel`. Cancel is off during a
 * request, so the form stays until the answer is in.
 */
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
