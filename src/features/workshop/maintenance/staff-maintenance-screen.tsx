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
import { useTellFailure } from '@/ui/sheets/use-tell-failure';
import { checklistBlocker, checklistRequest, initialChecklist, restOk } from './checklist-draft';
import { CheckCard } from './components/check-card';
import { OpenNotes } from './components/open-notes';
import { markMaintenanceDone } from './maintenance-calls';
import { checklistTitle } from './maintenance-views';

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
      opened={{ unitId: unitId || null, title: title || undefined }}
    />
  );
}

interface ChecklistProps {
  riderId: string;
  opened: {
    /** Null when the rent names no bike. */
    unitId: string | null;
    title?: string;
  };
}

function MaintenanceChecklist({ riderId, opened }: ChecklistProps) {
  // Another one when the client's bike is changed meanwhile.
  const [{ unitId, title }, setBike] = useState(opened);
  const [draft, setDraft] = useState(initialChecklist);
  const [note, setNote] = useState('');
  const { busy, run } = useAction();
  const isShown = useIsShown();
  const tellFailure = useTellFailure();
  const blocker = checklistBlocker(draft, unitId !== null);
  useUnfinished(MAINTENANCE_CHECKS.some(({ key }) => draft[key].state !== null));

  async function save() {
    const result = await markMaintenanceDone(riderId, note, checklistRequest(draft), unitId);
    if (!result.ok) {
      return tellFailure(texts.notSaved, () => showToast(result.message, 'error'));
    }
    const { otherBike } = result;
    if (otherBike) {
      setBike({ unitId: otherBike.unitId, title: checklistTitle(otherBike) });
      const text = texts.otherBike(otherBike.bikeLine, otherBike.whenText);
      return tellFailure(texts.notSaved, () => showToast(text, 'error'));
    }
    showToast(texts.saved);
    if (isShown()) return closeSettings();
    // Beneath another screen it would wait to be saved once more.
    setDraft(initialChecklist);
    setNote('');
  }

  // The scroll position holds on to the screen's direct children: they must not share one view.
  return (
    <AppScreen maintainScrollPosition header={<SettingsHeader title={texts.title} hint={title} />}>
      <AppText variant="hint" style={styles.spaced}>
        {texts.hint}
      </AppText>
      {unitId !== null && <OpenNotes key={unitId} unitId={unitId} />}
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
