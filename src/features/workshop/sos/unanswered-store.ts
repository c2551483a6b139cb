import { MINUTE_MS } from '@tavo/domain/park-time';
import { createStore } from 'zustand/vanilla';
import { quietly } from '@/core/quietly';
import { recordOf } from '@/core/records';
import { createSerialQueue } from '@/core/serial-queue';
import type { KeyValueStore } from '@/platform/storage/storage.types';

const KEY = 'tavo.sos';
const MAX_AGE_MS = 30 * MINUTE_MS;

/** Times of the phone's own clock. */
export interface Unanswered {
  startedAt: number;
  /** When it was last tried. */
  sentAt: number;
}

export type UnansweredStore = ReturnType<typeof createUnanswered>;

/** The call for help that the park has not answered yet. The device keeps it if the app ends. */
export function createUnanswered(storage: KeyValueStore, now: () => number) {
  const store = createStore<{ call: Unanswered | null }>(() => ({ call: null }));
  const operations = createSerialQueue();
  let loading: Promise<void> | null = null;
  let isChanged = false;

  async function read() {
    const call = parse(await quietly(() => storage.getItem(KEY)));
    const age = call ? now() - call.sentAt : -1;
    if (!isChanged && age >= 0 && age <= MAX_AGE_MS) store.setState({ call });
  }

  function change(call: Unanswered | null) {
    isChanged = true;
    store.setState({ call });
    void operations.run(() =>
      quietly(() => (call ? storage.setItem(KEY, JSON.stringify(call)) : storage.removeItem(KEY))),
    );
  }

  return {
    store,
    /** Gives the one that an earlier run of the app has left, or the one of this run. */
    async load(): Promise<Unanswered | null> {
      await (loading ??= read());
      return store.getState().call;
    },
    keep: (call: Unanswered) => change(call),
    clear: () => change(null),
  };
}

function parse(text: string | null): Unanswered | null {
  try {
    const { startedAt, sentAt } = recordOf(JSON.parse(text ?? 'null'));
    return typeof startedAt === 'number' && typeof sentAt === 'number'
      ? { startedAt, sentAt }
      : null;
  } catch {
    return null;
  }
}
