/** The messages of every chat: the park's, the team's and the support desk's. */
import { randomUUID } from 'node:crypto';
import { CHAT_EDIT_WINDOW_MS, CHAT_MESSAGE_PATHS } from '@tavo/contract/chat';
import type { ChatReceiptRequest } from '@tavo/contract/schemas/chat';
import type { PageQuery } from '@tavo/contract/schemas/common';
import { ownRecords } from '../../area';
import type { Park } from '../../park';
import type { Account } from '../../records/accounts';
import { pageByTime } from '../../server/paging';

export interface Message {
  id: string;
  author: Account;
  side: string;
  text: string;
  photo?: Buffer;
  createdAt: number;
  editedAt: number | null;
  deliveredAt: number | null;
  readAt: number | null;
  /** The sides that don't count it as unread. Opening a chat does that; the ticks need a receipt. */
  openedBy: Set<string>;
}

/** One chat as one account takes part in it. */
export interface Seat {
  /** Oldest first. */
  log: Message[];
  account: Account;
  /** Those of one side share their unread count, as all staff do in a rider's thread. */
  side: string;
  /** The chat's path as this account calls it. */
  base: string;
  /** Sends the chat's event to all who take part. */
  tellOfChange(): void;
  /** Pushes a new message to the other side. */
  announce(message: Message): void;
  /** For what told this account of the messages in another place. */
  onRead?(): void;
}

export const chatLogs = ownRecords(() => new Map<string, Message[]>());

export function logOf(park: Park, chat: string): Message[] {
  const log = chatLogs(park).get(chat) ?? [];
  chatLogs(park).set(chat, log);
  return log;
}

/** Tells nobody: that is for `post`. */
export function addMessage(park: Park, seat: Seat, content: string | Buffer): Message {
  const message: Message = {
    id: randomUUID(),
    author: seat.account,
    side: seat.side,
    ...(typeof content === 'string' ? { text: content } : { text: 'Фото', photo: content }),
    // Messages keep their order also while the clock stands still.
    createdAt: Math.max(park.clock.now(), (seat.log.at(-1)?.createdAt ?? 0) + 1),
    editedAt: null,
    deliveredAt: null,
    readAt: null,
    openedBy: new Set([seat.side]),
  };
  seat.log.push(message);
  return message;
}

export function post(park: Park, seat: Seat, content: string | Buffer): Message {
  const message = addMessage(park, seat, content);
  seat.tellOfChange();
  seat.announce(message);
  return message;
}

const unreadOf = ({ log, side }: Seat) => log.filter(({ openedBy }) => !openedBy.has(side));

export const unreadCount = (...seats: Seat[]) => seats.flatMap(unreadOf).length;

/** What a push needs, so that its notice can go once the message is read. */
export const pushedChat = ({ base, side }: Seat, message: Message) => ({
  path: base,
  isRead: () => message.openedBy.has(side),
});

// An open chat answers each event with a read request: these two tell only of a real change.

export function markRead(seat: Seat) {
  const unread = unreadOf(seat);
  for (const { openedBy } of unread) openedBy.add(seat.side);
  if (unread.length > 0) seat.tellOfChange();
  seat.onRead?.();
}

export function acknowledge(park: Park, seat: Seat, { messageIds, state }: ChatReceiptRequest) {
  const isRead = state === 'read';
  const changed = seat.log
    .filter(({ id, side }) => side !== seat.side && messageIds.includes(id))
    .filter(({ deliveredAt, readAt, openedBy }) =>
      isRead ? readAt === null || !openedBy.has(seat.side) : deliveredAt === null,
    );
  for (const message of changed) {
    message.deliveredAt ??= park.clock.now();
    if (!isRead) continue;
    message.readAt ??= park.clock.now();
    message.openedBy.add(seat.side);
  }
  if (changed.length > 0) seat.tellOfChange();
  if (isRead) seat.onRead?.();
}

export const canEdit = (park: Park, { account }: Seat, { author, photo, createdAt }: Message) =>
  author.id === account.id && !photo && park.clock.now() < createdAt + CHAT_EDIT_WINDOW_MS;

/** The fields that a message has in every chat. */
export function commonFields(park: Park, seat: Seat, message: Message) {
  const { id, text, createdAt, editedAt, deliveredAt, readAt } = message;
  return {
    ...{ id, text, createdAt, editedAt, deliveredAt, readAt },
    ...(message.photo && { photo: { url: CHAT_MESSAGE_PATHS.photo(seat.base, id) } }),
    canEdit: canEdit(park, seat, message),
  };
}

export function messagePage<View>(seat: Seat, query: PageQuery, viewOf: (one: Message) => View) {
  const { items, nextCursor } = pageByTime(seat.log, ({ createdAt }) => createdAt, query);
  return { items: items.map(viewOf), nextCursor };
}
