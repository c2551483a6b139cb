/*
 * Wires the one alert store of the app to the unread counters of staff, team and rider chats, as a
 * side effect of the first import. When a count rises, the matching loader fetches the newest
 * messages and turns them into an alert, or gives null for none.
 */
import { useStore } from 'zustand';
import { resetOnSessionChange } from '@/core/session/on-session-change';
import { session } from '@/core/session/session';
import {
  chatApi,
  loadThreads,
  openStaffChatId,
  riderChat,
  riderUnread,
  staffUnread,
} from '../park/park-chat';
import { canChat } from '../park/park-views';
import { canTeamChat, loadTeamRooms, openTeamRoomId, teamUnread } from '../team/team-chat';
import { createChatAlerts } from './alert-store';
import { clientAlert, riderAlert, teamAlert } from './alert-views';

const alerts = createChatAlerts(session);
/**
 * Read at each call, since the role can change while the watchers stay.
 */
const role = () => session.store.getState().role;

alerts.watch(staffUnread, async () =>
  canChat(role()) ? clientAlert((await loadThreads()).items, openStaffChatId()) : null,
);

alerts.watch(teamUnread, async () =>
  canTeamChat() ? teamAlert((await loadTeamRooms()).rooms, openTeamRoomId()) : null,
);

// Visibility is asked twice, because the rider may open the chat while the request is under way.
alerts.watch(riderUnread, async () => {
  if (role() !== 'rider' || riderChat.isVisible()) return null;
  const { items } = await session.authorized((token) => chatApi.mine(token, null));
  return riderChat.isVisible() ? null : riderAlert(items);
});

resetOnSessionChange(alerts.reset);

export const dismissChatAlert = alerts.dismiss;

export const useChatAlert = () => useStore(alerts.store, ({ alert }) => alert);
