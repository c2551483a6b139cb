/*
 * Plays random lives of a phone to find an order of events that leaves the wrong user signed in.
 * `createPark` stands for the server and holds each call until a step lets it arrive, answers it
 * or loses it; `play` runs a real session over a slow fake device and compares it with what the
 * user wanted. Broken expectations gather in `faults` and are reported at the end with the seed
 * and the steps. All chance comes from the seed, so a failing life can be played again.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { TokenPair } from '@tavo/contract/schemas/auth';
import { ApiError } from '../http/api-error';
import { quietly } from '../quietly';
import type { AuthApi } from './auth-api';
import { createSession } from './create-session';
import { createRoleStorage, createStoredText } from './session-storage';
import { pairOf, settled } from './session-testing';

const ACCESS_LIFE_MS = 900_000;
const NO_NETWORK = new ApiError(0, 'network');

beforeEach(() => {
  // Only these two are faked; the session reads the time from `clock.now`, which the steps move by
  // themselves.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
});
afterEach(() => {
  vi.useRealTimers();
});

interface SignIn {
  user: number;
  /**
   * Every access token issued so far, so that a call with an outdated one can still be traced to
   * its user.
   */
  accessTokens: string[];
  pair: TokenPair;
  /** Until the pair that took its place has been used. */
  replacedToken: string | null;
  isOpen: boolean;
  /** The app ended before the device had kept a token of it. */
  isOutOfReach: boolean;
}

/**
 * The park takes both: if the answer with a new token is lost, the app has only the replaced one
 * to come back with.
 */
const tokensOf = ({ pair, replacedToken }: SignIn) => [pair.refreshToken, replacedToken ?? ''];

/** Its calls go and come when the test says so, or get lost. */
function createPark(clock: { now: number }) {
  const signIns: SignIn[] = [];
  const calls: { arrive(): void; answer(): void; lose(): void }[] = [];
  // Tokens are looked up as parts of stored texts. Numbers of three digits keep one from being the
  // beginning of another, as 10 would be of 100.
  let issued = 100;

  const newPair = (user: number) => pairOf(`${user}-${issued++}`, clock.now + ACCESS_LIFE_MS);

  const call = <T>(act: (signIn: SignIn, refreshToken: string) => T) => {
    return (refreshToken: string) =>
      new Promise<T>((resolve, reject) => {
        let result: T | undefined;
        calls.push({
          arrive() {
            // A closed sign-in matches no token, so the result stays undefined and the answer is a
            // 401.
            const isIt = (one: SignIn) => one.isOpen && tokensOf(one).includes(refreshToken);
            const signIn = signIns.find(isIt);
            result = signIn && act(signIn, refreshToken);
          },
          answer() {
            if (result === undefined) reject(new ApiError(401, 'unauthorized'));
            else resolve(result);
          },
          lose: () => reject(NO_NETWORK),
        });
      });
  };
  const api = {
    refresh: call((signIn, refreshToken) => {
      // Only the current token brings a new pair. The replaced one gets the same pair again, so
      // repeating a renewal whose answer was lost does no harm.
      if (refreshToken === signIn.pair.refreshToken) {
        signIn.replacedToken = refreshToken;
        signIn.pair = newPair(signIn.user);
        signIn.accessTokens.push(signIn.pair.accessToken);
      }
      return signIn.pair;
    }),
    logout: call((signIn) => {
      signIn.isOpen = false;
      // Any value but undefined will do, as undefined would be answered with a 401.
      return {};
    }),
  };

  return {
    api: api as unknown as AuthApi,
    signIns,
    calls,
    signIn(user: number) {
      const pair = newPair(user);
      const accessTokens = [pair.accessToken];
      signIns.push({
        user,
        accessTokens,
        pair,
        replacedToken: null,
        isOpen: true,
        isOutOfReach: false,
      });
      return pair;
    },
    /** Whose access token it is. */
    take(accessToken: string) {
      const owner = signIns.find(({ accessTokens }) => accessTokens.includes(accessToken));
      // Using the newest access token proves that the new pair has arrived, and from then on the
      // replaced refresh token is refused.
      if (owner?.pair.accessToken === accessToken) owner.replacedToken = null;
      return owner?.user;
    },
  };
}

/** The same numbers for the same seed. */
function createDice(seed: number) {
  // The state must not be zero, or every roll would be zero; hence the added one. Seed 0 starts at
  // 1, goes to 48,271 and gives 1 on six sides.
  let state = seed + 1;
  return (sides: number) => {
    state = (state * 48_271) % 2_147_483_647;
    return state % sides;
  };
}

async function turns(count: number) {
  for (let i = 0; i < count; i++) await settled();
}

/** One life of a phone: 40 random steps, and then a network that works for long enough. */
async function play(seed: number) {
  const roll = createDice(seed);
  const clock = { now: 1_000_000 };
  const park = createPark(clock);
  const device = new Map<string, string>();
  const log: string[] = [];
  const faults: string[] = [];
  let user = 0;
  // Nobody has signed in yet, so the first `comeOrGo` brings in user 1.
  let hasAskedToLeave = true;
  /** The sign-out has ended, or the app has started anew since the user asked for it. */
  let isOut = true;
  let session = startApp();

  function startApp() {
    let isRunning = true;
    async function slowly<T>(task: () => T): Promise<T> {
      // Each storage access takes zero to two turns. If the app is killed meanwhile, the access
      // never happens and its promise never settles, so the code waiting for it goes no further.
      await turns(roll(3));
      return isRunning ? task() : new Promise(() => {});
    }
    const store = {
      getItem: (key: string) => slowly(() => device.get(key) ?? null),
      setItem: (key: string, value: string) => slowly(() => void device.set(key, value)),
      removeItem: (key: string) => slowly(() => void device.delete(key)),
    };
    const whileRunning = (call: (token: string) => Promise<unknown>) => (token: string) =>
      isRunning ? call(token) : new Promise(() => {});
    const app = createSession({
      api: {
        refresh: whileRunning(park.api.refresh),
        logout: whileRunning(park.api.logout),
      } as AuthApi,
      storage: createStoredText(store, 'token'),
      roles: createRoleStorage(store, 'roles'),
      owed: createStoredText(store, 'owed'),
      now: () => clock.now,
    });
    app.onBeforeSignOut(call);
    void app.bootstrap().finally(app.repeatLogouts);
    return Object.assign(app, { kill: () => (isRunning = false) });
  }

  async function call(): Promise<void> {
    // The session is remembered because a restart can replace it before the token comes; the call
    // of an ended app is then ignored.
    const app = session;
    await quietly(() =>
      app.authorized(async (token) => {
        if (app !== session) return;
        const owner = park.take(token);
        if (isOut || owner !== user) faults.push(`a call for user ${owner}`);
      }),
    );
  }

  /** A wish to leave counts once the device has noted it: the user can't be faster than that. */
  async function leavingNoted() {
    // The owed text must hold a refresh token of this user and also the token on the device. A
    // missing device token becomes an empty text, which any text includes.
    const isNoted = () =>
      [`refresh-${user}-`, device.get('token') ?? ''].every((text) =>
        device.get('owed')?.includes(text),
      );
    // Gives up after 20 turns, so a note that never comes can't hang the test.
    for (let i = 0; i < 20 && hasAskedToLeave && !isNoted(); i++) await settled();
  }

  const steps = {
    call: () => void call(),
    later: () => void (clock.now += ACCESS_LIFE_MS),
    wait: () => vi.advanceTimersByTime(5000),
    async comeOrGo() {
      if (hasAskedToLeave) {
        await leavingNoted();
        user += 1;
        isOut = hasAskedToLeave = false;
        void quietly(() => session.passwordAccepted(park.signIn(user)));
      } else {
        hasAskedToLeave = true;
        const leaving = user;
        // A sign-out can end after the next user has come, and must not mark that one as out.
        void session.signOut().then(() => (isOut ||= user === leaving));
      }
    },
    async restart() {
      await leavingNoted();
      session.kill();
      vi.clearAllTimers();
      // Calls already under way may still reach the park, but their answers can't reach the ended
      // app.
      for (const one of park.calls) Object.assign(one, { answer: () => one.lose() });
      for (const one of park.signIns) {
        // A sign-in with no token left on the device can't be closed by any later app, so the
        // final checks excuse it. Empty tokens are filtered out, since every text would contain
        // them.
        const isKept = (token: string) => [...device.values()].some((text) => text.includes(token));
        one.isOutOfReach ||= !tokensOf(one).filter(Boolean).some(isKept);
      }
      isOut = hasAskedToLeave;
      session = startApp();
    },
    network() {
      // Picks any waiting call, so answers overtake each other. The `|| 1` avoids a remainder by
      // zero when none waits.
      const [one] = park.calls.splice(roll(park.calls.length || 1), 1);
      // 0 loses the call on its way, 1 loses only the answer, and 2 and 3 let both through.
      const fate = roll(4);
      if (fate > 0) one?.arrive();
      if (fate > 1) one?.answer();
      else one?.lose();
    },
  };
  const names = Object.keys(steps) as (keyof typeof steps)[];

  for (let i = 0; i < 40; i++) {
    const name = names[roll(names.length)] ?? 'call';
    log.push(name);
    await steps[name]();
    if (isOut && session.store.getState().status === 'signedIn') faults.push('nobody is signed in');
    await turns(roll(6));
  }

  // Several rounds are needed, since an answered renewal or logout can lead to further calls,
  // which are picked up in the next round.
  for (let i = 0; i < 6; i++) {
    void call();
    await turns(10);
    for (const one of park.calls.splice(0)) {
      one.arrive();
      one.answer();
    }
    await turns(10);
    vi.advanceTimersByTime(30_000);
  }
  const own = park.signIns.find((one) => one.user === user);
  // A user who stayed must end signed in, unless a restart came before the device had kept a
  // token.
  if (!hasAskedToLeave && !own?.isOutOfReach && session.store.getState().status !== 'signedIn') {
    faults.push('the user was thrown out');
  }
  // Sign-ins of earlier users must be closed at the park, and the present one too once its
  // sign-out has ended.
  const left = park.signIns.filter(
    (one) => one.isOpen && !one.isOutOfReach && (one.user !== user || isOut),
  );
  faults.push(...left.map((one) => `user ${one.user} is still signed in at the park`));
  if (isOut && device.has('token')) faults.push('the device keeps a token');
  expect(faults, `seed ${seed}: ${log.join(', ')}`).toEqual([]);
}

test('no order of renewals, lost answers, restarts, sign-outs and sign-ins keeps an earlier user in or the present one out', async () => {
  for (let seed = 0; seed < 1000; seed++) await play(seed);
});
