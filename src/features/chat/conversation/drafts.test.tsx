import { act, renderHook } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { type createTestSession, pairOf, settled } from '@/core/session/session-testing';
import { sendDraft, typeDraft, useDraftOf } from './drafts';

const device = vi.hoisted(() => ({}) as ReturnType<typeof createTestSession>);

vi.mock('@/core/session/session', async () => {
  const { createTestSession: create } = await import('@/core/session/session-testing');
  return Object.assign(device, create());
});

const shownIn = (chatBase: string) => renderHook(() => useDraftOf(chatBase)).result.current.text;

const signIn = (name: string) => act(() => device.signIn(pairOf(name, Infinity)));

it('a draft belongs to one chat of one person, in whatever role, until the sign-out', async () => {
  await signIn('manager');
  typeDraft('/chats/1', 'Ждём вас');
  device.session.setRoles('rider', 'manager', 'manager');
  expect([shownIn('/chats/1'), shownIn('/chats/2')]).toEqual(['Ждём вас', '']);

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
  let answer = (_isSent: boolean) => {};
  const send = vi.fn(() => new Promise<boolean>((resolve) => (answer = resolve)));
  typeDraft('/chat', 'Еду');

  const refused = sendDraft('/chat', send);
  typeDraft('/chat', 'Еду!');
  expect(await sendDraft('/chat', send)).toBe(false);
  answer(false);
  expect([await refused, shownIn('/chat')]).toEqual([false, 'Еду']);

  const sent = sendDraft('/chat', send);
  answer(true);
  expect([await sent, shownIn('/chat'), send.mock.calls]).toEqual([true, '', [['Еду'], ['Еду']]]);

  typeDraft('/chat', 'Мой');
  const late = sendDraft('/chat', send);
  await signIn('another');
  typeDraft('/chat', 'Мой');
  answer(true);
  await late;
  expect(shownIn('/chat')).toBe('Мой');
});
