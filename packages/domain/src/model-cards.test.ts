/*
 * Checks the model cards: that they follow the price list, fall back to the first model, and name
 * a model or a single bike correctly. The cards and prices are shared by the whole module, so
 * tests that change prices rely on the reset after each test.
 */
import { afterEach, describe, expect, it } from 'vitest';
import {
  bikeAt,
  bikeById,
  bikeIndexOf,
  bikeNumberFromTitle,
  BIKES,
  bikeSubline,
  shortModelName,
} from './model-cards';
import { bikeLabel } from './uncalled/model-cards';
import { applyPriceOverrides } from './tariffs';

afterEach(() => applyPriceOverrides({}));

it('shows the prices in force', () => {
  // Taken before the price changes on purpose: a card already held must show the new price through
  // its tariff.
  const card = bikeById('u5-45');
  applyPriceOverrides({ 'rent:u5-45:week': 500_000 });
  expect(card.tariff.priceKopecks.week).toBe(500_000);
});

it('falls back to the first card', () => {
  const [first] = BIKES;
  // None of these is a valid position, so each lookup finds undefined and falls back.
  for (const index of [-1, 1.5, BIKES.length, NaN]) expect(bikeAt(index)).toBe(first);
  expect(bikeById('x1')).toBe(first);
  expect(bikeIndexOf('x1')).toBe(0);
  expect(bikeIndexOf('u9-52')).toBe(BIKES.length - 1);
});

// The capacity goes only when a space precedes it, so a bare "45ah" stays a name.
it.each([
  ['ZEVOVO W-33 max+ 30ah', 'ZEVOVO W-33 max+'],
  ['ZEVOVO U5  45 AH', 'ZEVOVO U5'],
  ['45ah', '45ah'],
])('shortens %j', (name, short) => {
  expect(shortModelName(name)).toBe(short);
});

describe('a card', () => {
  const card = bikeById('u3-pro-30');
  const bike = { ...card, no: 'аа031' };

  it('names the model, and the board number when it is one bike', () => {
    expect([bikeLabel(card), bikeSubline(card)]).toEqual(['ZEVOVO U3 pro', 'Аккумулятор 30 А·ч']);
    expect([bikeLabel(bike), bikeSubline(bike)]).toEqual([
      'ZEVOVO U3 pro, борт № аа031',
      'Борт № аа031 · 30 А·ч',
    ]);
  });
});

// The last word needs both a letter and a digit and at most 12 characters: two letters with ten
// digits pass, with eleven they don't.
it.each([
  ['ZEVOVO U2 PRO аа031 ', 'аа031'],
  ['ZEVOVO 031', null],
  ['ZEVOVO pro', null],
  ['ZEVOVO аа12345678901', null],
  ['ZEVOVO аа1234567890', 'аа1234567890'],
  ['', null],
  [null, null],
])('finds the board number in %j', (title, number) => {
  expect(bikeNumberFromTitle(title)).toBe(number);
});
