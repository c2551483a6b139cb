/*
 * Checks that every label quoted in «» in a support answer equals, letter case aside, some fixed
 * string of `ru`, so renaming a button there fails this test until the answer follows.
 */
import { SUPPORT_FAQ_SEED } from '@tavo/domain/support-faq';
import { expect, test } from 'vitest';
import { ru } from './ru';

function textsOf(value: unknown): string[] {
  if (typeof value === 'string') return [value.toLowerCase()];
  // Functions yield nothing, so a label that exists only inside a template function counts as
  // missing.
  return typeof value === 'object' && value ? Object.values(value).flatMap(textsOf) : [];
}

test('the answers of the support desk name buttons and tabs as the app does', () => {
  // The lookbehind leaves the opening quote out of the match; `?? []` covers answers that quote no
  // label, where `match` returns null.
  const labels = SUPPORT_FAQ_SEED.flatMap(({ answer }) => answer.match(/(?<=«)[^»]+/g) ?? []);
  const texts = new Set(textsOf(ru));
  expect(labels.filter((label) => !texts.has(label.toLowerCase()))).toEqual([]);
});
