/*
 * Tests who may save prices, that a save is all or nothing, and that parks don't mix.
 */
import { FINANCE_PATHS } from '@tavo/contract/finance';
import { applyPriceOverrides } from '@tavo/domain/tariffs';
import { expect, it } from 'vitest';
import { openTestPark } from '../../test-park';

const WEEK = 'rent:u5-45:week';

it('keeps overrides only, all of a save or none, whatever another park has set', async () => {
  const { park, as } = await openTestPark();
  const save = (prices: object, phone = '9130000004') =>
    as(phone)('POST', FINANCE_PATHS.prices, { prices });
  // Writes to the domain's shared table, as another park would; the list must still show 480_000.
  applyPriceOverrides({ [WEEK]: 100 });

  expect((await save({ [WEEK]: 520_000 }, '9130000003')).status).toBe(403);
  // The first key is valid, yet must not be kept.
  expect((await save({ [WEEK]: 520_000, 'rent:none:week': 100 })).status).toBe(400);
  const { items } = (await save({ 'rent:u2-45:month': null })).body;
  expect(items).toContainEqual({ key: WEEK, kopecks: 480_000, baseKopecks: 480_000 });
  expect(park.showroom.prices).toEqual({});
});
