/*
 * Turns a string store into items that each keep one key, and puts the roles of a sign-in through
 * JSON on top of that. Text that comes back from the device is checked again, so damaged roles
 * read as none, while a store that fails still rejects.
 */
import type { Role } from '@tavo/contract/schemas/auth';
import { STAFF_TITLES } from '@tavo/domain/roles';
import type { KeyValueStore } from '@/platform/storage/storage.types';
import type { SessionRoles } from './session-state';

/** One stored value. Its failures reach the caller. */
export interface StoredItem<T> {
  load(): Promise<T | null>;
  save(value: T): Promise<void>;
  clear(): Promise<void>;
}

export function createStoredText(store: KeyValueStore, key: string): StoredItem<string> {
  return {
    load: () => store.getItem(key),
    save: (text) => store.setItem(key, text),
    clear: () => store.removeItem(key),
  };
}

/** The roles of the last sign-in, for a start without a network. */
export function createRoleStorage(store: KeyValueStore, key: string): StoredItem<SessionRoles> {
  const text = createStoredText(store, key);
  return {
    load: async () => parseRoles(await text.load()),
    save: ({ role, staffRole, staffTitle }) =>
      text.save(JSON.stringify({ role, staffRole, staffTitle })),
    clear: text.clear,
  };
}

export function parseRoles(text: string | null): SessionRoles | null {
  try {
    // With nothing stored the text 'null' parses to null, taking it apart throws, and the catch
    // answers null, just as for broken JSON.
    const { role, staffRole, staffTitle } = JSON.parse(text ?? 'null') as Record<string, unknown>;
    // A missing `staffRole` is undefined, not null, and makes the whole record count as none.
    if (!isRole(role) || (staffRole !== null && !isRole(staffRole))) return null;
    // An unknown title costs only the title; the roles stay.
    const title = STAFF_TITLES.find((known) => known === staffTitle) ?? null;
    return { role, staffRole, staffTitle: title };
  } catch {
    return null;
  }
}

/**
 * The compiler checks that each entry is a Role, not that each Role is listed; one left out here
 * would read back as null.
 */
const ROLES: readonly unknown[] = ['rider', 'manager', 'technician', 'owner'] satisfies Role[];
const isRole = (value: unknown): value is Role => ROLES.includes(value);
