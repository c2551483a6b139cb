import type { TokenPair } from '@tavo/contract/schemas/auth';
import { createStore } from 'zustand/vanilla';
import { ApiError } from '../http/api-error';
import { quietly } from '../quietly';
import { retryPause } from '../retry-pause';
import { createSerialQueue } from '../serial-queue';
import type { AuthApi } from './auth-api';
import type { OwedLogouts } from './owed-logouts';
import type { PendingCodeStep } from './pending-step';
import type { SessionRoles, SessionState } from './session-state';
import type { StoredItem } from './session-storage';

export interface SessionDependencies {
  api: AuthApi;
  /** Keeps the refresh token. */
  storage: StoredItem<string>;
  roles?: StoredItem<SessionRoles>;
  /** Keeps the sign-in step that waits for a code or a call. */
  pending?: StoredItem<string>;
  /** Keeps the refresh tokens whose sign-out the park hasn't heard of. */
  owed?: StoredItem<string>;
  now?: () => number;
}

export interface AccessToken {
  token: string;
  expiresAt: number;
}

/**
 * The refresh token as far as we know it. `unloaded`: not read from the device yet. `uncertain`:
 * sent without an answer, so that the server may have replaced it.
 */
export interface Credential {
  status: 'unloaded' | 'ready' | 'uncertain';
  token: string | null;
}

export interface RunningRefresh {
  generation: number;
  promise: Promise<boolean>;
  /** The request has been sent. */
  started: boolean;
  pair: TokenPair | null;
}

/** A sign-out under way, with the tokens it closes. */
export interface Closing {
  generation: number;
  access: AccessToken | null;
  credential: Credential;
  /** The device knows that this sign-in is over. */
  noted: Promise<void>;
  ready: Promise<void>;
  accessReady: Promise<void> | null;
}

/** An access token is used only while more than this is left of it. */
export const ACCESS_REFRESH_MARGIN_MS = 30_000;

export const accessOf = (pair: TokenPair): AccessToken => ({
  token: pair.accessToken,
  expiresAt: pair.accessExpiresAt,
});

export const unauthorized = () => new ApiError(401, 'unauthorized');

interface SessionMemory {
  generation: number;
  /** A sign-in's answer is being taken over. */
  accepting: boolean;
  closing: Closing | null;
  access: AccessToken | null;
  credential: Credential;
  refresh: RunningRefresh | null;
  pendingStep: PendingCodeStep | null;
}

export type SessionCore = ReturnType<typeof createSessionCore>;

/**
 * What all steps of the session share. Steps interleave at every `await`: whatever makes earlier
 * work stale raises `generation`, and every step compares it after each wait.
 */
export function createSessionCore(
  { storage, roles, pending, now = Date.now }: SessionDependencies,
  isOwed: OwedLogouts['includes'],
) {
  const store = createStore<SessionState>(() => ({
    status: 'loading',
    role: null,
    staffRole: null,
    staffTitle: null,
    flow: null,
  }));
  const writes = createSerialQueue();

  const memory: SessionMemory = {
    generation: 0,
    accepting: false,
    closing: null,
    access: null,
    credential: { status: 'unloaded', token: null },
    refresh: null,
    pendingStep: null,
  };

  /** Tells every subscriber, though no value changed: the auth context did. */
  function republish() {
    store.setState({});
  }

  function dropTokens() {
    memory.access = null;
    memory.credential = { status: 'ready', token: null };
  }

  function dropPending() {
    memory.pendingStep = null;
    void quietly(() => pending?.clear());
  }

  async function readRefreshToken(): Promise<string | null> {
    const { generation, credential } = memory;
    if (credential.status !== 'unloaded') return credential.token;
    const token = await storage.load();
    if (token === null || !(await isOwed(token))) return token;
    // The app ended in the middle of this sign-out.
    await wipeStorage(() => memory.generation === generation);
    return null;
  }

  function wipeStorage(isWanted: () => boolean): Promise<void> {
    return writes.run(async () => {
      try {
        if (isWanted()) await storage.clear();
      } finally {
        if (isWanted()) await quietly(() => roles?.clear());
      }
    });
  }

  function beginAccept(): number {
    const generation = ++memory.generation;
    memory.accepting = true;
    memory.closing = null;
    dropTokens();
    republish();
    return generation;
  }

  async function acceptTokens(pair: TokenPair, generation = beginAccept()): Promise<void> {
    if (!(await applyTokens(pair, generation))) throw unauthorized();
  }

  /** Answers whether the pair was still wanted. */
  async function applyTokens(pair: TokenPair, generation: number): Promise<boolean> {
    const isCurrent = () => memory.generation === generation;
    if (!isCurrent()) return false;

    const { role, staffRole, staffTitle = null, refreshToken } = pair;
    memory.credential = { status: 'ready', token: refreshToken };
    await writes.run(async () => {
      await keepToken(refreshToken, generation);
      if (isCurrent()) await quietly(() => roles?.save({ role, staffRole, staffTitle }));
    });
    if (!isCurrent()) return false;

    memory.access = accessOf(pair);
    memory.accepting = false;
    dropPending();
    store.setState({ status: 'signedIn', role, staffRole, staffTitle, flow: null });
    return true;
  }

  /** Some phones refuse to write secrets for a while: until then the token works from memory. */
  async function keepToken(token: string, generation: number, retries = 0): Promise<void> {
    if (memory.generation !== generation || memory.credential.token !== token) return;
    try {
      await storage.save(token);
    } catch {
      const keepAgain = () => writes.run(() => keepToken(token, generation, retries + 1));
      setTimeout(keepAgain, retryPause(retries));
    }
  }

  /** Signs out on this device. Fails when the stored token can't be removed. */
  async function forget(generation = memory.generation): Promise<void> {
    if (memory.generation !== generation) return;
    const forgotten = ++memory.generation;
    memory.accepting = false;
    memory.closing = null;
    dropTokens();
    dropPending();
    store.setState({
      status: 'signedOut',
      role: null,
      staffRole: null,
      staffTitle: null,
      flow: null,
    });
    await wipeStorage(() => memory.generation === forgotten);
  }

  return Object.assign(memory, {
    store,
    now,
    /** Writes of the refresh token and the roles, one after another. */
    writeStorage: writes.run,
    writesDrained: writes.drained,
    republish,
    dropTokens,
    dropPending,
    readRefreshToken,
    wipeStorage,
    beginAccept,
    acceptTokens,
    applyTokens,
    forget,
  });
}
