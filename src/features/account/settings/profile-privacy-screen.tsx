/*
 * Shows the rider's club card with its management turned on, and nothing while no profile is
 * loaded; only the rider code is selected, so other profile changes don't redraw it.
 */
import { ClubCardPanel } from '@/features/account/club-card/club-card-panel';
import { useProfile } from '@/features/account/profile/profile';
import { ru } from '@/i18n';
import { SettingsPage } from './components/settings-page';

export function ProfilePrivacyScreen() {
  const riderCode = useProfile((state) => state.me?.riderCode);
  if (riderCode === undefined) return null;
  return (
    <SettingsPage title={ru.profileSettings.privacy}>
      <ClubCardPanel riderCode={riderCode} management />
    </SettingsPage>
  );
}
