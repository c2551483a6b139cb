/*
 * Shows who is signed in and gathers the personal controls: the role to view the app as, push
 * help, devices, theme and sign-out. A role change runs through useAction, which supplies the
 * error line under the switcher, and then moves to the home screen of the new role. Theme and
 * sign-out go through helpers of their own and do not share that error line.
 */
import type { Role } from '@tavo/contract/schemas/auth';
import type { AdminMe } from '@tavo/contract/schemas/staff';
import { StyleSheet } from 'react-native';
import { useSession } from '@/core/session/session';
import { useSignOut } from '@/core/session/use-sign-out';
import { staffHome } from '@/core/staff-tabs';
import { useAction } from '@/core/use-action';
import { ru } from '@/i18n';
import { DangerButton, PanelButton } from '@/ui/controls/buttons';
import { Segmented } from '@/ui/controls/segmented';
import { Card } from '@/ui/display/cards';
import { ErrorLine } from '@/ui/display/error-line';
import { AppText } from '@/ui/display/text';
import { openScreen } from '@/ui/navigation/open-screen';
import { useTheme } from '@/ui/theme/theme';
import { switchTheme } from '@/ui/theme/theme-fade';
import { switchViewRole } from '../../frame/view-role';
import { viewRoleOptions } from '../../panel/role-line';

const texts = ru.staffMore;

/**
 * The const assertion keeps the keys as the literals 'dark' and 'light' rather than plain strings.
 */
const THEMES = [
  { key: 'dark', label: texts.themeDark },
  { key: 'light', label: texts.themeLight },
] as const;

/**
 * The switch is awaited before any navigation, so a failed switch throws past openScreen and
 * leaves the user where they were, with the error going to run.
 */
async function viewAs(role: Role) {
  await switchViewRole(role);
  // The layouts redirect only between the rider's side and the staff's.
  if (role !== 'rider') openScreen(staffHome(role));
}

export function AccountCard({ me }: { me: AdminMe }) {
  const { mode } = useTheme();
  // Two roles are in play: staffRole from the session decides which options are offered, while
  // me.role is the one highlighted. When staffRole is null the whole switcher is left out, its
  // error line included.
  const staffRole = useSession((state) => state.staffRole);
  const { run, error } = useAction();
  const { isLeaving, signOut } = useSignOut();

  // Pressing the segment that is already in force does nothing, which spares a needless switch and
  // a jump to the home screen.
  function choose(role: Role) {
    if (role !== me.role) void run(() => viewAs(role));
  }

  return (
    <Card style={styles.card}>
      <AppText variant="hint">{texts.signedInAs}</AppText>
      <AppText variant="cardTitle" style={styles.title}>
        {ru.roles[me.staffTitle]}
      </AppText>
      {staffRole !== null && (
        <>
          <AppText variant="hint">{ru.staff.viewAs}</AppText>
          <Segmented<Role>
            options={viewRoleOptions(staffRole, me.staffTitle)}
            value={me.role}
            onChange={choose}
          />
          <ErrorLine text={error} />
        </>
      )}
      <PanelButton title={ru.push220.title} onPress={() => openScreen('/push-help')} />
      <PanelButton title={ru.devices.title} onPress={() => openScreen('/devices')} />
      <AppText variant="hint">{texts.themeTitle}</AppText>
      <Segmented options={THEMES} value={mode} onChange={(next) => void switchTheme(next)} />
      <DangerButton title={ru.home.signOut} onPress={signOut} busy={isLeaving} />
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: 10, padding: 14 }, title: { marginTop: -8 } });
