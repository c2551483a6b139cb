/*
 * Picks the one message worth an alert from the chat data of staff or a rider, and turns it into a
 * title, a short text and a link. The two staff functions look for the newest unread message from
 * somebody else and give null if its chat is already open. Each key joins a prefix for the kind of
 * chat with what identifies the message, so a later message gets a new key.
 */
import type { RiderChatMessage, StaffChatThread } from '@tavo/contract/schemas/chat';
import type { TeamRoom } from '@tavo/contract/schemas/team-chat';
import { checkFio } from '@tavo/domain/full-names';
import { PARK_CHAT_REPLY } from '@tavo/domain/staff-names';
import { collapseSpaces } from '@tavo/domain/text';
import type { Href } from 'expo-router';
import { ru } from '@/i18n';
import { lastAuthor, memberLabel } from '../team/team-views';

export interface ChatAlert {
  /** Names the message that the alert is about. */
  key: string;
  title: string;
  text: string;
  href: Href;
}

/** One line of at most `limit` code points: no emoji is cut in half. */
export function alertText(text: string, limit = 90): string {
  const line = collapseSpaces(text);
  const points = Array.from(line);
  if (points.length <= limit) return line;
  // One place is kept for the ellipsis: at a limit of 90, a text of 91 code points becomes its
  // first 89 and "…".
  const start = points.slice(0, limit - 1).join('');
  return `${start.trimEnd()}…`;
}

/** Among equals, the first. */
const latest = <T>(list: readonly T[], at: (entry: T) => number): T | undefined =>
  list.reduce<T | undefined>((best, next) => (best && at(best) >= at(next) ? best : next), list[0]);

function shortName(name: string): string {
  const fio = checkFio(name);
  // A name that passes the check becomes the first name and the initial of the surname. Another is
  // shown as it is, trimmed, and a blank one gets the text for a missing name.
  return fio.ok ? `${fio.name} ${fio.surname.charAt(0)}.` : name.trim() || ru.staff.noName;
}

export function clientAlert(
  threads: readonly StaffChatThread[],
  openRiderId: string | null,
): ChatAlert | null {
  const thread = latest(
    threads.filter(({ unread, lastFromStaff, lastText }) => unread && !lastFromStaff && lastText),
    ({ lastAt }) => lastAt,
  );
  // The open chat is ruled out after the newest has been picked, not before. An older unread
  // thread is thus not announced in its place.
  if (!thread?.lastText || thread.rider.id === openRiderId) return null;
  const { id, name } = thread.rider;
  return {
    key: `client:${id}:${thread.lastAt}`,
    title: shortName(name),
    text: alertText(thread.lastText),
    href: { pathname: '/staff-chat/[id]', params: { id } },
  };
}

export function teamAlert(rooms: readonly TeamRoom[], openRoom: string | null): ChatAlert | null {
  // The filter lets through only rooms with a last message, so the `?? 0` is there for the type
  // alone.
  const newest = latest(
    rooms.filter(({ unread, last }) => unread > 0 && last && !last.mine),
    ({ last }) => last?.at ?? 0,
  );
  if (!newest?.last || newest.room === openRoom) return null;
  const { room, kind, peer, last } = newest;
  // In a common room the title names the room and the text names the author. Between two people
  // the author is the title, and the text stands alone.
  const isCommon = kind === 'team' || peer === null;
  return {
    key: `team:${room}:${last.at}`,
    title: isCommon ? ru.team222.teamRoom : (last.fromFirstName ?? memberLabel(peer)),
    text: alertText(isCommon ? ru.team222.lastOther(lastAuthor(last), last.text) : last.text),
    href: { pathname: '/staff-team/[room]', params: { room } },
  };
}

/**
 * Takes the first entry as the newest, so the list must come newest first. An empty list gives
 * null.
 */
export function riderAlert([newest]: readonly RiderChatMessage[]): ChatAlert | null {
  if (!newest?.fromStaff) return null;
  return {
    key: `rider:${newest.id}`,
    title: newest.staffTitle ? PARK_CHAT_REPLY[newest.staffTitle] : ru.staffBatchChat.park,
    text: alertText(newest.text),
    href: '/chat',
  };
}
