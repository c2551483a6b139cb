/*
 * Tests the push contract: the table checks the request and answer schemas, the second one the
 * links made by `pushLink`, and the last test the status path of a rider.
 */
import { Check } from 'typebox/value';
import { expect, test } from 'vitest';
import { type PushData, pushLink, riderPushStatusPath } from './push';
import {
  PushAckRequest,
  PushChannelResponse,
  PushChatDismissalRequest,
  PushTestResponse,
  PushTokenRequest,
} from './schemas/push';

const PID = '3f2b1c4d-0a1b-4c2d-8e3f-112233445566';
/**
 * Eight characters long and accepted, while `token-1` with seven is refused.
 */
const TOKEN = 'token-12';

// A pid passes in upper case too, but the first 23 characters of a UUID lack its last group and
// fail. A batch takes 100 ids, the same number as `PUSH_CHAT_DISMISSAL_LIMIT`. An opened chat may
// come with no ids, but its path has to be that of a chat.
test.each([
  ['a bare token', PushTokenRequest, { token: TOKEN }, true],
  ['a short token', PushTokenRequest, { token: 'token-1' }, false],
  ['a token with a space', PushTokenRequest, { token: 'token 12' }, false],
  ['a flag that can only be true', PushTokenRequest, { token: TOKEN, link: false }, false],
  ['an unknown field', PushChannelResponse, { fcm: true, sms: true }, false],
  ['an upper-case pid', PushAckRequest, { id: PID.toUpperCase() }, true],
  ['a pid without its last group', PushAckRequest, { id: PID.slice(0, 23) }, false],
  [
    'a test that sent nothing',
    PushTestResponse,
    { ids: [], devices: 0, consentNeeded: true },
    true,
  ],
  ['a full batch of notices', PushChatDismissalRequest, { ids: Array(100).fill(PID) }, true],
  ['one notice too many', PushChatDismissalRequest, { ids: Array(101).fill(PID) }, false],
  [
    'an open direct room',
    PushChatDismissalRequest,
    { ids: [], openedChat: '/admin/team-chat/dm%3A9130000001%3A9130000002' },
    true,
  ],
  [
    'a path that is no chat',
    PushChatDismissalRequest,
    { ids: [], openedChat: '/me/orders' },
    false,
  ],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});

// Covers links with one, two and three parameters. A missing `id` or `pid` leaves no empty
// parameter behind, and the order is fixed as route, id, pid because the whole text is compared.
test.each<[PushData, string]>([
  [{ route: 'chat' }, 'tavo://push?route=chat'],
  [{ route: 'staff-orders', id: 'a/b' }, 'tavo://push?route=staff-orders&id=a%2Fb'],
  [{ route: 'sos', id: '7', pid: PID }, `tavo://push?route=sos&id=7&pid=${PID}`],
])('links %j', (data, link) => {
  expect(pushLink(data)).toBe(link);
});

test('encodes the rider in the status path', () => {
  expect(riderPushStatusPath('a/b')).toBe('/admin/riders/a%2Fb/push');
});
