/*
 * Checks the support chat and FAQ schemas at their limits and the encoding of ids in the support
 * paths. Each table row gives a schema, a value and the answer expected from Check. Rows that
 * spread `message` change a valid value, so a refusal comes from the fields they add.
 */
import { Check } from 'typebox/value';
import { expect, test } from 'vitest';
import {
  FaqOrderRequest,
  FaqUpsertRequest,
  SupportMe,
  SupportMessage,
  SupportPageQuery,
  SupportSendRequest,
} from './schemas/support';
import { SUPPORT_PATHS } from './support';

/**
 * 101 distinct ids, one more than FAQ_ORDER_MAX. The counter fills the last group, so n = 7 ends
 * in 000000000007. `slice(1)` below leaves exactly 100, the largest order accepted.
 */
const ids = Array.from(
  { length: 101 },
  (_, n) => `3f2b1c4d-0a1b-4c2d-8e3f-${String(n).padStart(12, '0')}`,
);
const message = { id: ids[0], fromSupport: true, text: 'Здравствуйте', createdAt: 1 };

// `limit` is text, as in a query string, and is judged by its form: '030' is refused although it
// would read as 30.
test.each([
  ['the longest message', SupportSendRequest, { text: 'я'.repeat(2000) }, true],
  ['a longer message', SupportSendRequest, { text: 'я'.repeat(2001) }, false],
  ['a limit of 999', SupportPageQuery, { limit: '999' }, true],
  ['a limit of 0', SupportPageQuery, { limit: '0' }, false],
  ['a limit with a leading zero', SupportPageQuery, { limit: '030' }, false],
  ['a limit of 1000', SupportPageQuery, { limit: '1000' }, false],
  ['a plain message', SupportMessage, message, true],
  [
    'a read message',
    SupportMessage,
    { ...message, readAt: 2, editedAt: null, canEdit: false },
    true,
  ],
  ['a message with an unknown field', SupportMessage, { ...message, phone: '9130000001' }, false],
  [
    'a desk that is on line for good',
    SupportMe,
    { agent: false, online: true, away: false, nextOnlineAt: null, unread: 0, agentUnread: 0 },
    true,
  ],
  ['a long question', FaqUpsertRequest, { question: 'я'.repeat(201), answer: 'я' }, false],
  ['a full FAQ', FaqOrderRequest, { ids: ids.slice(1) }, true],
  ['an id too many', FaqOrderRequest, { ids }, false],
  ['an id twice', FaqOrderRequest, { ids: [ids[0], ids[0]] }, false],
  ['no ids', FaqOrderRequest, { ids: [] }, false],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});

// With a raw slash, `a/b` would read as two path segments and match another route.
test('encodes ids in paths', () => {
  expect(SUPPORT_PATHS.faqItem('a/b')).toBe('/support/faq/a%2Fb');
  expect(SUPPORT_PATHS.agentThreadRead('a/b')).toBe('/support/threads/a%2Fb/read');
});
