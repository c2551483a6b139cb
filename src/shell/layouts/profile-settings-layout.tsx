/*
 * Shows the profile's settings as a stack of their own, which mounts only once `ProfileGate` has a
 * loaded profile. The header given to the gate appears just above a failed load, when no settings
 * screen is there to draw one.
 */
import { Stack } from 'expo-router';
import type { ReactElement } from 'react';
import { ProfileSettingsHeader } from '@/features/account/settings/profile-settings-header';
import { ru } from '@/i18n';
import { StackScreen } from '@/ui/navigation/stack-screen';
import { CrashBoundary } from '@/ui/screens/crash-boundary';
import { useTheme } from '@/ui/theme/theme';
import { ProfileGate } from './profile-gate';

export function ProfileSettingsLayout() {
  const { bg } = useTheme();
  return (
    <ProfileGate header={<ProfileSettingsHeader title={ru.profileSettings.title} />}>
      <Stack
        screenOptions={{ headerShown: false, contentStyle: { backgroundColor: bg } }}
        screenLayout={renderSettingsScreen}
      />
    </ProfileGate>
  );
}

/**
 * A boundary around each screen keeps a crash in one from taking down the stack.
 */
function renderSettingsScreen({ children }: { children: ReactElement }) {
  return (
    <StackScreen>
      <CrashBoundary>{children}</CrashBoundary>
    </StackScreen>
  );
}
