/*
 * Checks which marks and forms a viewer is offered for open, settled and absent links, and how a
 * new client's draft is cleaned or held back. The first test joins referralView and referralPaths,
 * as the screen does.
 */
import type { ReferralRecord } from '@tavo/contract/schemas/blacklist';
import { expect, it } from 'vitest';
import { clientProblems } from './referral-drafts';
import { referralPaths, referralView } from './referral-views';

const link = { refereeId: '7', createdAt: 0, discountUsedAt: null, bonusPaidAt: null };
/**
 * Cast because the names are left out; they only go into texts that this test doesn't read.
 */
const open = link as ReferralRecord;
/**
 * Zero is a real time here, so these cases also prove that "given" is tested against null and not
 * by truthiness.
 */
const settled = { ...open, discountUsedAt: 0, bonusPaidAt: 0 };

it.each([
  [open, true, ['discount', 'bonus', 'invite', 'client']],
  [settled, true, ['invite', 'client']],
  [null, true, ['code', 'invite', 'client']],
  [open, false, []],
  [null, false, ['came alone']],
])('offers what is still open, and only to who may manage it (%#)', (own, canManage, offers) => {
  // The same record serves as the client's own link and as an invited friend, so one row covers
  // both the discount and the bonus.
  const view = referralView({ referredBy: own, invited: own ? [own] : [] }, canManage);
  const offered = [
    view.notReferred && 'came alone',
    view.discountMark?.what,
    view.invited[0]?.mark?.what,
    ...referralPaths(view, canManage),
  ];
  // Drops the false and undefined entries, leaving only what is offered, in order.
  expect(offered.filter(Boolean)).toEqual(offers);
});

it('cleans a new client for sending, and holds back one with a city number', () => {
  // The doubled and outer spaces go, and "8 (913) 000-10-01" loses its leading 8 and punctuation
  // to become 9130001001.
  const draft = { name: ' Белкина  Ольга ', phone: '8 (913) 000-10-01', paperConsent: true };
  expect(clientProblems(draft).body).toEqual({
    ...draft,
    name: 'Белкина Ольга',
    phone: '9130001001',
  });
  // Ten digits are not enough: the number must be a mobile one. The name is fine, so only the
  // phone has a text.
  expect(clientProblems({ ...draft, phone: '383 200-00-00' })).toEqual({
    name: null,
    phone: 'Нужен российский мобильный номер',
    body: null,
  });
});
