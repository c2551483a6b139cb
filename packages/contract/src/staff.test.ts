/*
 * Checks the staff schemas at their limits and the encoding of ids in the staff paths. Each table
 * row pairs a schema with a value and says whether Check must accept it. Check only answers yes or
 * no: it converts nothing and fills in no defaults, so a value is judged exactly as written.
 */
import { Check } from 'typebox/value';
import { expect, test } from 'vitest';
import { ClientList, ClientListQuery, CrmIdParams } from './schemas/staff';
import { PointQuery, ReferralInviteRemoveRequest, RepairRequest } from './schemas/staff-metrics';
import { IdParams, NoteRequest, RiderActionRequest } from './schemas/staff-riders';
import { ADMIN_PATHS } from './staff';
import { REFERRAL_INVITE_PATHS } from './staff-metrics';

/**
 * One count for each name in CLIENT_TABS. ClientList refuses both a missing and an extra key.
 */
const counts = { all: 1, rent: 0, overdue: 0, verified: 0, unverified: 0, app: 0, noapp: 1 };
const list = { items: [], counts, syncedAt: null };
/**
 * Rest destructuring leaves an object without the `noapp` key, not one whose key is undefined.
 */
const { noapp: _, ...sixCounts } = counts;

// The repeated Cyrillic letter takes two bytes in UTF-8, so these rows also show that limits are
// in characters: a repair of 4000 passes and 4001 fails.
test.each([
  ['a count for each tab', ClientList, list, true],
  ['a tab without a count', ClientList, { ...list, counts: sixCounts }, false],
  ['a count for an unknown tab', ClientList, { ...list, counts: { ...counts, vip: 1 } }, false],
  ['an empty search', ClientListQuery, { q: '', tab: 'all' }, true],
  ['a search of 101 characters', ClientListQuery, { q: 'я'.repeat(101) }, false],
  ['an unknown tab', ClientListQuery, { tab: 'blacklist' }, false],
  ['a CRM id with a point', CrmIdParams, { crmId: '1.2' }, false],
  ['a branch id of 33 characters', PointQuery, { point: 'p'.repeat(33) }, false],
  ['the longest repair', RepairRequest, { text: 'я'.repeat(4000) }, true],
  ['a repair too long', RepairRequest, { text: 'я'.repeat(4001) }, false],
  ['an invited phone', ReferralInviteRemoveRequest, { phone: '9130000000' }, true],
  ['an invited phone with a plus', ReferralInviteRemoveRequest, { phone: '+79130000000' }, false],
  ['the longest note', NoteRequest, { text: 'я'.repeat(1000) }, true],
  ['a note too long', NoteRequest, { text: 'я'.repeat(1001) }, false],
  ['an empty note', NoteRequest, { text: '' }, false],
  ['a bike id in capitals', RiderActionRequest, { action: 'swapBike', bikeId: 'U9' }, false],
  ['an unknown action', RiderActionRequest, { action: 'delete' }, false],
  ['a rider id that is no UUID', IdParams, { id: '17' }, false],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});

// A raw slash would split an id into two path segments. riderNote builds on riderNotes and that on
// rider, so a second encoding along the way would show up as %252F.
test('paths encode each id once', () => {
  expect(ADMIN_PATHS.riderNote('a/b', 'c/d')).toBe('/admin/riders/a%2Fb/notes/c%2Fd');
  expect(ADMIN_PATHS.unitRepairState('a/b')).toBe('/admin/units/a%2Fb/repair-state');
  expect(REFERRAL_INVITE_PATHS.inviteRemove('a/b')).toBe(
    '/admin/riders/a%2Fb/referral/invites/remove',
  );
});
