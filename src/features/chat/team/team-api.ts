/*
 * Describes the team chat's server calls on top of a given request function. Each call takes the
 * access token first, so that `authorized` can supply it, and those that read data name the fields
 * of the answer in `keys`.
 */
import type {
  TeamMessage,
  TeamMessagePage,
  TeamRoomList,
  TeamUnread,
} from '@tavo/contract/schemas/team-chat';
import { TEAM_CHAT_PATHS } from '@tavo/contract/team-chat';
import type { Request } from '@/core/http/api-client';
import { MESSAGE_KEYS, pagePath } from '../conversation/message-api';

export function createTeamChatApi(request: Request) {
  return {
    rooms: (accessToken: string) =>
      request<TeamRoomList>(TEAM_CHAT_PATHS.rooms, { accessToken, keys: ['rooms'] }),

    unread: (accessToken: string) =>
      request<TeamUnread>(TEAM_CHAT_PATHS.unread, { accessToken, keys: ['unread'] }),

    page: (accessToken: string, room: string, cursor: string | null) =>
      request<TeamMessagePage>(pagePath(TEAM_CHAT_PATHS.room(room), cursor), {
        accessToken,
        keys: ['peer', 'items', 'nextCursor'],
      }),

    // Uses the same path as `page`; the body makes the difference.
    send: (accessToken: string, room: string, text: string) =>
      request<TeamMessage>(TEAM_CHAT_PATHS.room(room), {
        accessToken,
        body: { text },
        keys: MESSAGE_KEYS,
      }),

    // There is no body here, so the method is named outright. The answer isn't used, hence no type
    // and no `keys`.
    read: (accessToken: string, room: string) =>
      request(TEAM_CHAT_PATHS.read(room), { method: 'POST', accessToken }),
  };
}
