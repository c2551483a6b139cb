/*
 * Checks which text a promotion's row and sheet show when stories carry texts of their own, and
 * how a rider's code gets into the invitation.
 */
import type { PublicLook } from '@tavo/contract/schemas/look';
import { EMPTY_PUBLIC_LOOK } from '@tavo/domain/look';
import { PROMOS } from '@tavo/domain/promotions';
import { expect, it } from 'vitest';
import { inviteShareText, promoRows, promoSheet } from './promo-views';

const story = (text: string) => ({ title: '', text, mediaUrl: null, thumbUrl: null });
/**
 * One story for each case: a changed text with spaces in front, a text for the friend's promotion,
 * which takes none, and a blank one.
 */
const look: PublicLook = {
  ...EMPTY_PUBLIC_LOOK,
  stories: {
    'offer-week4': story('  Своими словами'),
    'offer-friend': story('Другу — миллион'),
    'offer-first-rent': story('   '),
  },
};

it("takes a row's text from its story, unless that is blank or the friend's", () => {
  const [, friend, firstRent] = PROMOS.map(({ text }) => text);
  expect(promoRows(look).map(({ text }) => text)).toEqual(['  Своими словами', friend, firstRent]);
});

it("keeps the sheet's own lead, and invites only in the friend's", () => {
  expect(promoSheet(look, 'week4')).toMatchObject({
    lead: expect.stringMatching(/^Платите по неделям/),
    invite: false,
  });
  // The sums are joined by no-break spaces, so a plain space in the expected text would fail.
  expect(promoSheet(look, 'friend')).toMatchObject({
    lead: 'Тебе — 1\u00a0000\u00a0₽ на аренду, другу — 500\u00a0₽ на первую аренду любого байка.',
    invite: true,
  });
  // A name that plain objects inherit must not pass for a promotion's id.
  expect(promoSheet(look, 'constructor')).toBeNull();
});

it('shares the code as it is written, and encodes it in the link', () => {
  expect(inviteShareText('Я &1')).toMatch(/Мой код: Я &1\. Приложение: \S*\?ref=%D0%AF%20%261$/);
});
