import type { AdminAction } from '@tavo/domain/roles';
import { useStore } from 'zustand';
import { resetOnSessionChange } from '@/core/session/on-session-change';
import { session } from '@/core/session/session';
import { staffApi } from '../api/staff-call';
import { createPanel, type PanelState } from './panel-store';

export const panel = createPanel({ fetchMe: staffApi.me, authorized: session.authorized });

resetOnSessionChange(panel.reset);

export function usePanel<T>(selector: (state: PanelState) => T): T {
  return useStore(panel.store, selector);
}

/** `panel.can` for a view: it is drawn anew when the answer changes. */
export const useCan = (action: AdminAction): boolean => usePanel(() => panel.can(action));

/** `panel.can` itself, for a view that hands it to a rule. */
export function usePermissions(): typeof panel.can {
  usePanel(({ me }) => me);
  return panel.can;
}
