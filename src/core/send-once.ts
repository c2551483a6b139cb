import { useState } from 'react';
import { ApiError, isUnanswered } from './http/api-error';
import { quietly } from './quietly';
import { recordOf } from './records';

/** The code of our own failure when the park has what was sent before the user corrected it. */
export const EARLIER_ARRIVED = 'earlier_arrived';

interface Listed {
  id: string;
}

interface Creation<Item extends Listed, Reply> {
  /** Whose record it becomes, where one form serves several. */
  about?: string;
  /** What was listed before; null when the caller doesn't know. */
  listed: readonly Item[] | null;
  /** The list as the park has it now; its newest records are enough. */
  load: () => Promise<readonly Item[]>;
  /** Whether a new record is that of what is sent: it has all of it. */
  isSent: (item: Item, all: readonly Item[]) => boolean;
  /**
   * Whether a new record can only be an earlier try, which the user has corrected since. The new one
   * isn't sent beside it then, but fails with `EARLIER_ARRIVED`.
   */
  isEarlierTry?: (item: Item) => boolean;
  send: () => Promise<Reply>;
}

export type SendOnce = ReturnType<typeof createSendOnce>;

/**
 * For creations that would hurt twice. The park may have done what no answer tells of: its record is
 * looked for before the user learns of a failure, and before the next try.
 */
export function createSendOnce() {
  /** A creation whose answer never came. */
  let lost: { about?: string; before: Set<string> } | null = null;
  /** Counts as listed: the reload of the caller's list can have failed. */
  const made = new Set<unknown>();
  /** Raised by `forget`. */
  let generation = 0;

  async function send<Item extends Listed, Reply>(creation: Creation<Item, Reply>) {
    const { about, listed, load, isSent, isEarlierTry } = creation;
    const startedIn = generation;
    const earlier = lost?.about === about ? lost : null;
    const before = new Set(earlier?.before ?? (listed ?? (await load())).map(({ id }) => id));
    const loadNew = async () => (await load()).filter(({ id }) => !before.has(id) && !made.has(id));
    const findSent = (items: readonly Item[]) => items.find((item) => isSent(item, items));

    function settle<Found>(found: Found): Found {
      if (generation === startedIn) {
        lost = null;
        made.add(recordOf(found).id);
      }
      return found;
    }

    if (earlier) {
      const since = await loadNew();
      const sent = findSent(since);
      if (sent) return settle(sent);
      const corrected = isEarlierTry && since.find(isEarlierTry);
      if (corrected) {
        settle(corrected);
        throw new ApiError(409, EARLIER_ARRIVED);
      }
    }
    try {
      return settle(await creation.send());
    } catch (error) {
      if (generation !== startedIn || !isUnanswered(error)) throw error;
      lost = { about, before };
      const sent = await quietly(async () => findSent(await loadNew()));
      if (!sent) throw error;
      return settle(sent);
    }
  }

  return {
    send,

    /**
     * A form that is opened anew means none of the records that are listed by then. What it has sent
     * itself before that list came is still looked for.
     */
    async begin(listed: readonly Listed[] | Promise<readonly Listed[]>) {
      const earlier = lost;
      for (const { id } of await listed) earlier?.before.add(id);
    },

    /** An earlier run of the app has sent the form beside these records, and may have got no answer. */
    resume(listed: readonly string[]) {
      lost = { before: new Set(listed) };
    },

    forget() {
      generation += 1;
      lost = null;
      made.clear();
    },
  };
}

/** One for each form. */
export const useSendOnce = () => useState(createSendOnce)[0];

/**
 * Whether a record has all these fields as the park keeps them: texts trimmed, lists in any order,
 * and null for what was left out.
 */
export const hasFields = (fields: object) => (record: object) =>
  Object.entries(fields).every(([name, value]) => isKept(value, recordOf(record)[name]));

function isKept(sent: unknown, kept: unknown): boolean {
  if (typeof sent === 'string') return sent.trim() === (kept ?? '');
  if (Array.isArray(sent)) {
    if (!Array.isArray(kept) || kept.length !== sent.length) return sent.length === 0 && !kept;
    return sent.every((one) => kept.some((other) => isKept(one, other)));
  }
  if (typeof sent === 'object' && sent !== null) return hasFields(sent)(recordOf(kept));
  return (sent ?? null) === (kept ?? null);
}
