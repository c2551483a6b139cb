/*
 * Shows the page of one unit: its stage moves, history, notes and parts. The notes hook holds the
 * list, and changes from the cards and the adding block go back into it through `applyChange`. The
 * history is loaded separately but follows the notes' tick. The blocks for moving, history and
 * adding share one step, while each card has its own.
 */
import { useLocalSearchParams } from 'expo-router';
import { useCallback, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useLoadOf } from '@/core/use-load';
import { useCan } from '@/features/staff/panel/panel';
import { SettingsActions, SettingsHeader } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { SectionLabel } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { ListStatus } from '@/ui/screens/list-status';
import { AppScreen } from '@/ui/screens/screens';
import { SteadyRows } from '@/ui/screens/steady-rows';
import { fetchUnitNotes } from '../floor/floor-calls';
import { UnitPartsBlock } from '../parts/unit-parts-block';
import { fetchRepairs } from '../units/units-calls';
import { unitTitle } from '../units/workshop-views';
import { AddNoteBlock } from './components/add-note-block';
import { HistoryBlock } from './components/history-block';
import { MoveBlock } from './components/move-block';
import { NoteCard } from './note-card';
import type { UnitNoteChange } from './note-list';
import { stageText } from './stage-moves';
import { useStep } from './use-step';
import { useUnitNotes } from './use-unit-notes';

const texts = ru.staffBatchWorkshop;

export function StaffUnitNotesScreen() {
  const { id, title = '' } = useLocalSearchParams<{ id: string; title?: string }>();
  // The key gives another unit a fresh component, so no retry count or open editor carries over
  // from the last one.
  return <UnitNotes key={id} unitId={id} knownTitle={title} />;
}

function UnitNotes({ unitId, knownTitle }: { unitId: string; knownTitle: string }) {
  const notes = useUnitNotes(unitId, () => fetchUnitNotes(unitId));
  // The history and the parts have no button of their own, and usually fail together with the notes.
  const [retries, setRetries] = useState(0);
  // Either number going up changes the sum, so the history follows both a new tick of the notes
  // and a press on retry.
  const history = useLoadOf(unitId, () => fetchRepairs(unitId), notes.tick + retries);
  const logsRepairs = useCan('logRepairs');
  const step = useStep();
  // The blocks below go by `list`, not by the status: if notes are at hand, they stay on screen
  // beside a message about the load.
  const { data: list, applyChange } = notes;
  // Taken out of the object so that the callback below depends on this function alone, not on the
  // whole state of the load.
  const { reload: reloadHistory } = history;

  // Has to stay the same function between renders, or the memoized cards would all be drawn again
  // with the page.
  const noteChanged = useCallback(
    (change: UnitNoteChange, toastText: string) => {
      applyChange(change, toastText);
      // What was done about a note goes into the history too.
      if (change.note?.doneText) void reloadHistory();
    },
    [applyChange, reloadHistory],
  );

  function retry() {
    void notes.reload();
    setRetries(retries + 1);
  }

  // Until the list is there, the title comes from the route, or from the unit's id when that is
  // empty. Afterwards the list's own title goes first, and null falls back to the known one.
  const title = list
    ? unitTitle({ unitId, title: list.unitTitle ?? knownTitle })
    : knownTitle || texts.unitFallback(unitId);

  // The scroll position holds on to the screen's direct children: they must not share one view.
  return (
    <AppScreen
      maintainScrollPosition
      header={<SettingsHeader title={title} hint={list ? stageText(list.stage) : undefined} />}
    >
      {notes.status !== 'ready' && (
        <ListStatus load={notes} rows={null} emptyText={texts.notesEmpty} onRetry={retry} />
      )}
      {list && <MoveBlock list={list} step={step} onAnswered={notes.reload} />}
      {logsRepairs && <HistoryBlock unitId={unitId} history={history} step={step} />}
      {list?.canAdd && <AddNoteBlock list={list} step={step} onAdded={applyChange} />}
      <SectionLabel>{texts.notesTitle}</SectionLabel>
      {list?.items.length === 0 && <AppText variant="hint">{texts.notesEmpty}</AppText>}
      <SteadyRows style={styles.note}>
        {list?.items.map((note) => (
          <NoteCard key={note.id} note={note} onChanged={noteChanged} />
        ))}
      </SteadyRows>
      <UnitPartsBlock unitId={unitId} tick={retries} />
      <SettingsActions />
    </AppScreen>
  );
}

const styles = StyleSheet.create({ note: { marginBottom: 10 } });
