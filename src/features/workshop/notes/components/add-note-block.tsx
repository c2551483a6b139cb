import type { UnitNoteList } from '@tavo/contract/schemas/workshop';
import { inspectionPointLabel } from '@tavo/domain/intake-points';
import { UNIT_NOTE_TEXT_MAX } from '@tavo/domain/unit-notes';
import { StyleSheet, View } from 'react-native';
import { useSendOnce } from '@/core/send-once';
import { ru } from '@/i18n';
import { PanelButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { ChipStrip } from '@/ui/controls/chip-strip';
import { SectionLabel } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { addUnitNote } from '../../floor/floor-calls';
import { useUnitDrafts } from '../note-drafts';
import { noteDraftBody, pickNotePoint, pickNoteTimer } from '../note-drafts-store';
import type { UnitNoteChange } from '../note-list';
import { NOTE_POINT_OPTIONS } from '../note-views';
import { PresetPicks } from '../preset-picks';
import { noteTimerPresets } from '../timer-presets';
import type { Step } from '../use-step';

interface AddNoteBlockProps {
  list: UnitNoteList;
  step: Step;
  onAdded: (change: UnitNoteChange) => void;
}

const texts = ru.staffBatchWorkshop;

export function AddNoteBlock({ list, step, onAdded }: AddNoteBlockProps) {
  const { unitId } = list;
  const once = useSendOnce();
  const [draft, keep, clear] = useUnitDrafts(unitId, 'note');
  const body = noteDraftBody(draft);

  function add() {
    if (!body) return;
    step.run(
      () => addUnitNote(once, list, body),
      (result) => {
        if (!result.ok) return step.toast(result.message, 'error');
        const note = result.value;
        if (note.unitId !== unitId) throw new Error('workshop_unit_mismatch');
        clear(draft);
        onAdded({ unitId, id: note.id, note, created: true });
        step.toast(texts.noteSaved);
      },
    );
  }

  return (
    <>
      <SectionLabel>{texts.noteAdd}</SectionLabel>
      <View style={styles.column}>
        <AppText variant="hint">{ru.noteDraft222.pointsTitle}</AppText>
        <ChipStrip
          options={NOTE_POINT_OPTIONS}
          isChosen={({ key }) => key === draft.point}
          onChoose={({ key }) => keep(pickNotePoint(draft, key))}
        />
      </View>
      <View style={styles.column}>
        <AppField
          multiline
          value={draft.text}
          onChangeText={(text) => keep({ ...draft, text })}
          placeholder={
            draft.point
              ? ru.noteDraft222.textFor(inspectionPointLabel(draft.point))
              : texts.noteAddPlaceholder
          }
          accessibilityLabel={texts.noteAddPlaceholder}
          maxLength={UNIT_NOTE_TEXT_MAX}
        />
        <AppText variant="hint">{ru.noteDraft222.timerTitle}</AppText>
        <PresetPicks
          presetsAt={noteTimerPresets}
          chosen={draft.remindAt}
          margin={16}
          onPick={(at) => keep(pickNoteTimer(draft, at))}
        />
        <PanelButton title={texts.noteAdd} busy={step.busy} disabled={!body} onPress={add} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({ column: { gap: 10 } });
