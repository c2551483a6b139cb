/*
 * Checks when createGeoAsk lets the geo question be put: once per storage, and not at all if the
 * system has already settled it. The setup keeps a Map behind a fake storage, so each call of
 * `start` acts as a new start of the app on the same installation.
 */
import { expect, it, vi } from 'vitest';
import { createGeoAsk, type GeoPermission } from './geo-ask';

const UNASKED: GeoPermission = { status: 'undetermined', canAskAgain: true };

function setUp(readPermission = async () => UNASKED) {
  const kept = new Map<string, string>();
  const storage = {
    getItem: async (key: string) => kept.get(key) ?? null,
    setItem: vi.fn(async (key: string, value: string) => void kept.set(key, value)),
  };
  return { kept, storage, start: () => createGeoAsk({ storage, readPermission }) };
}

it('asks once for each installation', async () => {
  const { start } = setUp();
  const ask = start();
  expect([await ask(), await ask()]).toEqual([true, false]);
  // A new instance on the same Map, so this answer must come from storage and not from memory.
  expect(await start()()).toBe(false);
});

it.each([
  { status: 'granted', canAskAgain: true },
  { status: 'denied', canAskAgain: true },
  { status: 'undetermined', canAskAgain: false },
] as const)('does not ask when the system answers $status, $canAskAgain', async (permission) => {
  const { kept, start } = setUp(async () => permission);
  expect(await start()()).toBe(false);
  // An entry is kept even though nothing was asked.
  expect(kept.size).toBe(1);
});

it('leaves the question to the next start when the permission cannot be read', async () => {
  // Only the first read fails. The second start can ask only if that failure left nothing in
  // storage.
  const read = vi.fn(async () => UNASKED).mockRejectedValueOnce(new Error('no service'));
  const { start } = setUp(read);
  expect(await start()()).toBe(false);
  expect(await start()()).toBe(true);
});

it('does not ask when it could not remember that it did', async () => {
  const { storage, start } = setUp();
  // If it asked without a record, the question could return on the next start.
  storage.setItem.mockRejectedValueOnce(new Error('full'));
  expect(await start()()).toBe(false);
});
