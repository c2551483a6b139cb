/*
 * Turns park chat data into what the screens draw: bubbles with author and side, inbox rows, the
 * thread header and the label of the chat icon. Messages first lose details that cannot be relied
 * on, then get an author worked out for the viewer, and then go to the shared itemsOf. The
 * functions keep no state; the current time is passed in where it is needed.
 */
import type { Role } from '@tavo/contract/schemas/auth';
import type { ChatRider, RiderChatMessage, StaffChatThread } from '@tavo/contract/schemas/chat';
import { formatRussianMobile } from '@tavo/domain/phones';
import { can } from '@tavo/domain/roles';
import { ru } from '@/i18n';
import {
  type ChatAuthor,
  type ChatItem,
  itemsOf,
  lastTime,
  previewOf,
  type ThreadRow,
} from '../conversation/chat-items';

const texts = ru.staffBatchChat;

export type ChatViewer = { kind: 'rider' } | { kind: 'staff'; myPhone: string | null };

/**
 * Riders' and staff's messages both fit this type; staffPhone is optional because the rider's
 * message type does not promise it.
 */
type ParkMessage = RiderChatMessage & { staffPhone?: string | null };

export const canChat = (role: Role | null): boolean => role !== null && can(role, 'chatWithRiders');

export const hasUnread = (count: number): boolean => count > 0;

export const chatIconLabel = (count: number): string =>
  hasUnread(count) ? texts.iconLabelUnread : texts.iconLabel;

/** For staff, the messages of all colleagues stand on their own side. */
function authorOf(message: ParkMessage, viewer: ChatViewer): ChatAuthor {
  const { fromStaff, staffTitle, staffPhone } = message;
  // The rider is alone on that side, so one fixed key will do and no name is shown.
  if (!fromStaff) {
    const isViewer = viewer.kind === 'rider';
    return { key: 'rider', label: null, mine: isViewer, isViewer };
  }
  // A rider sees a role and not a person: two managers share the key "park:manager" and read as
  // one author. Without a known title the label is just the park.
  if (viewer.kind === 'rider') {
    const word = staffTitle && texts.roles[staffTitle];
    const label = word ? texts.parkRole(word) : texts.park;
    return { key: `park:${staffTitle ?? ''}`, label, mine: false, isViewer: false };
  }
  const colleague = (staffTitle && texts.staffRole[staffTitle]) ?? texts.park;
  // The phone must be present before it is compared, or a message without one would match a viewer
  // whose phone is null.
  const isViewer = Boolean(staffPhone) && staffPhone === viewer.myPhone;
  const label = isViewer ? texts.you : colleague;
  // Keyed by phone, so two colleagues with the same title remain separate authors.
  return { key: `staff:${staffPhone ?? ''}`, label, mine: true, isViewer };
}

/** The details of a message count only where `canEdit` comes with them. */
function withKnownDetails(message: ParkMessage): ParkMessage {
  if (message.canEdit !== undefined) return message;
  // Copies the message without these four fields and leaves the one passed in unchanged.
  const { photo, editedAt, deliveredAt, readAt, ...plain } = message;
  return plain;
}

export const chatItems = (
  messages: readonly ParkMessage[],
  viewer: ChatViewer,
  now: Date,
): ChatItem[] =>
  itemsOf(messages.map(withKnownDetails), (message) => authorOf(message, viewer), now);

/**
 * Uses || and not ??, because a name of spaces trims to an empty string and must also fall back.
 */
const nameOf = (rider: ChatRider) => rider.name.trim() || texts.noName;

export function threadRow(thread: StaffChatThread, now: Date): ThreadRow {
  const { rider, lastText, lastFromStaff, lastAt, unread } = thread;
  return {
    id: rider.id,
    title: nameOf(rider),
    preview: previewOf(lastText, lastFromStaff, texts),
    time: lastTime(lastAt, now),
    unread,
  };
}

/**
 * The title is empty, with no subtitle, while the rider is still null.
 */
export const staffChatHeader = (rider: ChatRider | null): { title: string; subtitle?: string } =>
  rider ? { title: nameOf(rider), subtitle: formatRussianMobile(rider.phone) } : { title: '' };
