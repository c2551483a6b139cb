import { Stack } from 'expo-router';
import { ProfileGate } from '@/shell/layouts/profile-gate';
import { ru } from '@/i18n';
import { withCrashBoundary } from '@/ui/screens/crash-boundary';
import { useTheme } from '@/ui/theme/theme';
import { ProfileSettingsHeader } from '@/features/account/settings/profile-settings-header';

export function ProfileSettingsLayout() {
  const { bg } = useTheme();
  return (
    <ProfileGate header={<ProfileSettingsHeader title={ru.profileSettings.title} />}>
      <Stack
        screenOptions={{ headerShown: false, contentStyle: { backgroundColor: bg } }}
        screenLayout={withCrashBoundary}
      />
    </ProfileGate>
  );
}
