/*
 * Shows staff a single SOS call, picked by the id in the route, with its steps and a button that
 * shares the place. The call comes from a load that is also given the live 'sos.updated' tick. The
 * card and the confirmation sheet work on one shared steps object, so a step asked for on the card
 * is the one the sheet confirms.
 */
import type { StaffSos } from '@tavo/contract/schemas/sos';
import { MINUTE_MS } from '@tavo/domain/park-time';
import { useLocalSearchParams } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useLiveTick } from '@/core/live/ticks';
import { messageFor } from '@/core/messages';
import { useLoadOf } from '@/core/use-load';
import { useNow } from '@/core/use-now';
import { SettingsHeader } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { shareText } from '@/platform/share/share';
import { PanelButton } from '@/ui/controls/buttons';
import { ErrorLine } from '@/ui/display/error-line';
import { AppText } from '@/ui/display/text';
import { LoadFailure } from '@/ui/screens/list-status';
import { AppScreen } from '@/ui/screens/screens';
import { copyText } from '@/ui/sheets/copy-text';
import { SosCallCard } from './components/sos-call-card';
import { SosStepSheet } from './components/sos-step-sheet';
import { fetchSos } from './sos-calls';
import { sosShareText } from './staff-sos-views';
import { useSosSteps } from './use-sos-steps';

export function StaffSosScreen() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const now = useNow(MINUTE_MS);
  const tick = useLiveTick('sos.updated');
  const load = useLoadOf(id, () => fetchSos(id), tick);
  const { status, data: call, error, reload, updateData } = load;
  // The screen holds just one call, so the moved call replaces the loaded data whole. useSosSteps
  // does this before it reloads, and the new status need not wait for that request.
  const steps = useSosSteps({ show: (moved) => updateData(() => moved), reload });

  // Data is checked before status: a call once loaded stays in view with LoadFailure above it.
  // With no data, only 'error' has a message of its own, and any status other than that or
  // 'loading' reads as not found.
  return (
    <AppScreen header={<SettingsHeader title={ru.sosPanel.tabTitle} />}>
      <View style={styles.body}>
        {call ? (
          <>
            <LoadFailure load={load} />
            <SosCallCard call={call} now={now} steps={steps} />
            <PanelButton title={ru.sosPanel.share} onPress={() => sharePlace(call)} />
          </>
        ) : status === 'loading' ? (
          <AppText variant="hint">{ru.common.loading}</AppText>
        ) : (
          <>
            <ErrorLine text={status === 'error' ? messageFor(error) : ru.sosPanel.notFound} />
            <PanelButton title={ru.common.retry} onPress={() => void reload()} />
          </>
        )}
      </View>
      <SosStepSheet steps={steps} />
    </AppScreen>
  );
}

function sharePlace(call: StaffSos) {
  const text = sosShareText(call);
  // When sharing rejects, the very same text is copied instead.
  shareText(text).catch(() => copyText(text, ru.sos.copied));
}

const styles = StyleSheet.create({ body: { marginTop: 16, gap: 14 } });
