import type { BlacklistEntry } from '@tavo/contract/schemas/blacklist';
import { formatRussianMobile } from '@tavo/domain/phones';
import { Refusal } from '../server/refusal';

/** The numbers that may neither sign in nor register. */
export function createBlacklist() {
  const entries = new Map<string, BlacklistEntry>();

  return {
    entries,
    /** The number that a person on the list is told to call. */
    contact: null as string | null,

    refuse(phone: string) {
      if (!entries.has(phone)) return;
      const message =
        this.contact === null
          ? undefined
          : `Вы в чёрном списке, обратитесь за разъяснением в парк: ${formatRussianMobile(this.contact)}`;
      throw new Refusal(403, 'blacklisted', { message });
    },
  };
}

export type Blacklist = ReturnType<typeof createBlacklist>;
