/*
 * Serves the staff's own chats: the common room and a direct room for each pair of team members.
 * The list of rooms is worked out from the current team on every request, not stored, and a room's
 * log appears when a seat for it is first made. Every route on a single room goes through
 * `seatOf`, which checks membership, while the list and the unread total use only rooms derived
 * from the member's own phone.
 */
import { ChatPageQuery } from '@tavo/contract/schemas/chat';
import {
  TeamMessage,
  TeamMessagePage,
  type TeamRoom,
  TeamRoomList,
  TeamRoomParams,
  TeamUnread,
} from '@tavo/contract/schemas/team-chat';
import { TEAM_CHAT_PATHS } from '@tavo/contract/team-chat';
import { dmRoom, roomPeer, TEAM_ROOM } from '@tavo/domain/team-rooms';
import type { FastifyRequest } from 'fastify';
import type { Routes } from '../../area';
import type { Park } from '../../park';
import type { Staff } from '../../records/accounts';
import { staffOf } from '../../server/guard';
import { pattern } from '../../server/pattern';
import { Refusal } from '../../server/refusal';
import { commonFields, type Message, messagePage, type Seat, unreadCount } from './message-log';
import { addMessageRoutes } from './message-routes';
import { membersOf, roomSeat, teamOf } from './seats';

function memberView(park: Park, phone: string) {
  // Role and title come from the account as it is now, so a member's new title also shows on their
  // old messages.
  const { role, title } = park.accounts.staff(phone).staff;
  return { phone, role, title };
}

function peerIn(park: Park, room: string, myPhone: string) {
  const phone = roomPeer(room, myPhone);
  // Null stands for a room without a single counterpart, which `roomView` takes as the sign of the
  // common room.
  return phone === null ? null : memberView(park, phone);
}

function teamView(park: Park, seat: Seat, message: Message): TeamMessage {
  const { phone, role, title } = memberView(park, message.author.phone);
  return {
    ...commonFields(park, seat, message),
    fromPhone: phone,
    fromRole: role,
    fromTitle: title,
    mine: message.side === seat.side,
  };
}

function roomView(park: Park, member: Staff, room: string): TeamRoom {
  const seat = roomSeat(park, member, room);
  // `slice(-1)` gives one message or none, and the default turns none into null, so an empty room
  // still appears in the list.
  const [last = null] = seat.log.slice(-1).map((message) => {
    const { text, mine, fromRole, fromTitle, createdAt } = teamView(park, seat, message);
    return { text, mine, fromRole, fromTitle, at: createdAt };
  });
  const peer = peerIn(park, room, member.phone);
  return { room, kind: peer ? 'dm' : 'team', peer, last, unread: unreadCount(seat) };
}

export const teamChatRoutes: Routes = (app, park) => {
  function roomsOf({ phone }: Staff): string[] {
    const others = teamOf(park).filter((other) => other.phone !== phone);
    // A team of four gives each member four rooms: the common one and three direct ones. The name
    // is also the log's key, so the two members of a pair meet in one log only if `dmRoom` gives
    // both the same name.
    return [TEAM_ROOM, ...others.map((other) => dmRoom(phone, other.phone))];
  }

  function seatOf(request: FastifyRequest): Seat {
    const member = staffOf(park, request, 'teamChat');
    const { room } = request.params as TeamRoomParams;
    // The room name comes from the request, so it is checked before `roomSeat` would create a log
    // for it. `includes` compares by reference: it works as long as `staffOf` and the team list
    // hand out the same account object.
    if (!membersOf(park, room).includes(member)) throw new Refusal(403, 'forbidden');
    return roomSeat(park, member, room);
  }

  app.get(
    TEAM_CHAT_PATHS.rooms,
    { schema: { response: { 200: TeamRoomList } } },
    async (request) => {
      const member = staffOf(park, request, 'teamChat');
      const rooms = roomsOf(member).map((room) => roomView(park, member, room));
      return { me: member.phone, rooms };
    },
  );

  app.get(
    TEAM_CHAT_PATHS.unread,
    { schema: { response: { 200: TeamUnread } } },
    async (request) => {
      const member = staffOf(park, request, 'teamChat');
      const seats = roomsOf(member).map((room) => roomSeat(park, member, room));
      // Adds up all rooms: 2 unread in the common room and 1 in a direct one give 3. A member's
      // own messages never count, as they start out opened by their author's side.
      return { unread: unreadCount(...seats) };
    },
  );

  app.get(
    pattern(TEAM_CHAT_PATHS.room(':room')),
    {
      schema: {
        params: TeamRoomParams,
        querystring: ChatPageQuery,
        response: { 200: TeamMessagePage },
      },
    },
    async (request) => {
      const seat = seatOf(request);
      const { room } = request.params;
      const page = messagePage(seat, request.query, (message) => teamView(park, seat, message));
      return { room, peer: peerIn(park, room, seat.account.phone), ...page };
    },
  );

  addMessageRoutes(app, park, {
    base: TEAM_CHAT_PATHS.room(':room'),
    read: TEAM_CHAT_PATHS.read(':room'),
    params: TeamRoomParams,
    seatOf,
    schema: TeamMessage,
    viewOf: teamView,
  });
};
