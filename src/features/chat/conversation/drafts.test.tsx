/*
 * Runs the draft store against a test session that stands in for the real one. Each test signs in,
 * types a draft, sends it through a `send` it controls, and reads back what a freshly mounted hook
 * shows. The store is a module-level one shared by the tests, so a draft leaves it only by a
 * successful send, an arrival or a change of sign-in.
 */
import { act, cleanup, renderHook } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { type createTestSession, pairOf, settled } from '@/core/session/session-testing';
import { textArrival } from './arrival';
import type { ChatBubble, ChatItem } from './chat-items';
import { sendDraft, typeDraft, useDraftOf } from './drafts';

/**
 * Hoisted because the mock factory runs before this module's own constants exist. The factory
 * fills this same object, so the tests and the draft store act on one session.
 */
const device = vi.hoisted(() => ({}) as ReturnType<typeof createTestSession>);

vi.mock('@/core/session/session', async () => {
  const { createTestSession: create } = await import('@/core/session/session-testing');
  return Object.assign(device, create());
});

afterEach(cleanup);

const NEVER = () => false;
const NONE: ChatItem[] = [];

/**
 * `renderHook` flushes the layout effect, so a failed draft whose text has arrived in `items`
 * already reads as empty here.
 */
const shownIn = (chatBase: string, items = NONE) =>
  renderHook(() => useDraftOf(chatBase, items)).result.current.text;

const signIn = (name: string) => act(() => device.signIn(pairOf(name, Infinity)));

it('a draft belongs to one chat of one person, in whatever role, until the sign-out', async () => {
  await signIn('manager');
  typeDraft('/chats/1', 'Ждём вас');
  device.session.setRoles('rider', 'manager', 'manager');
  expect([shownIn('/chats/1'), shownIn('/chats/2')]).toEqual(['Ждём вас', '']);

  // Not awaited yet: the draft has to vanish at once, before the server answers the logout.
  const signOut = device.session.signOut();
  expect(shownIn('/chats/1')).toBe('');
  // The chat is still on screen while the park is told.
  typeDraft('/chats/1', 'Жд');
  await settled();
  await device.server.answer('logout');
  await signOut;
  await signIn('another');
  expect(shownIn('/chats/1')).toBe('');
});

it('what is being sent stays as it is, and leaves nothing but a failure', async () => {
  await signIn('rider');
  // Each call of `send` puts its own settling function here, so `answer()` settles the latest
  // call.
  let answer = (_failure?: Error) => {};
  const send = vi.fn(
    (_text: string) =>
      new Promise<void>(
        (resolve, reject) => (answer = (failure) => (failure ? reject(failure) : resolve())),
      ),
  );
  typeDraft('/chat', 'Еду ');

  // `sendDraft` marks the draft as sending before its first await, so the typing and the second
  // send below are both refused.
  const refused = sendDraft('/chat', NEVER, send);
  typeDraft('/chat', 'Еду!');
  expect(await sendDraft('/chat', NEVER, send)).toBe(false);
  answer(new Error('refused'));
  expect([await refused, shownIn('/chat')]).toEqual([false, 'Еду ']);

  const sent = sendDraft('/chat', NEVER, send);
  answer();
  expect([await sent, shownIn('/chat'), send.mock.calls]).toEqual([true, '', [['Еду'], ['Еду']]]);

  typeDraft('/chat', 'Мой');
  // The next person types the very same text, so only the draft object's identity, not its text,
  // can keep the late success from clearing it.
  const late = sendDraft('/chat', NEVER, send);
  await signIn('another');
  typeDraft('/chat', 'Мой');
  answer();
  await late;
  expect(shownIn('/chat')).toBe('Мой');
});

// The limit applies after trimming: 2000 letters with a space and a newline around them still go,
// 2001 don't.
it.each([
  ['  ', 0],
  ['я'.repeat(2001), 0],
  [` ${'я'.repeat(2000)}\n`, 1],
])('sends no text that is empty or too long: %#', async (text, times) => {
  await signIn('rider');
  const send = vi.fn(async () => {});
  typeDraft('/chat', text);
  await sendDraft('/chat', NEVER, send);
  expect(send).toHaveBeenCalledTimes(times);
});

// A wait of 61 seconds is rounded up to 2 minutes, and a missing one reads as 1.
it.each([
  [new ApiError(429, 'rate_limited', 61), 'Слишком часто. Попробуйте через 2 мин'],
  [new ApiError(429, 'rate_limited'), 'Слишком часто. Попробуйте через 1 мин'],
  [new ApiError(403, 'forbidden'), 'Сообщение не отправилось'],
])('tells why it failed, until something else is typed: %s', async (error, text) => {
  await signIn('rider');
  typeDraft('/chat', 'Да');
  await sendDraft('/chat', NEVER, () => Promise.reject(error));
  const { result } = renderHook(() => useDraftOf('/chat', NONE));
  expect(result.current).toMatchObject({ text: 'Да', failure: { text } });
  act(() => typeDraft('/chat', 'Да!'));
  expect(result.current).toMatchObject({ text: 'Да!', failure: null });
});

const messageOf = (id: string, createdAt: number, more: Partial<ChatBubble> = {}): ChatItem => {
  const bubble = { id, createdAt, text: 'Да', time: '', mine: true, author: null, canEdit: true };
  return { kind: 'message', key: id, bubble: { ...bubble, ...more } };
};
it('a text that was pressed twice goes once the chat shows the first', async () => {
  await signIn('rider');
  typeDraft('/chat', 'Да');
  const cutOff = () => Promise.reject(new ApiError(0, 'network'));
  // The second failure keeps this first check instead of `NEVER`, since the first attempt may be
  // the one that got through.
  await sendDraft('/chat', (items) => items.length > 0, cutOff);
  await sendDraft('/chat', NEVER, cutOff);
  expect(shownIn('/chat')).toBe('Да');
  expect(shownIn('/chat', [BEFORE])).toBe('');
});

const NOW = Date.now();
const MINUTE = 60_000;
/**
 * Has the same text as the draft, yet was there before the send, so it must not count as its
 * arrival.
 */
const BEFORE = messageOf('before', NOW - 2 * MINUTE);

it.each<[string, ChatItem, string]>([
  ['shows it', messageOf('new', NOW), ''],
  ['shows another', messageOf('new', NOW, { text: 'Нет' }), 'Да'],
  ["shows a colleague's", messageOf('new', NOW, { canEdit: false }), 'Да'],
  ['goes back to an earlier one', messageOf('old', NOW - 3 * MINUTE), 'Да'],
  ['catches up with one sent before, from another device', messageOf('late', NOW - MINUTE), 'Да'],
])('a text whose answer was lost, once the chat %s', async (_what, item, left) => {
  await signIn('rider');
  typeDraft('/chat', ' Да');
  // Taken before the send, as the check needs to know what the chat showed by then.
  const hasArrived = textArrival([BEFORE], ' Да');
  await sendDraft('/chat', hasArrived, () => Promise.reject(new ApiError(0, 'network')));
  expect(shownIn('/chat', [BEFORE]).trim()).toBe('Да');
  expect(shownIn('/chat', [item, BEFORE]).trim()).toBe(left);
});
