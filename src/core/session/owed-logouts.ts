import { HOUR_MS } from '@tavo/domain/park-time';
import { createFreshLoad } from '../fresh-load';
import { isNetworkError, isUnauthorized } from '../http/api-error';
import { quietly } from '../quietly';
import { createSerialQueue } from '../serial-queue';
import type { AuthApi } from './auth-api';
import type { StoredItem } from './session-storage';

export type OwedLogouts = ReturnType<typeof createOwedLogouts>;

/** The longest pause while no answer comes at all: pushes reach the phone until the park has heard. */
const SILENCE_PAUSE_MS = 30_000;

/**
 * Refresh tokens of sign-ins that have ended here, but not yet at the park as far as we know. The
 * device keeps them for one thing: to tell the park until it has answered.
 */
export function createOwedLogouts(
  api: Pick<AuthApi, 'logout'>,
  storage: StoredItem<string> | undefined,
  /** A sign-out under way still needs its token. */
  isSigningOut: () => boolean,
) {
  const steps = createSerialQueue();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let pause = 0;

  /** Null until the first change. The device may refuse to write it. */
  let changed: string[] | null = null;

  const load = async () => changed ?? parseTokens(await quietly(() => storage?.load() ?? null));

  /** `next` takes the place of `former`; null stands for none. */
  const replace = (former: string | null, next: string | null): Promise<void> =>
    steps.run(async () => {
      const others = (await load()).filter((token) => token !== former && token !== next);
      const tokens = next === null ? others : [...others, next];
      changed = tokens;
      await quietly(() =>
        tokens.length > 0 ? storage?.save(JSON.stringify(tokens)) : storage?.clear(),
      );
    });

  /**
   * Tells the park; gives the failure if it hasn't taken it. A token that it has replaced does no
   * harm: whoever takes it for a stolen one ends that sign-in, too.
   */
  async function settle(token: string): Promise<unknown> {
    try {
      await api.logout(token);
    } catch (error) {
      if (!isUnauthorized(error)) return error;
    }
    await replace(token, null);
    return null;
  }

  const rounds = createFreshLoad({
    async fetch() {
      const tokens = await steps.run(load);
      const failures = await Promise.all(isSigningOut() ? [] : tokens.map(settle));
      return failures.filter((failure) => failure !== null);
    },
    take(failures) {
      if (failures.length > 0)
        repeatLater(failures.some(isNetworkError) ? SILENCE_PAUSE_MS : HOUR_MS);
    },
    fail() {},
  });

  /** The pauses grow to an hour where the park refuses: it may never take one. */
  function repeatLater(longest: number) {
    clearTimeout(timer);
    pause = Math.min(Math.max(3 * pause, 1000), longest);
    timer = setTimeout(rounds.refresh, pause);
  }

  return {
    replace,
    settle,
    /** For a sign-out that has just ended. */
    beginRepeating() {
      pause = 0;
      repeatLater(HOUR_MS);
    },

    /** The park may be there again. */
    repeat() {
      clearTimeout(timer);
      void rounds.refresh();
    },

    includes: async (token: string) => (await steps.run(load)).includes(token),
  };
}

function parseTokens(text: string | null): string[] {
  try {
    const tokens: unknown = JSON.parse(text ?? '[]');
    return Array.isArray(tokens) ? tokens.filter((token) => typeof token === 'string') : [];
  } catch {
    return [];
  }
}
