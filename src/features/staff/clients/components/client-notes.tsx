/*
 * Lists the staff's notes on a rider and lets them add, edit and delete notes. The section holds
 * the draft of a new note and the one note that is being edited or asked about, while each editor
 * holds its own draft. Every change passes through the shared card controls and is followed by a
 * reload, so the list shown comes from the server and is not patched here.
 */
import type { RiderNote } from '@tavo/contract/schemas/staff-riders';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSendOnce } from '@/core/send-once';
import { useDraft } from '@/core/use-draft';
import { ru } from '@/i18n';
import { PrimaryButton, TextButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { AppText } from '@/ui/display/text';
import type { StaffResult } from '../../api/staff-call';
import { InlineQuestion } from '../../panel/inline-question';
import { usePanel } from '../../panel/panel';
import { canChangeNote, noteMeta, noteReady, RIDER_NOTE_MAX } from '../card-views';
import { addRiderNote, deleteRiderNote, editRiderNote } from '../clients-calls';
import type { CardControls } from './card-controls';
import { CardSection } from './card-section';

interface ClientNotesProps {
  riderId: string;
  notes: readonly RiderNote[];
  controls: CardControls;
}

type NoteMode = 'edit' | 'delete';

const texts = ru.staffBatchRiders;

export function ClientNotes({ riderId, notes, controls }: ClientNotesProps) {
  const [draft, setDraft, clear] = useDraft('');
  // Kept for the life of the section and handed to each attempt to add a note, so that attempts
  // share it.
  const once = useSendOnce();
  // One note at a time is edited or asked about.
  const [active, setActive] = useState<{ id: string; mode: NoteMode } | null>(null);

  // The draft is fixed when the button is pressed, though the field can still be typed in.
  // Clearing passes that sent text, so a newer one survives. The reload also follows a failure.
  async function addNote() {
    const isSaved = await controls.perform(
      () => addRiderNote(once, riderId, draft, notes),
      'newNote',
    );
    if (isSaved) clear(draft);
    await controls.reload();
  }

  // Shared by editing and deleting. The order inside the condition matters: mayClose runs only
  // after a success, because for an edit it also clears the draft. If it returns false the editor
  // stays open with the newer text. A deletion uses the default and closes at once.
  async function changeNote(change: () => Promise<StaffResult>, mayClose = () => true) {
    if ((await controls.perform(change, 'note')) && mayClose()) setActive(null);
    await controls.reload();
  }

  return (
    <CardSection title={texts.notesTitle}>
      <View style={styles.notes}>
        <AppField
          multiline
          accessibilityLabel={texts.notePlaceholder}
          placeholder={texts.notePlaceholder}
          maxLength={RIDER_NOTE_MAX}
          value={draft}
          onChangeText={setDraft}
        />
        <PrimaryButton
          title={texts.noteSave}
          busy={controls.running === 'newNote'}
          disabled={controls.busy || !noteReady(draft)}
          onPress={() => void addNote()}
        />
        {notes.length === 0 && <AppText variant="hint">{texts.noNotes}</AppText>}
        {notes.map((note) => (
          <Note
            key={note.id}
            note={note}
            mode={active?.id === note.id ? active.mode : null}
            disabled={controls.busy}
            onMode={(mode) => setActive(mode && { id: note.id, mode })}
            onSave={(text, mayClose) =>
              void changeNote(() => editRiderNote(riderId, note.id, text), mayClose)
            }
            onDelete={() => void changeNote(() => deleteRiderNote(riderId, note.id))}
          />
        ))}
      </View>
    </CardSection>
  );
}

interface NoteProps {
  note: RiderNote;
  /**
   * Null is plain display. At most one note has another mode, since the parent keeps a single
   * active id.
   */
  mode: NoteMode | null;
  disabled: boolean;
  /**
   * Passing null closes the editor or the question. Passing a mode makes this note the active one
   * and so closes any other.
   */
  onMode: (mode: NoteMode | null) => void;
  /** Afterwards the note may have been changed once more. */
  onSave: (text: string, mayClose: () => boolean) => void;
  onDelete: () => void;
}

function Note(props: NoteProps) {
  const { note, mode, disabled, onMode, onDelete } = props;
  // Read before the early return, so the hook runs in every mode and the hook order does not
  // change when editing starts.
  const me = usePanel((state) => state.me);
  if (mode === 'edit') return <NoteEditor {...props} />;

  return (
    <View role="article">
      <AppText>{note.text}</AppText>
      <AppText variant="hint">{noteMeta(note, me?.phone ?? null)}</AppText>
      {mode === 'delete' && (
        <InlineQuestion
          danger
          question={texts.noteDeleteAsk}
          yesTitle={texts.noteDeleteYes}
          disabled={disabled}
          onYes={onDelete}
          onCancel={() => onMode(null)}
        />
      )}
      {mode === null && canChangeNote(note, me) && (
        <View style={styles.buttons}>
          <TextButton
            small
            title={texts.noteEdit}
            disabled={disabled}
            onPress={() => onMode('edit')}
          />
          <TextButton
            small
            tone="danger"
            title={texts.noteDelete}
            disabled={disabled}
            onPress={() => onMode('delete')}
          />
        </View>
      )}
    </View>
  );
}

/**
 * Exists only while its note is in edit mode, so cancelling unmounts it and drops the draft. The
 * next edit starts from the note's text again.
 */
function NoteEditor({ note, disabled, onMode, onSave }: NoteProps) {
  // On save, clear is handed over bound to the text that was sent. The parent calls it after a
  // success, and its result tells whether the field still holds that text.
  const [text, setText, clear] = useDraft(note.text);
  return (
    <View role="article">
      <AppField
        multiline
        autoFocus
        accessibilityLabel={texts.noteEdit}
        maxLength={RIDER_NOTE_MAX}
        value={text}
        onChangeText={setText}
      />
      <View style={styles.buttons}>
        <TextButton
          tone="muted"
          title={texts.cancel}
          disabled={disabled}
          onPress={() => onMode(null)}
        />
        <TextButton
          title={texts.noteSave}
          disabled={disabled || !noteReady(text)}
          onPress={() => onSave(text, () => clear(text))}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // The field brings a margin of its own.
  notes: { gap: 12, marginTop: -12 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 24 },
});
