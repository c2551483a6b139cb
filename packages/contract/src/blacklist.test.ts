/*
 * Checks the blacklist and referral schemas, then the paths that carry an id. The schema cases are
 * rows of name, schema, value and expected answer, run by one test body. The path tests compare
 * whole strings, so a changed address fails here too.
 */
import { Check } from 'typebox/value';
import { expect, test } from 'vitest';
import { BLACKLIST_PATHS, REFERRAL_PATHS } from './blacklist';
import {
  BlacklistAddRequest,
  BlacklistContactRequest,
  BlacklistRemoveRequest,
  ReferralLinkRequest,
  RiderReferrals,
} from './schemas/blacklist';

// Adding takes a number as it was typed, while removing wants bare digits: '+7 913 000-00-01'
// passes the first, '+79130000001' fails the second. An inviter must be named even when there is
// none: null passes, a left out referredBy doesn't.
test.each([
  ['a number in any form', BlacklistAddRequest, { phone: '+7 913 000-00-01' }, true],
  ['a long reason', BlacklistAddRequest, { phone: '1', reason: 'я'.repeat(301) }, false],
  ['the bare digits', BlacklistRemoveRequest, { phone: '9130000001' }, true],
  ['a number with +7', BlacklistRemoveRequest, { phone: '+79130000001' }, false],
  ['a contact taken off', BlacklistContactRequest, { phone: '' }, true],
  ['an empty code', ReferralLinkRequest, { code: '' }, false],
  ['a code of 21 characters', ReferralLinkRequest, { code: 'x'.repeat(21) }, false],
  ['a rider who came by himself', RiderReferrals, { referredBy: null, invited: [] }, true],
  ['referrals without the inviter', RiderReferrals, { invited: [] }, false],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});

// Both answers are spelled out: false gives blacklist=0 and doesn't drop the parameter.
test('says in the path whether a deleted rider is blacklisted', () => {
  expect(BLACKLIST_PATHS.deleteRider('a/b', true)).toBe('/admin/riders/a%2Fb?blacklist=1');
  expect(BLACKLIST_PATHS.deleteRider('a/b', false)).toBe('/admin/riders/a%2Fb?blacklist=0');
});

// The slash in 'a/b' would split the id into two path segments; encoded as %2F it stays one.
test('encodes ids in referral paths', () => {
  expect(REFERRAL_PATHS.mark('a/b')).toBe('/admin/riders/a%2Fb/referral/mark');
  expect(REFERRAL_PATHS.ofCrm('a/b')).toBe('/admin/crm/clients/a%2Fb/referrals');
});
