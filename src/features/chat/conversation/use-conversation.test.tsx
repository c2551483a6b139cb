/*
 * Checks that a thread's screen shows and closes only its own thread, and that a chat counts as
 * open only while the app is in front. Focus is simulated: the router's hook is replaced by one
 * that collects effects, and the tests run an effect to focus a screen and its cleanup to blur it.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import type { Dated } from './message-rules';
import { createThreads } from './threads-store';
import { useThread } from './use-conversation';

/** The focus effects that screens have asked for; a test runs them when it likes. */
const focusEffects = vi.hoisted(() => [] as (() => (() => void) | undefined)[]);
// The mock is lifted above the imports, which is why the array is made with `vi.hoisted`. Each
// render adds its effect, so the last entry belongs to the latest render.
vi.mock('expo-router', () => ({
  useFocusEffect: focusEffects.push.bind(focusEffects),
  useNavigation: () => null,
}));

/**
 * Resolves to the effect's cleanup, or to undefined when the effect opened nothing.
 */
const focusLast = () => act(async () => focusEffects.at(-1)!());

function openThreads() {
  return createThreads({
    // The message and the peer both carry the thread's id, so content from the wrong thread would
    // show.
    page: async (_token, id) => ({ items: [{ id, createdAt: 1 }], nextCursor: null, peer: id }),
    send: async (_token, id): Promise<Dated> => Promise.reject(new Error(id)),
    markRead: async () => null,
    peerOf: (page) => page.peer,
    authorized: (call) => call('token'),
  });
}

/** The visitor turns to another app, or comes back. */
const turnTo = (state: 'hidden' | 'visible') =>
  act(async () => {
    vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(state);
    document.dispatchEvent(new Event('visibilitychange'));
  });

it('a screen shows only its own thread, at once when that is held, and closes no other', async () => {
  const threads = openThreads();
  const show = (id: string) => renderHook(() => useThread(threads, id)).result;

  show('A');
  const blurFirst = await focusLast();

  const second = show('B');
  // B is drawn but not yet focused, so A is still the held thread and none of its messages may
  // appear here.
  expect(second.current).toMatchObject({ messages: [], peer: null, view: { status: 'idle' } });
  const blurSecond = await focusLast();
  // A loses the focus after B has gained it. Its cleanup must not close the conversation that both
  // share.
  blurFirst?.();
  expect(threads.openId()).toBe('B');

  blurSecond?.();
  expect(threads.openId()).toBeNull();
  // No focus effect runs for this screen: the messages come from the thread that stayed held after
  // closing.
  expect(show('B').current).toMatchObject({ messages: [{ id: 'B' }], peer: 'B' });
});

it('nobody reads a chat while another app lies over it', async () => {
  const threads = openThreads();
  renderHook(() => useThread(threads, 'A'));
  const blur = await focusLast();
  await turnTo('hidden');
  blur?.();
  // Focus alone must not open the chat: the latest effect was made while the app was hidden.
  await focusLast();
  expect(threads.openId()).toBeNull();
  await turnTo('visible');
  await focusLast();
  expect(threads.openId()).toBe('A');
});
