import type { KeyValueStore } from '@/platform/storage/storage.types';
import { quietly } from '../quietly';
import { createSerialQueue } from '../serial-queue';

export const OFFLINE_KEYS = ['profile', 'payments', 'content', 'orders', 'notifications'] as const;
export type OfflineKey = (typeof OFFLINE_KEYS)[number];

export const OFFLINE_FORMAT = 1;
export const OFFLINE_MAX_CHARS = 200_000;

const OWNER_KEY = 'tavo.offline.owner';
const storageKey = (key: OfflineKey) => `tavo.offline.${key}`;

export interface CachedEntry<T> {
  data: T;
  savedAt: number;
}

export interface OfflineCacheOptions {
  storage: KeyValueStore;
  now?: () => number;
}

export type OfflineCache = ReturnType<typeof createOfflineCache>;

/**
 * Keeps the last good copy of a few records for a start without a network. It belongs to one rider:
 * another one finds it empty. No operation fails, and each begins when the one before has ended,
 * so that nothing is written behind a `clear`.
 */
export function createOfflineCache({ storage, now = Date.now }: OfflineCacheOptions) {
  const operations = createSerialQueue();
  /** Rider code; undefined until it is read from the device. */
  let owner: string | null | undefined;
  /** What came before its rider was known. */
  const early = new Map<OfflineKey, CachedEntry<unknown>>();
  let clears = 0;
  const restored = new WeakSet<object>();

  async function currentOwner(): Promise<string | null> {
    if (owner === undefined) owner = await quietly(() => storage.getItem(OWNER_KEY));
    return owner;
  }

  const remove = (key: string) => quietly(() => storage.removeItem(key));
  const removeEntries = () => Promise.all(OFFLINE_KEYS.map((key) => remove(storageKey(key))));

  async function write(key: OfflineKey, entry: CachedEntry<unknown>) {
    const text = JSON.stringify({ v: OFFLINE_FORMAT, owner, ...entry });
    if (text.length > OFFLINE_MAX_CHARS) return;
    await quietly(() => storage.setItem(storageKey(key), text));
  }

  return {
    /** Names the rider of what follows, and of what came early; another one's data goes. */
    setOwner: (next: string): Promise<void> =>
      operations.run(async () => {
        if (next === (await currentOwner())) return;
        owner = next;
        await removeEntries();
        await quietly(() => storage.setItem(OWNER_KEY, next));
        for (const [key, entry] of early) await write(key, entry);
        early.clear();
      }),

    save: (key: OfflineKey, data: unknown): Promise<void> =>
      operations.run(async () => {
        // What came from here would look fresh at the next start.
        if (typeof data === 'object' && data !== null && restored.has(data)) return;
        const entry = { savedAt: now(), data };
        if ((await currentOwner()) === null) early.set(key, entry);
        else await write(key, entry);
      }),

    /** Gives the entry when it belongs to this rider and `validate` knows its shape. */
    read: <T>(
      key: OfflineKey,
      validate: (data: unknown) => data is T,
    ): Promise<CachedEntry<T> | null> => {
      const clearsBefore = clears;
      return operations.run(async () => {
        const text = await quietly(() => storage.getItem(storageKey(key)));
        if (text === null) return null;
        const entry = parseEntry(text, await currentOwner());
        if (!entry || !validate(entry.data)) {
          await remove(storageKey(key));
          return null;
        }
        if (clears !== clearsBefore) return null;
        if (typeof entry.data === 'object' && entry.data !== null) restored.add(entry.data);
        return { data: entry.data, savedAt: entry.savedAt };
      });
    },

    /** Also takes its data away from a read under way. */
    clear: (): Promise<void> => {
      clears += 1;
      return operations.run(async () => {
        owner = null;
        early.clear();
        await removeEntries();
        await remove(OWNER_KEY);
      });
    },
  };
}

function parseEntry(text: string, owner: string | null): CachedEntry<unknown> | null {
  try {
    const entry = JSON.parse(text) as Record<string, unknown> | null;
    if (typeof entry !== 'object' || entry === null || !('data' in entry)) return null;
    const isOurs = entry.v === OFFLINE_FORMAT && owner !== null && entry.owner === owner;
    return isOurs && typeof entry.savedAt === 'number'
      ? { data: entry.data, savedAt: entry.savedAt }
      : null;
  } catch {
    return null;
  }
}
