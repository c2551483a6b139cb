/*
 * Pins down the rouble sums of a first payment: list prices, promotion prices, price overrides and
 * the first-rent discount. The expected figures come from the real tariff table, so they change
 * with it. Overrides outlast the test that sets them, which is why they are cleared after each
 * one.
 */
import { afterEach, expect, it } from 'vitest';
import { firstRentDiscountDue, firstRentDiscountRub, quoteOrder } from './order-quote';
import { applyPriceOverrides } from './tariffs';

afterEach(() => applyPriceOverrides({}));

const order = {
  modelId: 'u5-45',
  term: 'week',
  startDate: '2026-03-09',
  extraBattery: false,
} as const;

it('adds up the first payment in roubles', () => {
  expect(quoteOrder(order, null)).toEqual({ rent: 4800, battery: 0, deposit: 2000, total: 6800 });
  const withBattery = {
    ...order,
    modelId: 'u3-pro-45',
    term: 'month',
    extraBattery: true,
  } as const;
  // 15 400 − 500 + 5500 + 2000 = 22 400; rent itself is reported before the discount.
  expect(quoteOrder(withBattery, null, { firstRentDiscount: true })).toEqual({
    rent: 15_400,
    battery: 5500,
    deposit: 2000,
    discount: 500,
    total: 22_400,
  });
});

it('takes the price of a promotion when it is one', () => {
  const quote = (priceNew: number) => quoteOrder(order, { priceNew }, { firstRentDiscount: true });
  // 2990 − 500 + 2000 = 4490.
  expect(quote(2990)).toMatchObject({ rent: 2990, discount: 500, total: 4490 });
  // The discount stops at the rent, so only the 2000 deposit is left to pay.
  expect(quote(300)).toMatchObject({ rent: 300, discount: 300, total: 2000 });
  expect(quote(0).rent).toBe(4800);
  expect(quote(99.5).rent).toBe(4800);
});

it('follows the prices in force', () => {
  applyPriceOverrides({ 'rent:u5-45:week': 500_000, 'deposit:u5-45': 0 });
  expect(quoteOrder(order, null)).toEqual({ rent: 5000, battery: 0, deposit: 0, total: 5000 });
  // This call replaces the earlier set as a whole, so the deposit is back at 2000. The promotion
  // below passes despite the odd kopecks because the list rent is then not converted: 100 + 2000 =
  // 2100.
  applyPriceOverrides({ 'rent:u5-45:week': 500_050 });
  expect(() => quoteOrder(order, null)).toThrow('quoteOrder: сумма 500050 коп. не в целых рублях');
  expect(quoteOrder(order, { priceNew: 100 }).total).toBe(2100);
});

it.each([
  ['модели нет в прайсе', { modelId: 'x1' }],
  ['дата начала не в виде YYYY-MM-DD', { startDate: '2026-02-30' }],
  [
    'такая ёмкость доп. АКБ модели не положена',
    { modelId: 'u9-52', extraBattery: true, extraAh: 30 },
  ],
  ['quoteOrder: срок — неделя', { term: 'day' as 'week' }],
])('fails on an unchecked order: %s', (message, change) => {
  expect(() => quoteOrder({ ...order, ...change }, null)).toThrow(message);
});

it.each([
  [300, 300],
  [4800, 500],
  [0, 0],
  [-5, 0],
])('takes the first-rent discount off a rent of %d', (rent, discount) => {
  expect(firstRentDiscountRub(rent)).toBe(discount);
});

it('is due the first-rent discount until the first rent', () => {
  const newcomer = { orderStatuses: [], crmRentStates: [], bikeId: null, rentStartedAt: null };
  const due = (change: object) => firstRentDiscountDue({ ...newcomer, ...change });
  expect(due({})).toBe(true);
  expect(due({ orderStatuses: ['cancelled'], crmRentStates: ['CANCELED'] })).toBe(true);
  expect(due({ orderStatuses: ['cancelled', 'in_progress'] })).toBe(false);
  expect(due({ crmRentStates: ['canceled'] })).toBe(false);
  expect(due({ bikeId: 'u5-45' })).toBe(false);
  // A start time of 0 is still a start; only null means that no rent has begun.
  expect(due({ rentStartedAt: 0 })).toBe(false);
});
