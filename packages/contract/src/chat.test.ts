/*
 * Checks the chat schemas for messages, sending, receipts and paging, and then how a message path
 * is built on a chat path. The schema cases are table rows with the expected answer. Riders and
 * staff have separate message schemas, and the same object is tried on both to keep the author's
 * phone out of what riders get.
 */
import { Check } from 'typebox/value';
import { expect, test } from 'vitest';
import { CHAT_MESSAGE_PATHS, CHAT_PATHS } from './chat';
import {
  ChatMessageParams,
  ChatPageQuery,
  ChatReceiptRequest,
  ChatSendRequest,
  RiderChatMessage,
  StaffChatMessage,
} from './schemas/chat';

const ID = '3f2b1c4d-0a1b-4c2d-8e3f-112233445566';
/**
 * Makes 101 different ids by replacing the last three characters with 100 to 200, so each keeps
 * the length and form of a UUID. They must differ because a repeated receipt is refused anyway.
 * slice(1) then leaves exactly the 100 that are allowed.
 */
const ids = Array.from({ length: 101 }, (_, i) => ID.slice(0, -3) + String(100 + i));
/**
 * Leaves out canEdit and readAt, which the schema takes as optional.
 */
const message = {
  id: ID,
  fromStaff: true,
  staffRole: 'manager',
  staffTitle: null,
  text: 'Привет',
  createdAt: 1,
};

// A limit is text of up to three digits without a leading zero: '999' passes, '1000', '0' and
// '030' don't. Unlike the device id in the auth schemas, a message id in capitals is refused.
test.each([
  ['a message without details', RiderChatMessage, message, true],
  ['a message with details', RiderChatMessage, { ...message, canEdit: true, readAt: null }, true],
  ['an author phone for riders', RiderChatMessage, { ...message, staffPhone: null }, false],
  ['an author phone for staff', StaffChatMessage, { ...message, staffPhone: null }, true],
  ['a rider as the staff author', RiderChatMessage, { ...message, staffRole: 'rider' }, false],
  ['the longest text', ChatSendRequest, { text: 'я'.repeat(2000) }, true],
  ['a text too long', ChatSendRequest, { text: 'я'.repeat(2001) }, false],
  ['an empty text', ChatSendRequest, { text: '' }, false],
  ['a message id in capitals', ChatMessageParams, { messageId: ID.toUpperCase() }, false],
  ['100 receipts', ChatReceiptRequest, { messageIds: ids.slice(1), state: 'read' }, true],
  ['101 receipts', ChatReceiptRequest, { messageIds: ids, state: 'read' }, false],
  ['no receipts', ChatReceiptRequest, { messageIds: [], state: 'read' }, false],
  ['a receipt twice', ChatReceiptRequest, { messageIds: [ID, ID], state: 'read' }, false],
  ['a limit of 999', ChatPageQuery, { limit: '999' }, true],
  ['a limit of 1000', ChatPageQuery, { limit: '1000' }, false],
  ['a limit of 0', ChatPageQuery, { limit: '0' }, false],
  ['a limit with a leading zero', ChatPageQuery, { limit: '030' }, false],
  ['a cursor of 65 characters', ChatPageQuery, { cursor: 'c'.repeat(65) }, false],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});

// The base comes from `thread` already encoded as a%2Fb. Encoding it again in `photo` would turn
// its % into %25 and give a%252Fb.
test('a message path keeps its chat base and encodes the id once', () => {
  const base = CHAT_PATHS.thread('a/b');
  expect(CHAT_MESSAGE_PATHS.photo(base, 'c/d')).toBe('/admin/chats/a%2Fb/c%2Fd/photo');
});
