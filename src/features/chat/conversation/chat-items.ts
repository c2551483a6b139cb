import type { ChatMessageDetails } from '@tavo/contract/schemas/chat';
import { daysBetween, fmtDayMonth, fmtLong, fmtShort, fmtTime } from '@tavo/domain/calendar';
import { collapseSpaces } from '@tavo/domain/text';
import { ru } from '@/i18n';
import type { MessageEdit } from './message-api';
import type { Dated } from './message-rules';

// Days and times in a chat are the device's, not the park's.

export interface ChatAuthor {
  /** Equal for messages of one author. */
  key: string;
  label: string | null;
  /** Stands on the viewer's side. */
  mine: boolean;
  /** Surely the viewer: colleagues stand on the same side. */
  isViewer: boolean;
}

export interface ChatBubble extends ChatMessageDetails {
  id: string;
  text: string;
  time: string;
  mine: boolean;
  isViewer?: boolean;
  /** Only above the first of a run of messages. */
  author: string | null;
  createdAt?: number;
}

export type ChatItem =
  | { kind: 'message'; key: string; bubble: ChatBubble }
  | { kind: 'day'; key: string; label: string };

/** One conversation in an inbox. */
export interface ThreadRow {
  id: string;
  title: string;
  preview: string;
  time: string | null;
  unread: number;
}

export const timeOf = (instant: number): string => fmtTime(new Date(instant));

const daysAgo = (instant: number, now: Date) => daysBetween(new Date(instant), now);

export const isToday = (instant: number, now: Date): boolean => daysAgo(instant, now) === 0;

export function dayLabel(instant: number, now: Date): string {
  const days = daysAgo(instant, now);
  if (days === 0) return ru.staffBatchChat.today;
  if (days === 1) return ru.staffBatchChat.yesterday;
  const date = new Date(instant);
  return date.getFullYear() === now.getFullYear() ? fmtDayMonth(date) : fmtLong(date);
}

/** When a thread was last written to, as an inbox shows it. */
export const lastTime = (instant: number, now: Date): string =>
  isToday(instant, now) ? timeOf(instant) : fmtShort(new Date(instant));

/** A thread's last message on one line. */
export function previewOf(
  lastText: string | null,
  isMine: boolean,
  texts: { noMessages: string; youPrefix: string },
): string {
  if (lastText === null) return texts.noMessages;
  return (isMine ? texts.youPrefix : '') + collapseSpaces(lastText);
}

function dayKey(instant: number): string {
  const date = new Date(instant);
  return `day:${date.getFullYear()}-${date.getMonth()}-${date.getDate()}`;
}

/** The rows of a chat, newest first: each day's label follows its oldest message. */
export function itemsOf<Message extends Dated & ChatMessageDetails & { text: string }>(
  messages: readonly Message[],
  authorOf: (message: Message) => ChatAuthor,
  now: Date,
): ChatItem[] {
  return messages.flatMap((message, index): ChatItem[] => {
    const { id, text, createdAt, photo, canEdit, editedAt, deliveredAt, readAt } = message;
    const { key, label, mine, isViewer } = authorOf(message);
    const older = messages[index + 1];
    const day = dayKey(createdAt);
    const startsDay = older === undefined || dayKey(older.createdAt) !== day;
    const author = startsDay || authorOf(older).key !== key ? label : null;

    const details = { createdAt, photo, canEdit, editedAt, deliveredAt, readAt };
    const bubble = { id, text, time: timeOf(createdAt), mine, isViewer, author, ...details };
    const row: ChatItem = { kind: 'message', key: id, bubble };
    return startsDay ? [row, { kind: 'day', key: day, label: dayLabel(createdAt, now) }] : [row];
  });
}

/** The user's edits show at once, until the server's copies have caught up with them. */
export function withEdits(
  items: readonly ChatItem[],
  edits: Readonly<Record<string, MessageEdit>>,
): ChatItem[] {
  return items.map((item) => {
    const edit = edits[item.key];
    if (item.kind === 'day' || !edit || edit.editedAt <= (item.bubble.editedAt ?? 0)) return item;
    return { ...item, bubble: { ...item.bubble, text: edit.text, editedAt: edit.editedAt } };
  });
}
