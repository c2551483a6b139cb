import { randomUUID } from 'node:crypto';
import { isDeepStrictEqual } from 'node:util';
import type { DeviceMetadata, DeviceSession, Role, TokenPair } from '@tavo/contract/schemas/auth';
import type { PushProvider } from '@tavo/contract/schemas/push';
import { DAY_MS } from '@tavo/domain/park-time';
import type { Clock } from '../clock';
import { type Events, toAccount } from '../telling/events';
import type { Account } from './accounts';

const ACCESS_LIFE_MS = 15 * 60_000;
const REFRESH_LIFE_MS = 60 * DAY_MS;

/** One sign-in on one device. */
export interface Session {
  id: string;
  account: Account;
  accessToken: string;
  accessExpiresAt: number;
  refreshToken: string;
  /** The one before it, until one of the new tokens is used: their answer may have been lost. */
  replacedToken: string | null;
  loginAt: number;
  /** False for one from before the park noted this: `loginAt` is when it was first seen. */
  isLoginKnown: boolean;
  device: Pick<DeviceSession, 'deviceType' | 'browser'>;
  lastActiveAt: number;
  /** It lapses then, unless its tokens are renewed. */
  expiresAt: number;
  closedAt: number | null;
  /** Where this device's pushes go; they end with the sign-in. */
  pushTokens: { token: string; provider: PushProvider; since: number }[];
}

/** The role that the app is used in; staff may look at it as somebody below them. */
export const roleOf = ({ account: { staff } }: Pick<Session, 'account'>): Role =>
  staff?.viewedRole ?? staff?.role ?? 'rider';

export function createSessions(clock: Clock, events: Events) {
  const sessions: Session[] = [];
  let accessLifeMs = ACCESS_LIFE_MS;

  const isActive = ({ closedAt, expiresAt }: Session) =>
    closedAt === null && expiresAt > clock.now();
  const all = () => sessions.filter(isActive);
  const find = (test: (session: Session) => boolean) => all().find(test);
  const byRefresh = (token: string) =>
    find((one) => one.refreshToken === token || one.replacedToken === token);
  const historyOf = (account: Account) => sessions.filter((one) => one.account === account);
  const tellOf = ({ account }: Session) => events.send(toAccount(account.id), 'devices.updated');

  /** Fresh tokens; the ones before them die. */
  function renew(session: Session): TokenPair {
    session.accessToken = randomUUID();
    session.refreshToken = randomUUID();
    return grant(session);
  }

  /** Its tokens, for their full time from now on. */
  function grant(session: Session): TokenPair {
    session.accessExpiresAt = clock.now() + accessLifeMs;
    session.lastActiveAt = clock.now();
    session.expiresAt = clock.now() + REFRESH_LIFE_MS;
    return {
      accessToken: session.accessToken,
      accessExpiresAt: session.accessExpiresAt,
      refreshToken: session.refreshToken,
      refreshExpiresAt: session.expiresAt,
      role: roleOf(session),
      staffRole: session.account.staff?.role ?? null,
      staffTitle: session.account.staff?.title ?? null,
    };
  }

  /** Its tokens die and its stream is cut; it stays in the account's history. */
  function close(session: Session) {
    if (!isActive(session)) return;
    session.closedAt = clock.now();
    events.cut(({ sessionId }) => sessionId === session.id);
    tellOf(session);
  }

  return {
    signIn(account: Account): TokenPair {
      const session: Session = {
        id: randomUUID(),
        account,
        accessToken: '',
        accessExpiresAt: 0,
        refreshToken: '',
        replacedToken: null,
        loginAt: clock.now(),
        isLoginKnown: true,
        device: { deviceType: 'unknown', browser: 'unknown' },
        lastActiveAt: 0,
        expiresAt: 0,
        closedAt: null,
        pushTokens: [],
      };
      sessions.push(session);
      tellOf(session);
      return renew(session);
    },
    /** Those that are neither ended nor lapsed. */
    all,
    historyOf,
    close,
    describe(session: Session, { platform, browser }: DeviceMetadata) {
      const before = session.device;
      const device = {
        deviceType: platform ?? before.deviceType,
        browser: browser ?? before.browser,
      };
      session.device = device;
      if (!isDeepStrictEqual(device, before)) tellOf(session);
    },
    refresh(refreshToken: string): TokenPair | null {
      const session = byRefresh(refreshToken);
      if (!session) return null;
      if (session.replacedToken === refreshToken) return grant(session);
      session.replacedToken = refreshToken;
      return renew(session);
    },
    byAccess(accessToken: string): Session | undefined {
      const now = clock.now();
      const session = find((one) => one.accessToken === accessToken && one.accessExpiresAt > now);
      if (!session) return undefined;
      session.lastActiveAt = now;
      session.replacedToken = null;
      return session;
    },
    end(refreshToken: string) {
      const session = byRefresh(refreshToken);
      if (session) close(session);
    },
    endAllOf: (account: Account) => historyOf(account).forEach(close),
    /** For tests: how long new access tokens live, and the death of those already out. */
    setAccessLife(ms: number | null) {
      accessLifeMs = ms ?? ACCESS_LIFE_MS;
    },
    expireAccess() {
      for (const session of sessions) session.accessExpiresAt = 0;
    },
  };
}

export type Sessions = ReturnType<typeof createSessions>;
