import { MAINTENANCE_CHECKS } from '@tavo/domain/maintenance-checklist';
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useAction } from '@/core/use-action';
import { closeSettings, SettingsHeader } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { PanelButton, PrimaryButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { AppText } from '@/ui/display/text';
import { useUnfinished } from '@/ui/navigation/unfinished';
import { useIsShown } from '@/ui/navigation/use-is-shown';
import { AppScreen } from '@/ui/screens/screens';
import { showToast } from '@/ui/sheets/toast-store';
import { checklistBlocker, checklistRequest, initialChecklist, restOk } from './checklist-draft';
import { CheckCard } from './components/check-card';
import { OpenNotes } from './components/open-notes';
import { markMaintenanceDone } from './maintenance-calls';

const texts = ru.checklist222;

export function StaffMaintenanceScreen() {
  const { riderId, unitId, title } = useLocalSearchParams<{
    riderId: string;
    unitId?: string;
    title?: string;
  }>();
  return (
    <MaintenanceChecklist
      key={unitId}
      riderId={riderId}
      unitId={unitId || null}
      title={title || undefined}
    />
  );
}

interface ChecklistProps {
  riderId: string;
  /** Null when the rent names no bike. */
  unitId: string | null;
  title?: string;
}

function MaintenanceChecklist({ riderId, unitId, title }: ChecklistProps) {
  const [draft, setDraft] = useState(initialChecklist);
  const [note, setNote] = useState('');
  const { busy, run } = useAction();
  const isShown = useIsShown();
  const blocker = checklistBlocker(draft, unitId !== null);
  useUnfinished(MAINTENANCE_CHECKS.some(({ key }) => draft[key].state !== null));

  async function save() {
    const { ok, message } = await markMaintenanceDone(
      riderId,
      note,
      checklistRequest(draft),
      unitId,
    );
    if (!isShown()) return;
    showToast(message, ok ? 'ok' : 'error');
    if (ok) closeSettings();
  }

  // The scroll position holds on to the screen's direct children: they must not share one view.
  return (
    <AppScreen maintainScrollPosition header={<SettingsHeader title={texts.title} hint={title} />}>
      <AppText variant="hint" style={styles.spaced}>
        {texts.hint}
      </AppText>
      {unitId !== null && <OpenNotes unitId={unitId} />}
      {MAINTENANCE_CHECKS.map((check) => (
        <CheckCard key={check.key} check={check} entry={draft[check.key]} onChange={setDraft} />
      ))}
      <PanelButton
        title={texts.restOk}
        disabled={busy}
        onPress={() => setDraft(restOk)}
        style={styles.spaced}
      />
      <AppField
        multiline
        value={note}
        onChangeText={setNote}
        placeholder={ru.maintenance220.notePlaceholder}
        accessibilityLabel={ru.maintenance220.noteLabel}
        maxLength={300}
      />
      {blocker !== null && (
        <AppText variant="hint" style={styles.spaced}>
          {blocker}
        </AppText>
      )}
      <PrimaryButton
        title={texts.save}
        busy={busy}
        disabled={blocker !== null}
        onPress={() => void run(save)}
        style={styles.spaced}
      />
    </AppScreen>
  );
}

const styles = StyleSheet.create({ spaced: { marginTop: 14 } });
