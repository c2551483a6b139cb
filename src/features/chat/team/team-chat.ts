/*
 * Holds the team chat's shared state: the open room's conversation and the count of unread
 * messages. Both work through the session and are cleared together when it changes. Reading a room
 * loads the count anew, and a live event goes to the open room first and to the count if the room
 * didn't take it.
 */
import { can } from '@tavo/domain/roles';
import { useStore } from 'zustand';
import { request } from '@/core/http/request';
import { READY_EVENT } from '@/core/live/events';
import { resetOnSessionChange } from '@/core/session/on-session-change';
import { session, useSession } from '@/core/session/session';
import { createThreads } from '../conversation/threads-store';
import { createUnreadCounter } from '../conversation/unread-store';
import { createTeamChatApi } from './team-api';

const { authorized } = session;

const teamApi = createTeamChatApi(request);

export const teamUnread = createUnreadCounter(() => authorized(teamApi.unread));

export const teamChat = createThreads({
  page: teamApi.page,
  send: teamApi.send,
  markRead: teamApi.read,
  peerOf: (page) => page.peer,
  authorized,
  onRead: teamUnread.load,
});

resetOnSessionChange(() => {
  teamChat.reset();
  teamUnread.reset();
});

export const loadTeamRooms = () => authorized(teamApi.rooms);

export const openTeamRoomId = teamChat.openId;

/** Not for staff who view the app as a rider. */
export function canTeamChat(): boolean {
  // Read from the store at each call, so this works outside components too, as in the event
  // handler. No role means no chat.
  const { role } = session.store.getState();
  return role !== null && can(role, 'teamChat');
}

/** No event tells which room it is about. */
export function onTeamChatEvent(type: string) {
  // `ready` counts as news as well, since messages may have come while the connection was down.
  if ((type !== 'staffchat.updated' && type !== READY_EVENT) || !canTeamChat()) return;
  // When the open room hears the event, the count is left to `onRead`; otherwise nothing else
  // would ask for it.
  if (!teamChat.chat.hear(true)) void teamUnread.load();
}

export const useTeamUnread = () => useStore(teamUnread.store, ({ unread }) => unread);

export const useCanTeamChat = () => useSession(canTeamChat);
