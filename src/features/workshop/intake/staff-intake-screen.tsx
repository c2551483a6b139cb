/*
 * Opens the intake form for one bike named by the route, instead of letting the user pick it. The
 * id loads a suggestion, a status stands in its place until there is data, and sending shows a
 * toast and closes the screen.
 */
import { useLocalSearchParams } from 'expo-router';
import { StyleSheet } from 'react-native';
import { useLoadOf } from '@/core/use-load';
import { closeSettings, SettingsHeader } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { useIsShown } from '@/ui/navigation/use-is-shown';
import { ListStatus } from '@/ui/screens/list-status';
import { AppScreen } from '@/ui/screens/screens';
import { showToast } from '@/ui/sheets/toast-store';
import { fetchIntakeSuggestion } from '../floor/floor-calls';
import { IntakeForm } from './components/intake-form';

const texts = ru.repair221;

export function StaffIntakeScreen() {
  // The title is optional and serves only as a header hint. An empty one is turned into undefined.
  const { id, title } = useLocalSearchParams<{ id: string; title?: string }>();
  const suggestion = useLoadOf(id, () => fetchIntakeSuggestion(id));
  const isShown = useIsShown();

  // The request may finish after the user has left, so the toast is shown in any case, but the
  // closing depends on the screen still being shown.
  function sent() {
    showToast(texts.doneSent);
    // Going back later would close whatever screen is on top by then.
    if (isShown()) closeSettings();
  }

  // The form reads its suggestion once, so the id as its key gives another bike a fresh draft. No
  // callback for changing the bike is passed, which hides that button here.
  return (
    <AppScreen header={<SettingsHeader title={texts.screenTitle} hint={title || undefined} />}>
      <AppText variant="hint" style={styles.hint}>
        {texts.hint}
      </AppText>
      {suggestion.data ? (
        <Card>
          <IntakeForm
            key={id}
            suggestion={suggestion.data}
            submitTitle={texts.submit}
            onSent={sent}
            onCancel={closeSettings}
          />
        </Card>
      ) : (
        <ListStatus load={suggestion} rows={null} emptyText="" />
      )}
    </AppScreen>
  );
}

const styles = StyleSheet.create({ hint: { marginTop: 8, marginBottom: 14 } });
