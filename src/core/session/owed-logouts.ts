import { HOUR_MS } from '@tavo/domain/park-time';
import { createFreshLoad } from '../fresh-load';
import { isUnauthorized } from '../http/api-error';
import { quietly } from '../quietly';
import { createSerialQueue } from '../serial-queue';
import type { AuthApi } from './auth-api';
import type { StoredItem } from './session-storage';

export type OwedLogouts = ReturnType<typeof createOwedLogouts>;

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
  let retries = 0;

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
   * Tells the park; whether it has answered. A token that it has replaced does no harm: whoever
   * takes it for a stolen one ends that sign-in, too.
   */
  async function settle(token: string): Promise<boolean> {
    try {
      await api.logout(token);
    } catch (error) {
      if (!isUnauthorized(error)) return false;
    }
    await replace(token, null);
    return true;
  }

  const rounds = createFreshLoad({
    async fetch() {
      const tokens = await steps.run(load);
      const answers = await Promise.all(isSigningOut() ? [] : tokens.map(settle));
      return !answers.includes(false);
    },
    take(isDone) {
      if (!isDone) repeatLater();
    },
    fail() {},
  });

  /** The pauses grow to an hour: nobody waits for it, and the park may never take one. */
  function repeatLater() {
    clearTimeout(timer);
    timer = setTimeout(rounds.refresh, Math.min(1000 * 3 ** retries++, HOUR_MS));
  }

  return {
    replace,
    settle,
    /** For a sign-out that has just ended. */
    beginRepeating() {
      retries = 0;
      repeatLater();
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
