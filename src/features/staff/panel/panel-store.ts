import type { AdminMe } from '@tavo/contract/schemas/staff';
import { type AdminAction, can } from '@tavo/domain/roles';
import { createLoadedStore, type Loaded } from '@/core/loaded-store';
import type { Session } from '@/core/session/create-session';

/** The test of a permission, as pure rules are handed it. */
export type Can = (action: AdminAction) => boolean;

interface Member {
  /** Stays while a new load runs or fails. */
  me: AdminMe | null;
}

export type PanelState = Loaded<Member>;

interface PanelDependencies {
  fetchMe(accessToken: string): Promise<AdminMe>;
  authorized: Session['authorized'];
}

/** Who the staff member is for the server, and what they may do now. */
export function createPanel({ fetchMe, authorized }: PanelDependencies) {
  const loaded = createLoadedStore({
    initial: { me: null } as Member,
    fetch: () => authorized(fetchMe),
    take: (me) => ({ me }),
  });

  return {
    ...loaded,
    /** Both the server and the table of the role in use must allow it. */
    can(action: AdminAction): boolean {
      const { me } = loaded.store.getState();
      return me !== null && me.actions.includes(action) && can(me.role, action);
    },
  };
}
