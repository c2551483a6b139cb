import type { RepairList, RepairRecord } from '@tavo/contract/schemas/staff-metrics';
import { StyleSheet, View } from 'react-native';
import { useSendOnce } from '@/core/send-once';
import type { Loader } from '@/core/use-load';
import { ru } from '@/i18n';
import { PanelButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { SectionLabel } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { RepairEntry } from '../../units/repair-entry';
import { canSaveRepair, REPAIR_TEXT_MAX } from '../../units/repair-log';
import { addUnitRepair } from '../../units/units-calls';
import { useUnitDrafts } from '../note-drafts';
import type { Step } from '../use-step';

interface HistoryBlockProps {
  unitId: string;
  history: Loader<RepairList>;
  step: Step;
}

const ENTRIES_SHOWN = 3;
const texts = ru.noteDraft222;

export function HistoryBlock({ unitId, history, step }: HistoryBlockProps) {
  const [did, keepDid, clear] = useUnitDrafts(unitId, 'did');
  const once = useSendOnce();
  const entries = history.data?.items;

  const save = () =>
    step.run(
      () => addUnitRepair(once, unitId, did, entries),
      (record) => {
        if (record.unitId !== unitId) throw new Error('repair_unit_mismatch');
        clear(did);
        history.updateData((shown) => withEntry(shown, record));
        void history.reload();
        step.toast(texts.didSaved);
      },
    );

  return (
    <>
      <SectionLabel style={styles.label}>{texts.didTitle}</SectionLabel>
      <View style={styles.column}>
        <AppField
          multiline
          value={did}
          onChangeText={keepDid}
          placeholder={texts.didPlaceholder}
          accessibilityLabel={texts.didTitle}
          maxLength={REPAIR_TEXT_MAX}
        />
        <PanelButton
          title={texts.didSave}
          busy={step.busy}
          disabled={!canSaveRepair(did)}
          onPress={save}
        />
      </View>
      <View style={[styles.column, styles.entries]}>
        <AppText variant="hint">{texts.historyTitle}</AppText>
        {entries?.slice(0, ENTRIES_SHOWN).map((record) => (
          <RepairEntry key={record.id} record={record} />
        ))}
        {entries?.length === 0 && <AppText>{texts.historyEmpty}</AppText>}
      </View>
    </>
  );
}

function withEntry(shown: RepairList | null, record: RepairRecord): RepairList {
  const others = shown?.items.filter(({ id }) => id !== record.id) ?? [];
  return { items: [record, ...others].sort((a, b) => b.createdAt - a.createdAt) };
}

const styles = StyleSheet.create({
  label: { marginBottom: 0 },
  column: { gap: 10 },
  entries: { marginTop: 14 },
});
