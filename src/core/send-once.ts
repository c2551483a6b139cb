import { useState } from 'react';
import { isUnanswered } from './http/api-error';
import { quietly } from './quietly';
import { recordOf } from './records';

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
  /** Whether a new record can be that of what is sent. */
  isSent: (item: Item) => boolean;
  send: () => Promise<Reply>;
}

export type SendOnce = ReturnType<typeof createSendOnce>;

/**
 * For creations that would hurt twice. The park may have done what no answer tells of: its record is
 * looked for before the user learns of a failure, and before the next try.
 */
export function createSendOnce() {
  /** What was listed before a creation whose answer never came. */
  let lost: { about?: string; before: Set<string> } | null = null;
  /** Raised by `forget`. */
  let generation = 0;

  async function send<Item extends Listed, Reply>(creation: Creation<Item, Reply>) {
    const { about, listed, load, isSent } = creation;
    const startedIn = generation;
    const earlier = lost?.about === about ? lost : null;
    const before = earlier?.before ?? new Set((listed ?? (await load())).map(({ id }) => id));

    const findSent = async () =>
      (await load()).find((item) => !before.has(item.id) && isSent(item));

    function settle<Found>(found: Found): Found {
      if (generation === startedIn) lost = null;
      return found;
    }

    const sentEarlier = earlier && (await findSent());
    if (sentEarlier) return settle(sentEarlier);
    try {
      return settle(await creation.send());
    } catch (error) {
      if (generation !== startedIn || !isUnanswered(error)) throw error;
      lost = { about, before };
      const sent = await quietly(findSent);
      if (!sent) throw error;
      return settle(sent);
    }
  }

  return {
    send,

    /** A form that is opened anew means none of the records that are listed by then. */
    begin(listed: readonly Listed[]) {
      for (const { id } of listed) lost?.before.add(id);
    },

    forget() {
      generation += 1;
      lost = null;
    },
  };
}

/** One for each form. */
export const useSendOnce = () => useState(createSendOnce)[0];

/** Whether a record has all these fields; the park writes null for what was left out. */
export const hasFields =
  <Fields extends object>(fields: Fields) =>
  (record: { [Name in keyof Fields]?: unknown }) =>
    Object.entries(fields).every(
      ([name, value]) => (recordOf(record)[name] ?? null) === (value ?? null),
    );
