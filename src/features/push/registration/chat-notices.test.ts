/*
 * Runs the clean-up of chat notifications against a made-up phone: a map for the tray, a list for
 * the managed notices, and a server that calls every chat read unless a test says otherwise.
 * Timers are fake, so the wait after a burst of calls can be stepped through to the millisecond.
 */
import type { PushChatDismissalRequest } from '@tavo/contract/schemas/push';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { createTestSession, pairOf } from '@/core/session/session-testing';
import { createChatNotices } from './chat-notices';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * Has a letter in it, so that upper and lower case differ: `pid(1)` ends in 000000000001.
 */
const pid = (n: number) => `0000000a-0000-0000-0000-${String(n).padStart(12, '0')}`;
const chat = (id: string) => ({ route: 'chat', pid: id });

/** The server calls every chat read. */
async function phoneShowing(notices: object[], managed: object[] = []) {
  // A notice's identifier is its place in the list, so the first one is `0`.
  const tray = new Map(notices.map((data, index) => [String(index), data]));
  const { session, signIn } = createTestSession();
  await signIn(pairOf('rider', Infinity));
  const ask = vi.fn(async (_: string, { ids }: PushChatDismissalRequest) => ({ ids }));
  const dismissManaged = vi.fn(async () => {});
  const { reconcileChatNotices } = createChatNotices({
    api: { chatDismissals: ask },
    session,
    tray: {
      presented: async () => [...tray].map(([identifier, data]) => ({ identifier, data })),
      dismiss: async (identifier) => void tray.delete(identifier),
    },
    rustore: {
      listManagedChatNotices: async () => managed,
      dismissManagedChatNotice: dismissManaged,
    },
  });
  const asked = () => ask.mock.calls.map(([, body]) => body);
  return { reconcileChatNotices, tray, session, ask, asked, dismissManaged };
}

it('asks once for a burst, about chats only, and clears both kinds of notice', async () => {
  const others = [{ route: 'wallet', pid: pid(2) }, chat('no id')];
  // The second is the first chat again in capitals: the two must be asked about as one and both be
  // cleared. The wallet notice and the chat without a usable id must stay.
  const shown = [chat(pid(1)), chat(pid(1).toUpperCase()), ...others];
  const phone = await phoneShowing(shown, [chat(pid(3).toUpperCase())]);
  phone.reconcileChatNotices('/support/messages');
  // One millisecond short of the 180 of the wait, so the second call replaces the first and only
  // `/me/chat` is sent.
  await vi.advanceTimersByTimeAsync(179);
  phone.reconcileChatNotices('/me/chat');
  await vi.runAllTimersAsync();
  expect(phone.asked()).toEqual([{ ids: [pid(1), pid(3)], openedChat: '/me/chat' }]);
  expect([...phone.tray.values()]).toEqual(others);
  // Asked about in lower case, yet dismissed by the id as the notice itself spells it.
  expect(phone.dismissManaged).toHaveBeenCalledExactlyOnceWith(pid(3).toUpperCase());
});

it('leaves a newer message that took the place of the one asked about', async () => {
  const phone = await phoneShowing([chat(pid(1))]);
  phone.ask.mockImplementationOnce(async () => {
    // The tray changes while the server is being asked: identifier `0` now holds another message.
    // It stays although the answer names its id too, since only `pid(1)` was asked about.
    phone.tray.set('0', chat(pid(2)));
    return { ids: [pid(1), pid(2)] };
  });
  phone.reconcileChatNotices();
  await vi.runAllTimersAsync();
  expect(phone.tray.size).toBe(1);
});

it('asks by the hundred, and stops when the sign-in ends', async () => {
  const phone = await phoneShowing(Array.from({ length: 250 }, (_, n) => chat(pid(n))));
  phone.ask.mockImplementation(async (_, { ids }) => {
    // `pid(100)` is in the second hundred, so the sign-in ends during that request. The first
    // hundred are gone, the second are left alone and the last 50 are never asked about: 250 less
    // 100 is 150.
    if (ids.includes(pid(100))) void phone.session.signOut();
    return { ids };
  });
  phone.reconcileChatNotices();
  await vi.runAllTimersAsync();
  expect(phone.asked().map(({ ids }) => ids.length)).toEqual([100, 100]);
  expect(phone.tray.size).toBe(150);
});
