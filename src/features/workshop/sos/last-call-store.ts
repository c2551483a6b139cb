import { DAY_MS, MINUTE_MS } from '@tavo/domain/park-time';
import { createStore } from 'zustand/vanilla';
import type { ParkClock } from '@/core/park-clock';
import { quietly } from '@/core/quietly';
import { recordOf } from '@/core/records';
import { createSerialQueue } from '@/core/serial-queue';
import type { KeyValueStore } from '@/platform/storage/storage.types';

const KEY = 'tavo.sos';
/** How long a start may keep the rider from 112 while it finds out how his call went. */
const START_GRACE_MS = 5000;
/** Later he has found help, or called anew. */
const NEWS_MAX_AGE_MS = 30 * MINUTE_MS;

export interface LastCall {
  startedAt: number;
  /** The park's record of it is younger than this. */
  since: number;
  /** When it was last tried. */
  sentAt: number;
  /** No answer had confirmed the clock: `since` and `sentAt` are as wrong as the phone may be. */
  isTimeGuessed: boolean;
  /** The park has it. */
  hasArrived: boolean;
  /** The rider has closed the page that says how it went. */
  isRead: boolean;
}

export interface LastCallState {
  call: LastCall | null;
  /** The start has taken too long to keep the rider waiting. */
  isOverdue: boolean;
}

export type LastCallStore = ReturnType<typeof createLastCall>;

/** The rider's last call for help, as he left it. The device keeps it if the app ends. */
export function createLastCall(
  storage: KeyValueStore,
  clock: Pick<ParkClock, 'now' | 'isGuess' | 'onSet'>,
) {
  const store = createStore<LastCallState>(() => ({ call: null, isOverdue: false }));
  const operations = createSerialQueue();
  let loading: Promise<void> | null = null;
  let isChanged = false;

  // It counts from the start of the app: a network that hangs holds up the sign-in as well.
  const overdue = new Promise<void>((resolve) => setTimeout(resolve, START_GRACE_MS)).then(() =>
    store.setState({ isOverdue: true }),
  );

  // Else an older call, perhaps a closed one, would pass for this one: nobody would be on his way.
  clock.onSet((correctionMs) => {
    const { call } = store.getState();
    if (!call?.isTimeGuessed) return;
    const [since, sentAt] = [call.since + correctionMs, call.sentAt + correctionMs];
    put({ ...call, since, sentAt, isTimeGuessed: false });
  });

  async function read() {
    const call = parse(await quietly(() => storage.getItem(KEY)));
    if (!isChanged && call) store.setState({ call: aged(call, clock.now()) });
  }

  function put(call: LastCall | null) {
    isChanged = true;
    store.setState({ call });
    void operations.run(() =>
      quietly(() => (call ? storage.setItem(KEY, JSON.stringify(call)) : storage.removeItem(KEY))),
    );
  }

  function change(changes: Partial<LastCall>) {
    const { call } = store.getState();
    if (call) put({ ...call, ...changes });
  }

  return {
    store,
    /** Settles when `isOverdue` is true. */
    overdue,
    /** Gives the one that an earlier run of the app has left, or the one of this run. */
    async load(): Promise<LastCall | null> {
      await (loading ??= read());
      return store.getState().call;
    },
    begin: (startedAt: number, since: number) =>
      put({
        startedAt,
        since,
        sentAt: startedAt,
        isTimeGuessed: clock.isGuess(),
        hasArrived: false,
        isRead: false,
      }),
    change,
    clear: () => put(null),
    /** For an app that has been open since. */
    age() {
      const { call } = store.getState();
      if (call) put(aged(call, clock.now()));
    },
  };
}

/** How an old call went is no news, but one that the park still has open keeps its page. */
function aged(call: LastCall, now: number): LastCall | null {
  const age = now - call.sentAt;
  // A clock that was set back meanwhile makes it negative: nobody knows better than "just now".
  if (age <= NEWS_MAX_AGE_MS) return call;
  return call.hasArrived && age <= DAY_MS ? { ...call, isRead: true } : null;
}

function parse(text: string | null): LastCall | null {
  try {
    const { startedAt, since = startedAt, sentAt, ...flags } = recordOf(JSON.parse(text ?? 'null'));
    if (![startedAt, since, sentAt].every(Number.isFinite)) return null;
    const { isTimeGuessed = false, hasArrived = false, isRead = false } = flags;
    return { startedAt, since, sentAt, isTimeGuessed, hasArrived, isRead } as LastCall;
  } catch {
    return null;
  }
}
