/*
 * Builds a session from the real `createSession` over a server and storage held in memory. Calls
 * to the server queue up until a test answers or fails them by name, and each storage operation
 * waits at a gate that the test may replace. After each answer the promises that are ready run on,
 * so the test can look at the outcome at once.
 */
import type { TokenPair } from '@tavo/contract/schemas/auth';
import type { AuthApi } from './auth-api';
import { createSession } from './create-session';
import type { SessionRoles } from './session-state';
import type { StoredItem } from './session-storage';

/** For tests: a session whose server and storage answer only when the test says so. */
export function createTestSession(stored: { token?: string; roles?: SessionRoles } = {}) {
  // An object, so that a test can move `clock.now` and the session reads the new time at its next
  // call.
  const clock = { now: 1_000_000 };
  const server = createTestServer();
  const storage = createTestItem(stored.token);
  const roles = createTestItem(stored.roles);
  const pending = createTestItem<string>();
  const owed = createTestItem<string>();
  const now = () => clock.now;
  const session = createSession({ api: server.api, storage, roles, pending, owed, now });

  async function signIn(pair: TokenPair) {
    await session.passwordAccepted(pair);
  }

  return { session, server, storage, roles, pending, owed, clock, signIn };
}

/**
 * Both tokens expire at the same moment, and without `roles` the pair belongs to a rider.
 */
export function pairOf(name: string, accessExpiresAt: number, roles?: SessionRoles): TokenPair {
  return {
    accessToken: `access-${name}`,
    accessExpiresAt,
    refreshToken: `refresh-${name}`,
    refreshExpiresAt: accessExpiresAt,
    ...(roles ?? { role: 'rider', staffRole: null, staffTitle: null }),
  };
}

/** Lets everything run that waits for nothing but its turn. */
export const settled = () => new Promise<void>((resolve) => setImmediate(resolve));

interface Call {
  name: string;
  args: unknown[];
  resolve(answer: unknown): void;
  reject(error: unknown): void;
}

function createTestServer() {
  const waiting: Call[] = [];
  const log: string[] = [];

  // Any property read gives a function, so methods of the API needn't be listed here. A call is
  // logged and queued at once, and its promise stays open until `answer` or `fail` takes it.
  const api = new Proxy({} as AuthApi, {
    get:
      (_, name: string) =>
      (...args: unknown[]) =>
        new Promise((resolve, reject) => {
          log.push([name, ...args].join(' '));
          waiting.push({ name, args, resolve, reject });
        }),
  });

  function next(name: string): Call {
    // Of several calls with one name the oldest is taken first, and removing it means that it is
    // answered only once.
    const index = waiting.findIndex((call) => call.name === name);
    const [call] = index < 0 ? [] : waiting.splice(index, 1);
    if (!call) throw new Error(`no call of ${name} is waiting; seen: ${log.join(', ')}`);
    return call;
  }

  return {
    api,
    /** Every call so far, with its arguments. */
    log,
    // A name that nobody waits for rejects this promise, so a test that doesn't await it would
    // miss the error.
    async answer(name: string, answer?: unknown) {
      next(name).resolve(answer);
      await settled();
    },
    async fail(name: string, error: unknown) {
      next(name).reject(error);
      await settled();
    },
  };
}

/**
 * The gate is read when an operation starts: one already waiting keeps its old gate. A value
 * changes only after the gate opens, so a gate that fails leaves it as it was.
 */
function createTestItem<T>(initial?: T) {
  const item = {
    value: (initial ?? null) as T | null,
    /** While set, operations wait for it; when it fails, so do they. */
    gate: Promise.resolve() as Promise<void>,
    load: async () => {
      await item.gate;
      return item.value;
    },
    save: async (value: T) => {
      await item.gate;
      item.value = value;
    },
    clear: async () => {
      await item.gate;
      item.value = null;
    },
  };
  // `satisfies` checks the shape yet keeps `value` and `gate` visible to tests.
  return item satisfies StoredItem<T>;
}
