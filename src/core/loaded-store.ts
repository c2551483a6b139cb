import { createStore, type StoreApi } from 'zustand/vanilla';
import { createFreshLoad } from './fresh-load';
import { ApiError, asApiError } from './http/api-error';
import { keptFields } from './kept-if-same';

export interface LoadedState {
  /** `ready` once a load has succeeded: it stays so through reloads and their failures. */
  status: 'idle' | 'loading' | 'ready' | 'error';
  /** Why the last load failed. */
  error: ApiError | null;
}

export type Loaded<Data> = LoadedState & Data;

/** What the device keeps for a start without a network. */
export interface OfflineCopy<Kept> {
  keep(data: Kept): void;
  /** Hands over what an earlier run kept, once for each sign-in; `take` answers whether it was needed. */
  offer(take: (data: Kept) => boolean): void;
}

interface Steps<Data, Answer, Kept> {
  /** Before the first load, and after a reset. */
  initial: Data;
  fetch: (held: Loaded<Data>) => Promise<Answer>;
  take: (answer: Answer, held: Loaded<Data>) => Partial<Loaded<Data>>;
  /** What else a failure changes, for a store that shows that of a reload. */
  failed?: Partial<Loaded<Data>>;
  offline?: {
    copy: OfflineCopy<Kept>;
    /** Null when this answer lacks it. */
    of: (answer: Answer) => Kept | null;
    /** Null when there is something newer to show. */
    show: (kept: Kept, held: Loaded<Data>) => Partial<Loaded<Data>> | null;
  };
}

/** A store that is filled by one load. Its loads never fail: the state tells how they went. */
export function createLoadedStore<Data extends object, Answer, Kept = never>(
  steps: Steps<Data, Answer, Kept>,
) {
  const { fetch, take, failed, offline } = steps;
  const initial: Loaded<Data> = { status: 'idle', error: null, ...steps.initial };
  const store = createStore(() => initial);
  const { getState, setState } = store;
  const how: StoreApi<LoadedState> = store;
  let generation = 0;
  let changes = 0;

  const loads = createFreshLoad<Answer>({
    fetch: () => fetch(getState()),
    take(answer) {
      const held = getState();
      setReady(keptFields(held, take(answer, held)));
      // Also when it brought nothing new: the copy is as fresh as the last load.
      const kept = offline?.of(answer) ?? null;
      if (kept !== null) offline?.copy.keep(kept);
    },
    fail(failure) {
      const isReady = getState().status === 'ready';
      how.setState({ status: isReady ? 'ready' : 'error', error: asApiError(failure), ...failed });
    },
  });

  function setReady(data: Partial<Loaded<Data>>) {
    setState({ status: 'ready', error: null, ...data });
  }

  function load(): Promise<void> {
    if (getState().status !== 'ready') how.setState({ status: 'loading', error: null });
    return loads.load();
  }

  /** Nobody has asked for it, so the last failure stays on screen until this load has ended. */
  function refresh(): Promise<void> {
    if (getState().status === 'idle') how.setState({ status: 'loading' });
    return loads.refresh();
  }

  offline?.copy.offer((kept) => {
    const shown = offline.show(kept, getState());
    if (shown) setState(shown);
    return shown !== null;
  });

  /** For a call of our own: tells later whether its answer still concerns anybody. */
  function guard(): () => boolean {
    const startedIn = generation;
    return () => generation === startedIn;
  }

  return {
    store,
    load,
    /** Loads while the last failure stays on screen. */
    retry: loads.load,
    /** For news from the park: a load under way may have missed them, so it runs once more. */
    refresh,
    /** The same for data that only some screen loads first. */
    renew: async () => (getState().status === 'idle' ? undefined : refresh()),
    /** After a change of our own: a load under way would undo it, so it is asked for anew. */
    outdate: loads.outdate,
    guard,

    /** The data as the park has them now. Fails when it can't tell, or when the user has left. */
    async fresh(): Promise<Data> {
      const isCurrent = guard();
      await refresh();
      const state = getState();
      if (state.error || !isCurrent()) throw state.error ?? new ApiError(0, 'unknown');
      return state;
    },

    /** Runs a call that changes the data, and takes its answer. */
    async change<Result>(
      call: () => Promise<Result>,
      put: (result: Result, held: Loaded<Data>) => Partial<Loaded<Data>>,
    ): Promise<void> {
      const isCurrent = guard();
      const own = ++changes;
      const result = await call();
      if (!isCurrent()) return;
      loads.outdate();
      // Of changes that overlap, only the park knows which one it made last.
      if (changes !== own) return refresh();
      setReady(put(result, getState()));
    },

    reset() {
      generation += 1;
      loads.reset();
      setState(initial, true);
    },
  };
}
