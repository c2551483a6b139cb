import type { AuditEntry } from '@tavo/contract/schemas/staff-metrics';
import { usePathname } from 'expo-router';
import { useRef } from 'react';
import { session } from '@/core/session/session';
import type { AuthContext } from '@/core/session/session-state';
import { openScreen } from '@/ui/navigation/open-screen';
import { useIsShown } from '@/ui/navigation/use-is-shown';
import { panel } from '../panel/panel';
import { auditDetails } from './audit-details';

/** An entry's details for whoever works the panel at this moment. */
export const currentDetails = (entry: AuditEntry) =>
  auditDetails(entry, panel.store.getState().me?.role ?? 'rider', panel.can);

/** Opens an entry's object once the sheet is gone, unless the user or the screen changed meanwhile. */
export function useOpenObject() {
  const isShown = useIsShown();
  const path = usePathname();
  const pending = useRef<{ entry: AuditEntry; context: AuthContext; path: string }>(null);

  return {
    /** Whether the wish was taken: the caller then hides the sheet. */
    ask(entry: AuditEntry): boolean {
      const context = session.captureAuthContext();
      if (pending.current || context === null) return false;
      pending.current = { entry, context, path };
      return true;
    },

    forget() {
      pending.current = null;
    },

    follow() {
      const asked = pending.current;
      pending.current = null;
      if (asked?.path !== path || !isShown()) return;
      if (!session.isAuthContextCurrent(asked.context)) return;
      const { target } = currentDetails(asked.entry);
      if (target) openScreen({ pathname: target.pathname, params: target.params });
    },
  };
}
