import type { AdminMe } from '@tavo/contract/schemas/staff';
import { type AdminAction, can } from '@tavo/domain/roles';
import { createStore } from 'zustand/vanilla';
import { type ApiError, asApiError } from '@/core/http/api-error';
import type { Session } from '@/core/session/create-session';

/** The test of a permission, as pure rules are handed it. */
export type Can = (action: AdminAction) => boolean;

export interface PanelState {
  status: 'idle' | 'loading' | 'ready' | 'error';
  /** Stays while a new load runs or fails. */
  me: AdminMe | null;
  error: ApiError | null;
}

interface PanelDependencies {
  fetchMe(accessToken: string): Promise<AdminMe>;
  authorized: Session['authorized'];
}

const IDLE: PanelState = { status: 'idle', me: null, error: null };

/** Who the staff member is for the server, and what they may do now. */
export function createPanel({ fetchMe, authorized }: PanelDependencies) {
  const store = createStore<PanelState>(() => IDLE);
  let generation = 0;

  return {
    store,

    async load(): Promise<void> {
      const started = generation;
      store.setState({ status: 'loading', error: null });
      let next: Partial<PanelState>;
      try {
        next = { status: 'ready', me: await authorized(fetchMe), error: null };
      } catch (error) {
        next = { status: 'error', error: asApiError(error) };
      }
      if (generation === started) store.setState(next);
    },

    /** Both the server and the table of the role in use must allow it. */
    can(action: AdminAction): boolean {
      const { me } = store.getState();
      return me !== null && me.actions.includes(action) && can(me.role, action);
    },

    reset() {
      generation += 1;
      store.setState(IDLE);
    },
  };
}
