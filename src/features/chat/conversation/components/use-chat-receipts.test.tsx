/*
 * Checks when useChatReceipts has the push notices of a chat cleared, with the clearing and the
 * acknowledging both mocked. One test changes focus and readiness by rendering again, the other
 * reports a visible row.
 */
import { act, cleanup, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { reconcileChatNotices } from '@/features/push/registration/reconcile-chat-notices';
import type { ChatItem } from '../chat-items';
import { useChatReceipts } from './use-chat-receipts';

vi.mock('@/features/push/registration/reconcile-chat-notices', () => ({
  reconcileChatNotices: vi.fn(),
}));
vi.mock('../messages', () => ({ acknowledgeChat: async () => null }));

const CHAT = '/me/chat';
const bubble = { id: 'm', text: '', time: '', mine: false, author: null, canEdit: false };
const items: ChatItem[] = [{ kind: 'message', key: 'm', bubble }];

const cleanUps = vi.mocked(reconcileChatNotices);

function openChat(initialProps: { isFocused: boolean; isReady: boolean }) {
  // Made once per test, so that items and onVisibleIds stay the same objects and a rerender
  // changes only focus and readiness.
  const chat = { chatBase: CHAT, items, listInView: true, onVisibleIds() {} };
  return renderHook((state) => useChatReceipts({ ...chat, ...state }), { initialProps });
}

beforeEach(() => void cleanUps.mockClear());
afterEach(cleanup);

it("clears the chat's notices whenever its messages come before the user", () => {
  const { rerender } = openChat({ isFocused: true, isReady: false });
  rerender({ isFocused: false, isReady: true });
  expect(cleanUps).not.toHaveBeenCalled();

  rerender({ isFocused: true, isReady: true });
  expect(cleanUps.mock.calls).toEqual([[CHAT]]);
});

it.each([
  { isReady: true, named: CHAT },
  { isReady: false, named: undefined },
])('clears notices after a read receipt, not after a delivery: %o', async ({ isReady, named }) => {
  const { result } = openChat({ isFocused: true, isReady });
  // Forgets the clearing that opening a ready chat causes by itself, so that only receipts are
  // counted below.
  cleanUps.mockClear();
  await act(async () => {});
  expect(cleanUps).not.toHaveBeenCalled();

  await act(async () => result.current.onVisibleKeys(['m']));
  // Before the chat is ready its name isn't set, so the clearing still runs once, but with
  // undefined.
  expect(cleanUps.mock.calls).toEqual([[named]]);
});
