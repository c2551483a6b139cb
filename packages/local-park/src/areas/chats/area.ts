/*
 * Wires up the rider, staff and team chats with their seeds and controls, and drops a rider's
 * thread on request.
 */
import type { Area } from '../../area';
import { toStaff } from '../../telling/events';
import { chatControls } from './controls';
import { chatLogs } from './message-log';
import { riderChatRoutes, staffChatRoutes } from './park-routes';
import { threadKey } from './seats';
import { seedChats } from './seeds';
import { teamChatRoutes } from './team-routes';

export const chats = {
  routes: [riderChatRoutes, staffChatRoutes, teamChatRoutes],
  seed: seedChats,
  controls: chatControls,
  forget(park, { id }) {
    // delete() is true only if there was a thread, so staff hear of a real change only.
    if (chatLogs(park).delete(threadKey(id))) park.events.send(toStaff, 'chat.updated', { id });
  },
} satisfies Area;
