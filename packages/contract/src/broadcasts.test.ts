/*
 * Checks the broadcast and template schemas and the encoding of ids in the cancel paths. Table
 * rows give a schema, a value and whether it must be accepted. Several come in pairs on both sides
 * of a limit, so moving the limit either way breaks one of them.
 */
import { Check } from 'typebox/value';
import { expect, test } from 'vitest';
import { BROADCAST_PATHS } from './broadcasts';
import { AdminBroadcast, BroadcastBody, BroadcastQuery, TemplateBody } from './schemas/broadcasts';

/**
 * Has no seriesId, and is accepted both like this and with seriesId null.
 */
const broadcast = {
  id: 'b1',
  title: 'Скидка',
  text: '',
  audience: 'all',
  advertising: true,
  sendAt: null,
  sentAt: null,
  cancelledAt: null,
  recipients: null,
  createdAt: 1,
  state: 'scheduled',
};

// The audience is strict in AdminBroadcast and loose in BroadcastBody: 'cats' fails the first and
// passes the second, which refuses 33 characters. Titles differ as well: a broadcast takes 500
// letters, while a template already refuses 201.
test.each([
  ['a single broadcast', AdminBroadcast, broadcast, true],
  ['a broadcast outside of a series', AdminBroadcast, { ...broadcast, seriesId: null }, true],
  ['a broadcast to nobody we know', AdminBroadcast, { ...broadcast, audience: 'cats' }, false],
  ['an audience left to the server to refuse', BroadcastBody, { audience: 'cats' }, true],
  ['an audience of 33 characters', BroadcastBody, { audience: 'x'.repeat(33) }, false],
  ['the longest title', BroadcastBody, { title: 'я'.repeat(500) }, true],
  ['a longer title', BroadcastBody, { title: 'я'.repeat(501) }, false],
  ['501 riders', BroadcastBody, { riderIds: Array(501).fill('r') }, false],
  ['a rider id of 37 characters', BroadcastBody, { riderIds: ['r'.repeat(37)] }, false],
  ['an unknown field', BroadcastBody, { title: 'x', urgent: true }, false],
  ['a page of one state', BroadcastQuery, { limit: '20', state: 'sent' }, true],
  ['a template title of 201 characters', TemplateBody, { title: 'я'.repeat(201) }, false],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});

// One broadcast and a series are cancelled at different addresses, so both are compared in full.
test('encodes ids in paths', () => {
  expect(BROADCAST_PATHS.cancel('a/b')).toBe('/admin/broadcasts/a%2Fb/cancel');
  expect(BROADCAST_PATHS.cancelSeries('a/b')).toBe('/admin/broadcasts/series/a%2Fb/cancel');
});
