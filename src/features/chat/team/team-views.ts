/*
 * Turns team rooms and messages into list rows, a chat header and chat items. There are two kinds
 * of room: the common one, where authors have to be named, and a direct one, where the header
 * already says who is on the other side. Nothing here keeps state; the current moment is passed
 * in.
 */
import type {
  TeamMemberView,
  TeamMessage,
  TeamRoom,
  TeamRoomLast,
} from '@tavo/contract/schemas/team-chat';
import { STAFF_TITLE_CAPITAL, staffSignature } from '@tavo/domain/roles';
import { supportPhoneTail } from '@tavo/domain/support-hours';
import { TEAM_ROOM } from '@tavo/domain/team-rooms';
import { collapseSpaces } from '@tavo/domain/text';
import { ru } from '@/i18n';
import {
  type ChatAuthor,
  type ChatItem,
  dayLabel,
  isToday,
  itemsOf,
  type ThreadRow,
  timeOf,
} from '../conversation/chat-items';

const texts = ru.team222;

export const memberLabel = ({ title, phone }: Pick<TeamMemberView, 'title' | 'phone'>): string =>
  staffSignature(title, supportPhoneTail(phone), STAFF_TITLE_CAPITAL);

/**
 * Falls back to the staff title when the first name is null.
 */
export const lastAuthor = (last: TeamRoomLast): string =>
  last.fromFirstName ?? STAFF_TITLE_CAPITAL[last.fromTitle];

/**
 * The user's own message is marked as such in either kind of room. Someone else's gets its
 * author's name in the common room alone.
 */
function previewOf({ kind, last }: TeamRoom): string {
  if (last === null) return texts.noMessages;
  if (last.mine) return texts.lastMine(last.text);
  return kind === 'team' ? texts.lastOther(lastAuthor(last), last.text) : last.text;
}

/**
 * A time for today's messages, the day for older ones.
 */
const whenOf = (at: number, now: Date) => (isToday(at, now) ? timeOf(at) : dayLabel(at, now));

/**
 * A room without a peer is the common one. Spaces are collapsed because a message may hold line
 * breaks and the preview is a single text, and a room with no messages has a null time.
 */
export const teamRoomRows = (rooms: readonly TeamRoom[], now: Date): ThreadRow[] =>
  rooms.map((room) => ({
    id: room.room,
    title: room.peer ? memberLabel(room.peer) : texts.teamRoom,
    preview: collapseSpaces(previewOf(room)),
    time: room.last && whenOf(room.last.at, now),
    unread: room.unread,
  }));

/**
 * Goes by the room's id and not by the peer, which can also be null in a direct room. The title
 * then falls back to the general wording of the subtitle.
 */
export function teamRoomHeader(room: string, peer: TeamMemberView | null) {
  if (room === TEAM_ROOM) return { title: texts.teamRoom, subtitle: texts.teamSubtitle };
  return { title: peer ? memberLabel(peer) : texts.dmSubtitle, subtitle: texts.dmSubtitle };
}

/** Only the common room names the authors. */
function authorOf(message: TeamMessage, room: string): ChatAuthor {
  const { mine, fromPhone: phone, fromTitle: title, fromFirstName } = message;
  const isNamed = room === TEAM_ROOM && !mine;
  const label = isNamed ? (fromFirstName ?? memberLabel({ title, phone })) : null;
  // The phone is the key that tells authors apart, as two colleagues may share a first name.
  return { key: phone, label, mine, isViewer: mine };
}

export const teamChatItems = (
  messages: readonly TeamMessage[],
  room: string,
  now: Date,
): ChatItem[] => itemsOf(messages, (message) => authorOf(message, room), now);
