import type { CrmProfile, Me, PatchMeRequest, RegisterRequest } from '@tavo/contract/schemas/me';
import { createStore } from 'zustand/vanilla';
import { createFreshLoad } from '@/core/fresh-load';
import { ApiError, asApiError } from '@/core/http/api-error';
import type { Session } from '@/core/session/create-session';
import type { ProfileApi } from './profile-api';

/** `notRegistered`: signed in, but the park has no profile of this person yet. */
export type ProfileStatus = 'idle' | 'loading' | 'ready' | 'notRegistered' | 'error';

export interface ProfileState {
  status: ProfileStatus;
  /** Present whenever the status is `ready`. */
  me: Me | null;
  /** `me` is what an earlier run kept: this one has not heard from the park yet. */
  isKept: boolean;
  /** Why the last load failed; a profile on screen stays. */
  error: ApiError | null;
}

export interface ProfileDependencies {
  api: Omit<ProfileApi, 'payments'>;
  authorized: Session['authorized'];
  /** Gets each profile that the server sends. */
  onFresh?: (me: Me) => void;
}

const INITIAL: ProfileState = { status: 'idle', me: null, isKept: false, error: null };

const hasCode = (error: unknown, code: string) => error instanceof ApiError && error.code === code;

export type ProfileStore = ReturnType<typeof createProfile>;

/** The signed-in rider's profile. */
export function createProfile({ api, authorized, onFresh }: ProfileDependencies) {
  const store = createStore<ProfileState>(() => INITIAL);
  /** Raised by each reset: answers to calls from before it are dropped. */
  let generation = 0;
  let changes = 0;
  /** Somebody waits to learn whether there is a profile; a mere renewal takes none off the screen. */
  let isInQuestion = false;

  const loads = createFreshLoad({
    fetch: () => authorized(api.me),
    take(me) {
      isInQuestion = false;
      take(me);
    },
    fail(error) {
      if (!hasCode(error, 'not_registered')) {
        const status = store.getState().me ? 'ready' : 'error';
        store.setState({ status, error: asApiError(error) });
      } else if (isInQuestion) {
        isInQuestion = false;
        store.setState({ ...INITIAL, status: 'notRegistered' });
      }
    },
  });

  function take(me: Me) {
    store.setState({ status: 'ready', me, isKept: false, error: null });
    onFresh?.(me);
  }

  /** One request for all who ask. Never fails: the state tells how it went. */
  function load(): Promise<void> {
    store.setState({ status: store.getState().me ? 'ready' : 'loading', error: null });
    isInQuestion = true;
    return loads.load();
  }

  /** Renews the profile on screen. */
  async function refresh(): Promise<void> {
    if (store.getState().status === 'ready') await loads.refresh();
  }

  /** Runs a call that changes the profile and answers with it. */
  async function change(call: (accessToken: string) => Promise<Me>): Promise<void> {
    const startedIn = generation;
    const own = ++changes;
    const me = await authorized(call);
    if (generation !== startedIn) return;
    loads.outdate();
    // Of changes that overlap, only the park knows which one it made last.
    if (changes === own) take(me);
    else await loads.refresh();
  }

  async function register(body: RegisterRequest): Promise<void> {
    const startedIn = generation;
    try {
      await change((token) => api.register(token, body));
    } catch (error) {
      if (!hasCode(error, 'already_registered')) throw error;
      await load();
      const { status, error: loadError } = store.getState();
      if (generation === startedIn && status !== 'ready') throw loadError ?? error;
    }
  }

  async function update(patch: PatchMeRequest): Promise<void> {
    await change((token) => api.update(token, patch));
  }

  /** What the park's own records know of a newcomer. Never fails. */
  async function crmProfile(): Promise<CrmProfile> {
    try {
      return await authorized(api.crmProfile);
    } catch (error) {
      if (hasCode(error, 'already_registered')) await load();
      return { found: false, name: null };
    }
  }

  function reset() {
    generation += 1;
    isInQuestion = false;
    loads.reset();
    store.setState(INITIAL);
  }

  return {
    store,
    load,
    /** Loads while the last failure stays on screen. */
    retry: loads.load,
    refresh,
    register,
    update,
    crmProfile,
    reset,

    /** Offers the profile kept from an earlier run; answers whether it was needed. */
    hydrate(me: Me): boolean {
      const state = store.getState();
      if (state.me || state.status === 'notRegistered') return false;
      // The failure of a load that was faster stays, or nobody would repeat it.
      store.setState({ status: 'ready', me, isKept: true });
      return true;
    },

    async deleteAccount(): Promise<void> {
      await authorized(api.deleteMe);
      reset();
    },
  };
}
