/*
 * Runs several devices against one simulated server, on fake time, to check that live events bring
 * every message and read mark to each device. A device sends through its conversation, the server
 * stores the message in `all` and tells every device, and each then loads again. A device that
 * shows another side's message reports it read a little later, which sets `readAt` and causes
 * another round of events. Delays come from `roll`: constant where loads are counted, seeded where
 * the order of answers is shuffled.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { createConversation } from './conversation-store';
import { mergeNewestFirst } from './message-rules';

interface Message {
  id: string;
  createdAt: number;
  side: string;
  text: string;
  readAt: number | null;
}

// Faking the timers fakes `Date` too, so advancing the clock also moves `createdAt` and `readAt`.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** The same numbers at every run. */
function dice(seed: number) {
  // The seed must not be 0, or the state stays 0. Seed 1 gives the state 48271 first, so `roll(3)`
  // is 1. The products stay far below the largest exact integer.
  let state = seed;
  return (below: number) => {
    state = (state * 48271) % 2147483647;
    return state % below;
  };
}

const after = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/** A chat in the park, with a device for each name; the name's first letter is its side. */
function openPark(names: readonly string[], roll: (below: number) => number) {
  const all: Message[] = [];
  const loads = new Map(names.map((name) => [name, 0]));

  /** Every answer and every event takes its time, and an event may tell of several changes. */
  const due = new Set<string>();
  // A device has at most one event on its way, and changes made meanwhile share it. The name
  // leaves `due` before `hear` runs, so a later change gets an event of its own.
  function tellAll() {
    for (const { name, chat } of devices) {
      if (due.has(name)) continue;
      due.add(name);
      setTimeout(() => {
        due.delete(name);
        chat.hear();
      }, roll(300));
    }
  }

  async function call<T>(work: () => T): Promise<T> {
    await after(roll(200));
    // The work happens between the two waits, and its result is copied at that moment. Without the
    // copy, a later change of `readAt` would show in an answer already on its way.
    const answer = structuredClone(work());
    await after(roll(200));
    return answer;
  }

  const devices = names.map((name) => {
    const side = name.charAt(0);
    const told = new Set<string>();
    const write = (text: string) => {
      // Keeps the times strictly rising even within one millisecond: after a message at 1000,
      // another at 1000 gets 1001. The id is made from the time, so it is unique too.
      const createdAt = Math.max(Date.now(), (all.at(-1)?.createdAt ?? 0) + 1);
      const message = { id: `${createdAt}`, createdAt, side, text, readAt: null };
      all.push(message);
      tellAll();
      return message;
    };
    const chat = createConversation<Message>({
      page: () => {
        // Counted when the load is asked for, not when it is answered.
        loads.set(name, loads.get(name)! + 1);
        return call(() => ({ items: mergeNewestFirst(all, []), nextCursor: null }));
      },
      send: (text) => call(() => write(text)),
      markRead: () => call(() => null),
      authorized: (request) => request('token'),
    });
    const read = (ids: string[]) =>
      call(() => {
        // Devices of one side may report the same message. Only the first report changes it, and a
        // report that changes nothing sends no event.
        const unread = all.filter((one) => ids.includes(one.id) && one.readAt === null);
        for (const message of unread) message.readAt = Date.now();
        if (unread.length > 0) tellAll();
      });
    chat.store.subscribe(() => {
      setTimeout(() => {
        // Looks at the list as it is after the pause, not as it was at the change. Ids go into
        // `told` before the call, so overlapping checks do not report one twice.
        const seen = chat.store
          .getState()
          .items.filter((one) => one.side !== side && !told.has(one.id));
        for (const { id } of seen) told.add(id);
        if (seen.length > 0) void read(seen.map(({ id }) => id));
      }, 350);
    });
    void chat.open();
    /** What this device draws: the ticks stand at its own side's messages. */
    const drawn = (items: readonly Message[]) =>
      items.map((one) => `${one.text} ${one.side === side && one.readAt !== null ? 'read' : ''}`);
    return { name, chat, drawn };
  });
  return { all, devices, loads };
}

it('a message and its ticks are two loads for whoever writes and whoever reads', async () => {
  const { devices, loads } = openPark(['rider', 'manager'], () => 50);
  await vi.advanceTimersByTimeAsync(5000);
  for (const { name, chat } of devices) {
    // Clears the loads of the opening, or of the round before, so that only this message is
    // counted.
    for (const one of loads.keys()) loads.set(one, 0);
    void chat.send(`from ${name}`);
    await vi.advanceTimersByTimeAsync(5000);
    expect(Object.fromEntries(loads)).toEqual({ rider: 2, manager: 2 });
  }
});

it('no message or tick is lost, whoever writes and reads at the same time', async () => {
  for (let seed = 1; seed <= 60; seed++) {
    const roll = dice(seed);
    // The two names with an "m" are one side: neither marks the other's messages as read.
    const { all, devices } = openPark(['rider', 'manager', 'm-colleague'], roll);
    for (let turn = 0; turn < 12; turn++) {
      void devices[roll(3)]!.chat.send(`${turn}`);
      // Mostly short pauses let sends, loads and reads overlap; every third turn may wait longer,
      // so some of them can finish.
      await vi.advanceTimersByTimeAsync(roll(turn % 3 === 0 ? 2500 : 400));
    }
    await vi.advanceTimersByTimeAsync(5000);
    for (const { name, chat, drawn } of devices) {
      const shown = drawn(chat.store.getState().items);
      // The seed and the name are compared as well, so that a failure tells which run and device
      // to repeat.
      expect([seed, name, shown]).toEqual([seed, name, drawn(mergeNewestFirst(all, []))]);
    }
  }
});
