/*
 * Tests the price list, both the shared one and small tables made by createPriceTable. Server
 * prices are laid over built-in ones, and each application starts again from the built-in values.
 * Rows are changed in place so that holders see new prices, while listeners hear only of rows that
 * come or go.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import type { BikeVariant } from './bikes';
import {
  ALL_PRICE_KEYS,
  applyPriceOverrides,
  BIKE_TARIFFS,
  createPriceTable,
  currentPrices,
  EXTRA_BATTERY_PRICES,
  findBikeTariff,
  isPriceKey,
  onTariffRowsChange,
  PRICE_KEYS,
  priceOf,
  variantFor,
} from './tariffs';

// The shared table outlives a test, so an empty set of overrides puts the built-in prices back.
afterEach(() => applyPriceOverrides({}));

it('names its prices in the order of the price list', () => {
  // Seven bikes with three rents and a deposit make 28 keys, and two batteries with three terms
  // add 6.
  expect(PRICE_KEYS).toHaveLength(34);
  expect(PRICE_KEYS.slice(0, 5)).toEqual([
    'rent:w33-max-30:week',
    'rent:w33-max-30:twoWeeks',
    'rent:w33-max-30:month',
    'deposit:w33-max-30',
    'rent:u3-pro-30:week',
  ]);
  expect(PRICE_KEYS.slice(-4)).toEqual([
    'battery:30:month',
    'battery:45:week',
    'battery:45:twoWeeks',
    'battery:45:month',
  ]);
  expect(ALL_PRICE_KEYS).toEqual(PRICE_KEYS);
  expect(isPriceKey('toString')).toBe(false);
});

it('writes the server prices into the rows that everybody holds', () => {
  const listener = vi.fn();
  onTariffRowsChange(listener);
  // Taken before the prices arrive, to show that this very object is updated.
  const row = findBikeTariff('u5-45');
  applyPriceOverrides({ 'rent:u5-45:week': 500_000, 'battery:45:month': 1, 'rent:x1:week': 5 });
  expect(row?.priceKopecks).toEqual({ week: 500_000, twoWeeks: 910_000, month: 1_690_000 });
  expect(EXTRA_BATTERY_PRICES[45].month).toBe(1);
  expect(priceOf('battery:45:month')).toBe(1);

  // The weekly rent is missing from this second set and returns to 480,000; a deposit of 0 is a
  // real price, not a missing one.
  applyPriceOverrides({ 'deposit:u5-45': 0 });
  expect(row).toMatchObject({ priceKopecks: { week: 480_000 }, depositKopecks: 0 });
  expect(EXTRA_BATTERY_PRICES[45].month).toBe(550_000);
  expect(listener).not.toHaveBeenCalled();
});

it.each([
  [0, 0],
  [100_000_000, 100_000_000],
  [100_000_001, 480_000],
  [-1, 480_000],
  [0.5, 480_000],
  ['5', 480_000],
  [null, 480_000],
])('takes a price of %j as %d', (sent, inForce) => {
  // Whole numbers from 0 to 100,000,000 are accepted, both ends included; anything else leaves the
  // built-in price in force.
  applyPriceOverrides({ 'rent:u5-45:week': sent });
  expect(priceOf('rent:u5-45:week')).toBe(inForce);
});

it('gives no price for what is not in the list', () => {
  expect(priceOf('rent:x1:week')).toBeNull();
  expect(priceOf('constructor')).toBeNull();
});

it('finds the variant of a line by its main battery', () => {
  // toBe asks for the same object, so the variant found also follows later price changes.
  expect(variantFor('u3-pro', 45)).toBe(findBikeTariff('u3-pro-45'));
  expect(variantFor('u5', 30)).toBeNull();
  expect(variantFor('x1', 45)).toBeNull();
});

// One variant has no built-in prices and depends on the server; the other has them and stays in
// the list throughout.
describe('a variant without built-in prices', () => {
  const variants: BikeVariant[] = [
    { id: 'new', name: 'New 45ah', line: 'u5', batteryAh: 45 },
    { id: 'old', name: 'Old 45ah', line: 'u2', batteryAh: 45 },
  ];
  const full = {
    'rent:new:week': 1,
    'rent:new:twoWeeks': 2,
    'rent:new:month': 3,
    'deposit:new': 4,
  };
  // The cloned battery prices keep this table from touching the shared ones.
  const createTable = () =>
    createPriceTable(
      variants,
      { old: { week: 10, twoWeeks: 20, month: 30, deposit: 40 } },
      structuredClone(EXTRA_BATTERY_PRICES),
    );

  it('is for rent only while the server gives all of its prices', () => {
    const table = createTable();
    const listener = vi.fn();
    table.onTariffRowsChange(listener);
    const ids = () => table.rows.map((row) => row.id);
    expect(ids()).toEqual(['old']);

    // Three prices of four are not enough for a row, yet each valid one can already be read by its
    // key.
    table.applyPriceOverrides({ ...full, 'deposit:new': null });
    expect(ids()).toEqual(['old']);
    expect(table.priceOf('rent:new:week')).toBe(1);
    expect(listener).not.toHaveBeenCalled();

    table.applyPriceOverrides(full);
    // The new row comes first because rows follow the order of the variants, not of their arrival.
    const row = table.rows[0];
    expect(row).toMatchObject({ id: 'new', priceKopecks: { twoWeeks: 2 }, depositKopecks: 4 });
    table.applyPriceOverrides({ ...full, 'deposit:new': 5 });
    // The changed deposit raises no second call, since the set of rows stays the same.
    expect(listener).toHaveBeenCalledTimes(1);

    table.applyPriceOverrides({});
    expect(ids()).toEqual(['old']);
    expect(table.priceOf('rent:new:week')).toBeNull();
    table.applyPriceOverrides(full);
    // The row returns as the same object, so a reference held while it was gone is still good. Its
    // coming, going and return make three calls.
    expect(table.rows[0]).toBe(row);
    expect(listener).toHaveBeenCalledTimes(3);
  });

  it('has price keys, but no built-in prices', () => {
    const table = createTable();
    expect(table.ownerPriceKeys).toEqual(Object.keys(full));
    expect(table.isPriceKey('deposit:new')).toBe(true);
    expect(table.basePriceOrNull('deposit:new')).toBeNull();
    // Without an override there is no price in force, so the key is left out of the current prices
    // though it is a valid key.
    expect(table.currentPrices()).not.toHaveProperty('deposit:new');
    expect(table.allPriceKeys.slice(0, 5)).toEqual([...Object.keys(full), 'rent:old:week']);
  });
});

it('starts with the built-in rows and gives a fresh copy of the prices', () => {
  expect(BIKE_TARIFFS).toHaveLength(7);
  // Writing into the returned object must not reach the table.
  currentPrices()['rent:u5-45:week'] = 1;
  expect(priceOf('rent:u5-45:week')).toBe(480_000);
});
