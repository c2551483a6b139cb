/*
 * Draws one note as a card and carries out the changes made on it. The card is in one mode at a
 * time: idle offers the buttons, the others open an editor. Status picks and editors all go
 * through `patch`, which sends the request, checks the answer, passes it up through `onChanged`
 * and then returns to idle if it may. The card keeps no copy of the note, so a saved change shows
 * once the parent hands the new note down.
 */
import type { UnitNote, UpdateUnitNoteRequest } from '@tavo/contract/schemas/workshop';
import { MINUTE_MS } from '@tavo/domain/park-time';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNow } from '@/core/use-now';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { PickRow } from '@/ui/controls/pick-row';
import { PanelPick } from '@/ui/controls/selection';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { useTheme } from '@/ui/theme/theme';
import { useAlertBorder } from '../floor/alert-border';
import { deleteUnitNote, updateUnitNote } from '../floor/floor-calls';
import { NoteBadge } from './components/note-badge';
import {
  DeleteQuestion,
  DoneEditor,
  type EditorProps,
  TextEditor,
  TimerEditor,
} from './components/note-editors';
import { changedAt, type UnitNoteChange } from './note-list';
import { NOTE_STATUS_OPTIONS, type NoteView, noteView } from './note-views';
import { useStep } from './use-step';

type Mode = 'idle' | 'edit' | 'timer' | 'done' | 'delete';

interface NoteCardProps {
  note: UnitNote;
  onChanged: (change: UnitNoteChange, toastText: string) => void;
}

const texts = ru.staffBatchWorkshop;

/**
 * `memo` spares a card whose note is the same object when the list is drawn anew. This works only
 * while the parent also passes the same `onChanged`.
 */
export const NoteCard = memo(function NoteCard({ note, onChanged }: NoteCardProps) {
  const { gold, accentInk, danger, success } = useTheme();
  // Lives in the card, so an open editor outlasts a reload of the list as long as the card keeps
  // its key.
  const [mode, setMode] = useState<Mode>('idle');
  const { busy, run, toast } = useStep();
  const view = noteView(note, useNow(MINUTE_MS));

  // Null as the body deletes the note. Status picks leave `mayClose` out and get the default; they
  // are off outside idle, so they close no editor.
  function patch(body: UpdateUnitNoteRequest | null, successText: string, mayClose = () => true) {
    const { id, unitId } = note;
    run(
      () => send(id, body),
      (result) => {
        // The mode isn't touched on a failure: the editor stays open with what was typed.
        if (!result.ok) return toast(result.message, 'error');
        const answer = result.value;
        // An answer about another note or unit must not get into the list, so it counts as an
        // error. A delete answers null, which has no ids to compare.
        if (answer && (answer.id !== id || answer.unitId !== unitId)) {
          return toast(ru.errors.unknown, 'error');
        }
        onChanged({ unitId, id, note: answer }, successText);
        // Asked only after the answer, because typing may have gone on during the request. False
        // keeps the editor open with the newer text.
        if (mayClose()) setMode('idle');
      },
    );
  }

  const editor: EditorProps = { note, busy, patch, onCancel: () => setMode('idle') };

  return (
    <View role="article" aria-label={view.text}>
      <Card style={[styles.card, useAlertBorder(view.timerOverdue)]}>
        <View style={styles.head}>
          <AppText variant="eyebrow" style={styles.share}>
            {view.point}
          </AppText>
          <NoteBadge tone={view.statusTone} label={view.statusLabel} version={changedAt(note)} />
        </View>
        {mode === 'edit' ? <TextEditor {...editor} /> : <AppText>{view.text}</AppText>}
        <View>
          <AppText variant="hint">{view.metaText}</AppText>
          {view.chargeText && <AppText color={gold}>{view.chargeText}</AppText>}
          {view.timerText && (
            <AppText color={view.timerOverdue ? danger : accentInk}>{view.timerText}</AppText>
          )}
        </View>
        {view.doneText && mode !== 'done' && (
          <View>
            <AppText color={success}>{ru.noteDone222.shown(view.doneText)}</AppText>
            {view.doneMeta && <AppText variant="hint">{view.doneMeta}</AppText>}
          </View>
        )}
        {view.canProgress && (
          <PickRow>
            {NOTE_STATUS_OPTIONS.map(({ key, label }) => (
              <PanelPick
                key={key}
                label={label}
                selected={key === note.status}
                disabled={busy || mode !== 'idle' || key === note.status}
                onPress={() => patch({ status: key }, texts.noteSaved)}
                style={styles.status}
              />
            ))}
          </PickRow>
        )}
        {mode === 'idle' && <ModeButtons view={view} disabled={busy} onChoose={setMode} />}
        {mode === 'timer' && <TimerEditor {...editor} />}
        {mode === 'done' && <DoneEditor {...editor} />}
        {mode === 'delete' && <DeleteQuestion {...editor} />}
      </Card>
    </View>
  );
});

/** Without a body the note is deleted. */
async function send(id: string, body: UpdateUnitNoteRequest | null) {
  if (body) return updateUnitNote(id, body);
  const result = await deleteUnitNote(id);
  // A successful delete gets the value null, so `patch` reads both calls alike: a note, or null
  // when it is gone.
  return result.ok ? { ...result, value: null } : result;
}

interface ModeButtonsProps {
  view: NoteView;
  disabled: boolean;
  onChoose: (mode: Mode) => void;
}

/**
 * Which buttons stand here follows the rights in the view. The first one offers to edit when the
 * note already says what was done, and to add it otherwise.
 */
function ModeButtons({ view, disabled, onChoose }: ModeButtonsProps) {
  const button = (mode: Mode, title: string) => (
    <TextButton
      small
      title={title}
      tone={mode === 'delete' ? 'danger' : 'accent'}
      disabled={disabled}
      onPress={() => onChoose(mode)}
    />
  );
  return (
    <View style={styles.modes}>
      {view.canDone && button('done', ru.noteDone222[view.doneText ? 'editButton' : 'button'])}
      {view.canProgress && button('timer', texts.timerSet)}
      {view.canEditText && button('edit', texts.noteEdit)}
      {view.canRemove && button('delete', texts.noteDelete)}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  share: { flex: 1 },
  status: { flexGrow: 1, paddingHorizontal: 6 },
  modes: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 14, marginBottom: -8 },
});
