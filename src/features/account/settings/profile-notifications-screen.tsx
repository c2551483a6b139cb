/*
 * Puts together the notification settings page: a hint, the consent switches and a link to the
 * push help. The switches vanish while there is no profile, but the hint and the link stay.
 */
import { ru } from '@/i18n';
import { AppText } from '@/ui/display/text';
import { openScreen } from '@/ui/navigation/open-screen';
import { NotificationPreferences } from './components/notification-preferences';
import { SettingsPage } from './components/settings-page';
import { LinkCard } from './link-card';

export function ProfileNotificationsScreen() {
  return (
    <SettingsPage title={ru.profileSettings.notifications}>
      <AppText variant="hint">{ru.profileSettings.notificationsHint}</AppText>
      <NotificationPreferences />
      <LinkCard
        title={ru.push220.entry}
        hint={ru.push220.entrySub}
        accessibilityLabel={ru.push220.title}
        onPress={() => openScreen('/push-help')}
      />
    </SettingsPage>
  );
}
