/*
 * Shapes the chat between riders and staff as both sides see it: messages, threads, receipts and
 * unread counts. Two groups of shared fields are spread into the rider's and the staff's message,
 * so the two stay in step and differ only by what staff may see in addition. Pages reuse the
 * common page shape, and each static type is derived from the schema of the same name.
 */
import Type, { type Static } from 'typebox';
import { CHAT_TEXT_MAX } from '../chat';
import { StaffRole, StaffTitle } from './auth';
import {
  closed,
  Count,
  Instant,
  LowerUuid,
  nullable,
  optionalNull,
  page,
  PageQuery,
} from './common';

export const ChatStaffRole = StaffRole;
export type ChatStaffRole = Static<typeof ChatStaffRole>;

/** Only messages that carry `canEdit` show photos, edits and receipts. */
export const ChatMessageDetails = closed({
  photo: Type.Optional(closed({ url: Type.String() })),
  deliveredAt: optionalNull(Instant),
  readAt: optionalNull(Instant),
  editedAt: optionalNull(Instant),
  canEdit: Type.Optional(Type.Boolean()),
});
export type ChatMessageDetails = Static<typeof ChatMessageDetails>;

/**
 * An empty text is refused, but a single space has length 1 and passes, so trimming isn't covered
 * by this check.
 */
export const ChatSendRequest = closed({
  text: Type.String({ minLength: 1, maxLength: CHAT_TEXT_MAX }),
});
export type ChatSendRequest = Static<typeof ChatSendRequest>;

export const ChatMessageParams = closed({ messageId: LowerUuid });
export type ChatMessageParams = Static<typeof ChatMessageParams>;

/**
 * One request marks 1 to 100 messages with a single state. As ids must be lower case,
 * `uniqueItems` also stops the same id from coming twice in different case.
 */
export const ChatReceiptRequest = closed({
  messageIds: Type.Array(LowerUuid, { minItems: 1, maxItems: 100, uniqueItems: true }),
  state: Type.Enum(['delivered', 'read']),
});
export type ChatReceiptRequest = Static<typeof ChatReceiptRequest>;

export const ChatPageQuery = PageQuery;
export type ChatPageQuery = Static<typeof ChatPageQuery>;

/**
 * A plain map of properties, not a schema: `closed` has to see all the fields of a message at
 * once, because a closed object refuses whatever is added to it later.
 */
const authored = {
  id: Type.String(),
  fromStaff: Type.Boolean(),
  staffRole: nullable(ChatStaffRole),
  /** Null on a message of the park without a named author. */
  staffTitle: nullable(StaffTitle),
};
/**
 * Takes only the properties of `ChatMessageDetails`, so its optional fields stay optional within
 * the message.
 */
const written = {
  text: Type.String(),
  createdAt: Instant,
  ...ChatMessageDetails.properties,
};

export const RiderChatMessage = closed({ ...authored, ...written });
export type RiderChatMessage = Static<typeof RiderChatMessage>;

/** Newest first. */
export const RiderChatPage = page(RiderChatMessage);
export type RiderChatPage = Static<typeof RiderChatPage>;

export const ChatUnread = closed({ unread: Count });
export type ChatUnread = Static<typeof ChatUnread>;

export const ChatRider = closed({
  id: Type.String(),
  name: Type.String(),
  phone: Type.String(),
  riderCode: Type.String(),
});
export type ChatRider = Static<typeof ChatRider>;

/**
 * `staffPhone` is the one field that a rider's message lacks; keep it out of the shared groups, or
 * it would enter `RiderChatMessage` as well.
 */
export const StaffChatMessage = closed({
  ...authored,
  staffPhone: nullable(Type.String()),
  ...written,
});
export type StaffChatMessage = Static<typeof StaffChatMessage>;

export const StaffChatThread = closed({
  rider: ChatRider,
  lastAt: Instant,
  lastText: nullable(Type.String()),
  lastFromStaff: Type.Boolean(),
  unread: Count,
});
export type StaffChatThread = Static<typeof StaffChatThread>;

export const StaffChatThreadPage = page(StaffChatThread);
export type StaffChatThreadPage = Static<typeof StaffChatThreadPage>;

/**
 * The page is taken apart and closed again together with `rider`. Combining the two closed objects
 * as they are would fail, as each would refuse the other's fields.
 */
export const StaffChatPage = closed({ rider: ChatRider, ...page(StaffChatMessage).properties });
export type StaffChatPage = Static<typeof StaffChatPage>;

export const StaffChatUnread = closed({ unread: Count, threads: Count });
export type StaffChatUnread = Static<typeof StaffChatUnread>;
