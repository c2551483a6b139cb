/*
 * Sets up the chat between riders and the park: one API object, a single conversation for the
 * rider, a set of threads for the staff, and an unread counter for each side. Calls that need an
 * access token go through the session's authorized. A live event is offered to the open chat
 * first, and the unread counter is loaded when the chat does not take it. The four stores live at
 * module level and are shared by the screens, so a session change has to reset them together.
 */
import { useStore } from 'zustand';
import { request } from '@/core/http/request';
import { READY_EVENT } from '@/core/live/events';
import { resetOnSessionChange } from '@/core/session/on-session-change';
import { session } from '@/core/session/session';
import { createConversation } from '../conversation/conversation-store';
import { createThreads } from '../conversation/threads-store';
import { createUnreadCounter } from '../conversation/unread-store';
import { createChatApi } from './chat-api';
import { canChat } from './park-views';

const { authorized } = session;

export const chatApi = createChatApi(request);

/**
 * Declared before riderChat, because riderUnread.load is read while the options of that
 * conversation are being built.
 */
export const riderUnread = createUnreadCounter(() => authorized(chatApi.mineUnread));

export const riderChat = createConversation({
  page: chatApi.mine,
  // The text comes from the caller and the token from authorized, so a small function joins the
  // two.
  send: (text) => authorized((token) => chatApi.sendMine(token, text)),
  markRead: chatApi.readMine,
  authorized,
  onRead: riderUnread.load,
});

export const staffUnread = createUnreadCounter(() => authorized(chatApi.staffUnread));

/** The staff's side: one thread for each rider. */
export const staffChat = createThreads({
  page: chatApi.thread,
  send: chatApi.sendThread,
  markRead: chatApi.readThread,
  peerOf: (page) => page.rider,
  authorized,
  onRead: staffUnread.load,
});

// Messages and counts belong to one account; without this reset the next one to log in would start
// with those of the last.
resetOnSessionChange(() => {
  for (const store of [riderChat, staffChat, riderUnread, staffUnread]) store.reset();
});

export const loadThreads = () => authorized(chatApi.threads);

export const openStaffChatId = staffChat.openId;

export function onChatEvent(type: string, riderId: string | null) {
  // READY_EVENT is let through as well as a chat update, so it also refreshes the chat or the
  // count. Other types end here.
  if (type !== 'chat.updated' && type !== READY_EVENT) return;
  const { role } = session.store.getState();
  if (role === 'rider') {
    if (!riderChat.hear()) void riderUnread.load();
  } else if (canChat(role)) {
    // Staff have many threads, so hear also needs the event type and the rider's id. A role that
    // fails canChat, null included, loads nothing.
    if (!staffChat.hear(type, riderId)) void staffUnread.load();
  }
}

/**
 * The selector picks the bare number, so a component renders again when the count changes and not
 * on other changes in the store.
 */
export const useRiderUnread = () => useStore(riderUnread.store, ({ unread }) => unread);

export const useStaffUnread = () => useStore(staffUnread.store, ({ unread }) => unread);
