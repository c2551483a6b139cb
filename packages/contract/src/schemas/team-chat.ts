/*
 * Describes the staff chat, with its shared room and its rooms for two. TeamRoomList gives the
 * caller's rooms with a preview and an unread count, TeamRoomParams checks the room named in a
 * request, and TeamMessagePage returns that room's messages. People are identified by StaffPhone
 * throughout, and a mine flag marks the caller's own messages.
 */
import Type, { type Static } from 'typebox';
import { TEAM_ROOM_PATTERN } from '@tavo/domain/team-rooms';
import { StaffTitle } from './auth';
import { ChatMessageDetails, ChatStaffRole } from './chat';
import { closed, Count, Instant, nullable, page } from './common';

/** A national number, without +7. */
const StaffPhone = Type.String({ pattern: '^[0-9]{10}$' });
/**
 * A name of one letter fails the check, and null isn't allowed, so a sender without a usable first
 * name needs the key left out.
 */
const FirstName = Type.String({ minLength: 2, maxLength: 61 });

export const TeamRoomParams = closed({
  room: Type.String({ maxLength: 24, pattern: TEAM_ROOM_PATTERN }),
});
export type TeamRoomParams = Static<typeof TeamRoomParams>;

export const TeamMemberView = closed({
  phone: StaffPhone,
  role: ChatStaffRole,
  title: StaffTitle,
});
export type TeamMemberView = Static<typeof TeamMemberView>;

/**
 * A shorter form of TeamMessage for the room list. It names the time at, not createdAt, and has no
 * id or fromPhone.
 */
export const TeamRoomLast = closed({
  text: Type.String(),
  mine: Type.Boolean(),
  fromRole: ChatStaffRole,
  fromTitle: StaffTitle,
  fromFirstName: Type.Optional(FirstName),
  at: Instant,
});
export type TeamRoomLast = Static<typeof TeamRoomLast>;

export const TeamRoom = closed({
  room: Type.String(),
  kind: Type.Enum(['team', 'dm']),
  /** Null for the shared room. */
  peer: nullable(TeamMemberView),
  last: nullable(TeamRoomLast),
  unread: Count,
});
export type TeamRoom = Static<typeof TeamRoom>;

export const TeamRoomList = closed({
  /** The caller's own phone. */
  me: StaffPhone,
  rooms: Type.Array(TeamRoom),
});
export type TeamRoomList = Static<typeof TeamRoomList>;

export const TeamMessage = closed({
  id: Type.String(),
  fromPhone: StaffPhone,
  fromRole: ChatStaffRole,
  fromTitle: StaffTitle,
  fromFirstName: Type.Optional(FirstName),
  mine: Type.Boolean(),
  text: Type.String(),
  createdAt: Instant,
  ...ChatMessageDetails.properties,
});
export type TeamMessage = Static<typeof TeamMessage>;

/**
 * page() returns a whole schema, so its properties are spread to put room and peer beside the
 * page's own fields.
 */
export const TeamMessagePage = closed({
  room: Type.String(),
  peer: nullable(TeamMemberView),
  ...page(TeamMessage).properties,
});
export type TeamMessagePage = Static<typeof TeamMessagePage>;

/** Over all of the caller's rooms. */
export const TeamUnread = closed({ unread: Count });
export type TeamUnread = Static<typeof TeamUnread>;
