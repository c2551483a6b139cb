import type { CrmProfile, Me, PatchMeRequest, RegisterRequest } from '@tavo/contract/schemas/me';
import { createStore } from 'zustand/vanilla';
import { ApiError } from '@/core/http/api-error';
import { quietly } from '@/core/quietly';
import type { Session } from '@/core/session/create-session';
import type { ProfileApi } from './profile-api';

/** `notRegistered`: signed in, but the park has no profile of this person yet. */
export type ProfileStatus = 'idle' | 'loading' | 'ready' | 'notRegistered' | 'error';

export interface ProfileState {
  status: ProfileStatus;
  /** Present whenever the status is `ready`. */
  me: Me | null;
  /** Why the last load failed; only with the status `error`. */
  error: ApiError | null;
}

export interface ProfileDependencies {
  api: Omit<ProfileApi, 'payments'>;
  authorized: Session['authorized'];
  /** Gets each profile that the server sends. */
  onFresh?: (me: Me) => void;
}

const INITIAL: ProfileState = { status: 'idle', me: null, error: null };

const hasCode = (error: unknown, code: string) => error instanceof ApiError && error.code === code;

export type ProfileStore = ReturnType<typeof createProfile>;

/** The signed-in rider's profile. */
export function createProfile({ api, authorized, onFresh }: ProfileDependencies) {
  const store = createStore<ProfileState>(() => INITIAL);
  /** Raised by each reset: answers to calls from before it are dropped. */
  let generation = 0;
  let loading: Promise<void> | null = null;

  function take(me: Me) {
    store.setState({ status: 'ready', me, error: null });
    onFresh?.(me);
  }

  /** Runs a call that answers with the profile. Says whether the answer was still wanted. */
  async function fetchProfile(call: (accessToken: string) => Promise<Me>): Promise<boolean> {
    const startedIn = generation;
    const me = await authorized(call);
    if (generation !== startedIn) return false;
    take(me);
    return true;
  }

  /** One request for all who ask. Never fails: the state tells how it went. */
  function load(): Promise<void> {
    if (loading) return loading;
    const running = runLoad().finally(() => {
      if (loading === running) loading = null;
    });
    loading = running;
    return running;
  }

  async function runLoad() {
    const startedIn = generation;
    store.setState({ status: store.getState().me ? 'ready' : 'loading', error: null });
    try {
      await fetchProfile(api.me);
    } catch (error) {
      if (generation === startedIn) takeFailure(error);
    }
  }

  function takeFailure(error: unknown) {
    if (hasCode(error, 'not_registered')) {
      store.setState({ status: 'notRegistered', me: null, error: null });
    } else if (!store.getState().me) {
      const failure = error instanceof ApiError ? error : new ApiError(0, 'unknown');
      store.setState({ status: 'error', error: failure });
    }
  }

  /** Renews the profile on screen; a failure changes nothing. */
  async function refresh(): Promise<void> {
    if (store.getState().status !== 'ready' || loading) return;
    const startedIn = generation;
    const me = await quietly(() => authorized(api.me));
    if (me && generation === startedIn && store.getState().status === 'ready') take(me);
  }

  async function register(body: RegisterRequest): Promise<void> {
    const startedIn = generation;
    try {
      await fetchProfile((token) => api.register(token, body));
    } catch (error) {
      if (!hasCode(error, 'already_registered')) throw error;
      await load();
      const { status, error: loadError } = store.getState();
      if (generation === startedIn && status !== 'ready') throw loadError ?? error;
    }
  }

  async function update(patch: PatchMeRequest): Promise<void> {
    await fetchProfile((token) => api.update(token, patch));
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
    loading = null;
    store.setState(INITIAL);
  }

  return {
    store,
    load,
    refresh,
    register,
    update,
    crmProfile,
    reset,

    /** Offers the profile kept from an earlier run; answers whether it was needed. */
    hydrate(me: Me): boolean {
      const state = store.getState();
      if (state.me || state.status === 'notRegistered') return false;
      store.setState({ status: 'ready', me, error: null });
      return true;
    },

    async deleteAccount(): Promise<void> {
      await authorized(api.deleteMe);
      reset();
    },
  };
}
