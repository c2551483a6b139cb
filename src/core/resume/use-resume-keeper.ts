import type { Role } from '@tavo/contract/schemas/auth';
import { usePathname } from 'expo-router';
import { useEffect } from 'react';
import { appState } from '@/platform/app-state/app-state';
import { resume } from './resume';

/** Notes the screen whenever the app leaves the foreground; `role` is null while signed out. */
export function useResumeKeeper(role: Role | null) {
  const path = usePathname();

  useEffect(
    () =>
      appState.subscribe((status) => {
        if (status === 'active') void resume.removeStored();
        else if (role) resume.keep(path, role, Date.now());
      }),
    [path, role],
  );
}
