import { randomUUID } from 'node:crypto';
import type { Role, TokenPair } from '@tavo/contract/schemas/auth';
import type { PushProvider } from '@tavo/contract/schemas/push';
import { DAY_MS } from '@tavo/domain/park-time';
import type { Clock } from '../clock';
import type { Events } from '../telling/events';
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
  loginAt: number;
  /** Where this device's pushes go; they end with the sign-in. */
  pushTokens: { token: string; provider: PushProvider; since: number }[];
}

/** The role that the app is used in; staff may look at it as somebody below them. */
export const roleOf = ({ account: { staff } }: Pick<Session, 'account'>): Role =>
  staff?.viewedRole ?? staff?.role ?? 'rider';

export function createSessions(clock: Clock, events: Events) {
  const sessions = new Map<string, Session>();
  let accessLifeMs = ACCESS_LIFE_MS;

  const find = (test: (session: Session) => boolean) => [...sessions.values()].find(test);

  /** Fresh tokens; the ones before them die. */
  function renew(session: Session): TokenPair {
    session.accessToken = randomUUID();
    session.accessExpiresAt = clock.now() + accessLifeMs;
    session.refreshToken = randomUUID();
    return {
      accessToken: session.accessToken,
      accessExpiresAt: session.accessExpiresAt,
      refreshToken: session.refreshToken,
      refreshExpiresAt: clock.now() + REFRESH_LIFE_MS,
      role: roleOf(session),
      staffRole: session.account.staff?.role ?? null,
      staffTitle: session.account.staff?.title ?? null,
    };
  }

  function close({ id }: Session) {
    sessions.delete(id);
    events.cut(({ sessionId }) => sessionId === id);
  }

  return {
    signIn(account: Account): TokenPair {
      const session: Session = {
        id: randomUUID(),
        account,
        accessToken: '',
        accessExpiresAt: 0,
        refreshToken: '',
        loginAt: clock.now(),
        pushTokens: [],
      };
      sessions.set(session.id, session);
      return renew(session);
    },
    all: () => [...sessions.values()],
    refresh(refreshToken: string): TokenPair | null {
      const session = find((one) => one.refreshToken === refreshToken);
      return session ? renew(session) : null;
    },
    byAccess(accessToken: string): Session | undefined {
      return find((one) => one.accessToken === accessToken && one.accessExpiresAt > clock.now());
    },
    end(refreshToken: string) {
      const session = find((one) => one.refreshToken === refreshToken);
      if (session) close(session);
    },
    endAllOf(account: Account) {
      for (const session of sessions.values()) if (session.account === account) close(session);
    },
    /** For tests: how long new access tokens live, and the death of those already out. */
    setAccessLife(ms: number | null) {
      accessLifeMs = ms ?? ACCESS_LIFE_MS;
    },
    expireAccess() {
      for (const session of sessions.values()) session.accessExpiresAt = 0;
    },
  };
}

export type Sessions = ReturnType<typeof createSessions>;
