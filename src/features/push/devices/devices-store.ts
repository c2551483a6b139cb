import type { DevicePage, DeviceSession } from '@tavo/contract/schemas/auth';
import { createStore } from 'zustand/vanilla';

export type DevicesQuestion = { kind: 'device'; device: DeviceSession } | { kind: 'others' };

export interface DevicesState {
  items: DeviceSession[];
  nextCursor: string | null;
  /** `news` is a load that nobody has asked for: the last failure stays in sight until it ends. */
  loading: 'refresh' | 'more' | 'news' | null;
  /** `others`, or the id of the sign-in that is being ended. */
  busy: string | null;
  confirmation: DevicesQuestion | null;
  loadError: unknown;
  actionError: unknown;
  /** This device's push token could not be registered again during the last action. */
  deliveryWarning: boolean;
  /** Ended from here: closed, whatever the list still says. */
  revokedIds: string[];
}

/** All of these belong to one sign-in. */
export interface DevicesDependencies {
  isCurrentSession(): boolean;
  api: {
    load(cursor: string | null): Promise<DevicePage>;
    revoke(id: string): Promise<unknown>;
    revokeOthers(): Promise<unknown>;
  };
  signOut(): Promise<void>;
  registerPushAgain(): Promise<void>;
  now(): number;
}

const INITIAL: DevicesState = {
  items: [],
  nextCursor: null,
  loading: null,
  busy: null,
  confirmation: null,
  loadError: null,
  actionError: null,
  deliveryWarning: false,
  revokedIds: [],
};

export const isDeviceActive = ({ closedAt, expiresAt }: DeviceSession, now: number) =>
  closedAt === null && expiresAt > now;

export const isOccupied = ({ loading, busy }: DevicesState) => loading !== null || busy !== null;

/** The account's sign-ins as one screen holds them. Loads and actions never overlap. */
export function createDevicesModel(dependencies: DevicesDependencies) {
  const { isCurrentSession, api, signOut, registerPushAgain, now } = dependencies;
  const store = createStore<DevicesState>(() => INITIAL);
  let generation = 0;
  let isReloadDue = false;

  const isFree = () => isCurrentSession() && !isOccupied(store.getState());

  function endable(): DeviceSession[] {
    const { items, revokedIds } = store.getState();
    return items.filter((item) => isDeviceActive(item, now()) && !revokedIds.includes(item.id));
  }

  /** Starts a load or an action; what it learns after a reset or a sign-out is dropped. */
  function begin(start: Partial<DevicesState>) {
    const startedIn = generation;
    const counts = () => generation === startedIn && isCurrentSession();
    store.setState(start);
    return {
      counts,
      set(changes: Partial<DevicesState>) {
        if (counts()) store.setState(changes);
      },
      end(changes: Partial<DevicesState>) {
        if (generation !== startedIn) return;
        store.setState(changes);
        if (isReloadDue) reload();
      },
    };
  }

  async function run(loading: 'refresh' | 'more' | 'news'): Promise<void> {
    const { items, nextCursor, loadError } = store.getState();
    const isMore = loading === 'more';
    if (!isFree() || (isMore && nextCursor === null)) return;
    const work = begin({ loading, loadError: loading === 'news' ? loadError : null });
    try {
      const page = await api.load(isMore ? nextCursor : null);
      const kept = isMore ? items : [];
      const added = page.items.filter(({ id }) => !kept.some((item) => item.id === id));
      work.set({ items: [...kept, ...added], nextCursor: page.nextCursor, loadError: null });
    } catch (failure) {
      work.set({ loadError: failure });
    }
    work.end({ loading: null });
  }

  const load = (more = false) => run(more ? 'more' : 'refresh');

  /** For news from the park, which must not get lost while something runs. */
  function reload() {
    isReloadDue = isOccupied(store.getState());
    if (!isReloadDue) void run('news');
  }

  /** Also while the list loads: its answer waits for that. */
  function ask(confirmation: DevicesQuestion) {
    if (isCurrentSession() && store.getState().busy === null)
      store.setState({ confirmation, actionError: null });
  }

  /** Ends one sign-in of another device, or all of them. */
  async function endRemote(id: string | null, work: ReturnType<typeof begin>) {
    // This phone's token may be on record under an older sign-in, and would end with that.
    const keepPushes = () => registerPushAgain().catch(() => work.set({ deliveryWarning: true }));
    await keepPushes();
    if (!work.counts()) return;
    try {
      await (id === null ? api.revokeOthers() : api.revoke(id));
      const ended = endable().filter((item) => (id === null ? !item.isCurrent : item.id === id));
      work.set({ revokedIds: [...store.getState().revokedIds, ...ended.map((item) => item.id)] });
    } finally {
      if (work.counts()) await keepPushes();
    }
  }

  const nextChange = () =>
    new Promise<void>((resolve) => {
      const stop = store.subscribe(() => {
        stop();
        resolve();
      });
    });

  async function confirm(): Promise<void> {
    const asked = store.getState().confirmation;
    const isSigningOut = asked?.kind === 'device' && asked.device.isCurrent;
    // News from the park may start a load under the open question. The answer waits for it, unless
    // it needs no list.
    while (!isSigningOut && store.getState().loading !== null) await nextChange();
    const { confirmation, busy } = store.getState();
    if (!confirmation || busy !== null || !isCurrentSession()) return;
    const device =
      confirmation.kind === 'device'
        ? endable().find(({ id }) => id === confirmation.device.id)
        : null;
    if (device === undefined) return store.setState({ confirmation: null });

    const work = begin({ busy: device?.id ?? 'others', actionError: null, deliveryWarning: false });
    try {
      await (device?.isCurrent ? signOut() : endRemote(device?.id ?? null, work));
    } catch (actionError) {
      work.set({ actionError });
    }
    work.end({ busy: null, confirmation: null });
  }

  return {
    store,
    load,
    reload,
    confirm,
    requestOthers: () => ask({ kind: 'others' }),

    requestRevoke(id: string) {
      const device = endable().find((item) => item.id === id);
      if (device) ask({ kind: 'device', device });
    },

    cancel() {
      if (store.getState().busy === null) store.setState({ confirmation: null });
    },

    reset() {
      generation += 1;
      isReloadDue = false;
      store.setState(INITIAL);
    },
  };
}
