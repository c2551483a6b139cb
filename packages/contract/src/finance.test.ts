/*
 * Checks the schemas for prices, finance settings and an empty body. Each row gives a value and
 * whether Check must accept it.
 */
import { Check } from 'typebox/value';
import { expect, test } from 'vitest';
import { CatalogPrices, EmptyBody, FinanceSettingsRequest, PricesRequest } from './schemas/finance';

/**
 * Every price gets its own key, from rent:0 on, because fromEntries would merge equal keys and the
 * count would come out too low.
 */
const prices = (count: number) => ({
  prices: Object.fromEntries(Array.from({ length: count }, (_, i) => [`rent:${i}`, 0])),
});

// A price is a whole number up to 100,000,000, or null to take an override away. EmptyBody accepts
// null, but an object with a field is refused.
test.each([
  ['an override taken away', PricesRequest, { prices: { 'rent:u9-52:twoWeeks': null } }, true],
  ['the highest price', PricesRequest, { prices: { 'rent:x:week': 100_000_000 } }, true],
  ['a price above the highest', PricesRequest, { prices: { 'rent:x:week': 100_000_001 } }, false],
  ['a price with kopeck fractions', PricesRequest, { prices: { 'rent:x:week': 0.5 } }, false],
  ['a key with a slash', PricesRequest, { prices: { 'rent/x': 1 } }, false],
  ['100 prices', PricesRequest, prices(100), true],
  ['101 prices', PricesRequest, prices(101), false],
  ['prices without lines', CatalogPrices, { prices: {} }, true],
  [
    'the same expense type twice',
    FinanceSettingsRequest,
    { marketingExpenseTypeIds: ['a', 'a'] },
    false,
  ],
  ['no body', EmptyBody, null, true],
  ['a body with a field', EmptyBody, { force: true }, false],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});
