/*
 * Checks what an accepted edition of a document permits and which editions may be recorded.
 * Permissions are tested on the days around each threshold, where a comparison that is off by one
 * would show. Recording is tested separately for dates and for other texts, because texts such as
 * "legacy-1" may be recorded while they permit no pushes.
 */
import { expect, test } from 'vitest';
import {
  acceptableEdition,
  acceptableOfferEdition,
  adsAllowsPush,
  CURRENT_ADS_EDITION,
  CURRENT_PDN_EDITION,
  editionAtLeast,
  PDN_EDITIONS,
  pdnAllowsGooglePush,
  pdnAllowsPush,
} from './consents';
import { adsAllowsTargeting } from './uncalled/consents';

test('an edition reaches every earlier one, a text that is no date reaches none', () => {
  expect(editionAtLeast(CURRENT_PDN_EDITION, PDN_EDITIONS.staffPush)).toBe(true);
  expect(editionAtLeast('legacy-1', PDN_EDITIONS.push)).toBe(false);
  // Compared as plain text, "2026-1-8" would come after "2026-01-01", so the form of the date has
  // to be checked first.
  expect(editionAtLeast('2026-1-8', '2026-01-01')).toBe(false);
});

test.each([
  ['2026-10-08', false, false],
  ['2026-10-09', true, false],
  ['2026-10-24', true, false],
  ['2026-10-25', true, true],
  ['staff', false, false],
])('the consent of %s allows pushes: %s, through Google: %s', (edition, push, google) => {
  expect(pdnAllowsPush(edition)).toBe(push);
  expect(pdnAllowsGooglePush(edition)).toBe(google);
});

test('advertising by push needs its own consent', () => {
  // No consent, a dated one from before pushes were covered, and the current one.
  const editions = [null, '2026-10-06', CURRENT_ADS_EDITION];
  expect(editions.map(adsAllowsPush)).toEqual([false, false, true]);
  expect(editions.map(adsAllowsTargeting)).toEqual([false, false, true]);
});

// With 2026-11-08 current, 2026-11-01 is refused because it lies after 2026-10-26 and is no known
// edition. Before that gap any date passes, even 2020-01-01. With 2026-10-26 current the gap
// doesn't apply, and only later dates and "staff" are refused.
test.each([
  ['2026-11-08', '2026-11-08', true],
  ['2026-11-01', '2026-11-08', false],
  ['2026-11-09', '2026-11-08', false],
  ['2026-10-26', '2026-11-08', true],
  ['2020-01-01', '2026-11-08', true],
  ['legacy-1', '2026-11-08', true],
  ['staff', '2026-11-08', false],
  ['2026-10-26', '2026-10-26', true],
  ['2026-10-22', '2026-10-26', true],
  ['2026-10-27', '2026-10-26', false],
])('%s is recorded while %s is current: %s', (edition, current, acceptable) => {
  expect(acceptableEdition(edition, current)).toBe(acceptable);
});

// Dates up to 2026-10-06 pass, then just 2026-11-16 itself; the days next to both bounds are
// refused.
test.each([
  ['2026-10-06', true],
  ['2026-10-07', false],
  ['2026-11-15', false],
  ['2026-11-16', true],
  ['2026-11-17', false],
  ['legacy-1', true],
  ['staff', false],
])('the offer of %s is recorded: %s', (edition, acceptable) => {
  expect(acceptableOfferEdition(edition)).toBe(acceptable);
});
