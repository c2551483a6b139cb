import { quietly } from '@/core/quietly';
import { session } from '@/core/session/session';
import { ru } from '@/i18n';
import { AppScreen, GhostButton } from '@/ui/kit';

export function MoreScreen() {
  return (
    <AppScreen tabBar>
      <GhostButton title={ru.profile.signOut} onPress={() => void quietly(session.signOut)} />
    </AppScreen>
  );
}
