import { act, renderHook } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { createThreads } from './threads-store';
import { useThread } from './use-conversation';

/** The focus effects that screens have asked for; a test runs them when it likes. */
const focusEffects = vi.hoisted(() => [] as (() => () => void)[]);
vi.mock('expo-router', () => ({ useFocusEffect: focusEffects.push.bind(focusEffects) }));

it('a screen shows only its own thread, at once when that is held, and closes no other', async () => {
  const threads = createThreads({
    page: async (_token, id) => ({ items: [{ id, createdAt: 1 }], nextCursor: null, peer: id }),
    send: async (_token, id) => ({ id, createdAt: 2 }),
    markRead: async () => null,
    peerOf: (page) => page.peer,
    authorized: (call) => call('token'),
  });
  const show = (id: string) => renderHook(() => useThread(threads, id)).result;
  const focusLast = () => act(async () => focusEffects.at(-1)!());

  show('A');
  const blurFirst = await focusLast();

  const second = show('B');
  expect(second.current).toMatchObject({ messages: [], peer: null, view: { status: 'idle' } });
  const blurSecond = await focusLast();
  blurFirst();
  expect(threads.openId()).toBe('B');

  blurSecond();
  expect(threads.openId()).toBeNull();
  expect(show('B').current).toMatchObject({ messages: [{ id: 'B' }], peer: 'B' });
});
