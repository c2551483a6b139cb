/*
 * Runs bookingView on one complete draft at a fixed time and varies what surrounds it: stock,
 * whether prices are known, and the price itself. Together the cases show that `ready`,
 * `calculation` and `hint` are decided separately, so a booking can have a sum and not be ready,
 * or be ready without a sum.
 */
import type { AvailabilityResponse } from '@tavo/contract/schemas/orders';
import { applyPriceOverrides } from '@tavo/domain/tariffs';
import { afterEach, expect, it } from 'vitest';
import { pickupDayChips } from '@/features/catalog/orders/pickup-days';
import { pickerModels } from '@/features/catalog/picker/picker-models';
import { ru } from '@/i18n';
import type { BookingDraft } from './booking-draft';
import { bookingView } from './booking-view';
import { bookedU5, WEDNESDAY_MORNING } from './catalog-testing';

// Overrides act on prices that the tests share, so one left in place would change the sums of the
// next test.
afterEach(() => applyPriceOverrides({}));

/**
 * Leaves `extraAh` out and has a comment of spaces. The expected order has 30 and an empty
 * comment, so both are settled on the way from draft to order.
 */
const draft: BookingDraft = {
  modelId: 'u5-45',
  term: 'week',
  startDate: '2026-03-12',
  pickupSlot: '12:00-15:00',
  extraBattery: true,
  helmet: false,
  gloves: false,
  comment: '  ',
};

const viewWith = (availability: AvailabilityResponse, arePricesKnown = true) =>
  bookingView({
    draft,
    model: pickerModels().find(({ line }) => line === 'u5') ?? null,
    days: pickupDayChips(WEDNESDAY_MORNING),
    availability,
    firstRentDiscount: true,
    arePricesKnown,
    now: WEDNESDAY_MORNING,
  });

const inStock: AvailabilityResponse = { 'u5-45': { kind: 'count', free: 1 } };

it('offers a complete draft as an order', () => {
  const { ready, hint } = viewWith(inStock);
  expect(ready?.order).toEqual(bookedU5);
  expect(hint).toBeNull();
});

it('sends nothing while nobody knows whether the bike is there', () => {
  // No entry for the model means its stock is unknown, which isn't the same as none free. The sum
  // stays, since it doesn't depend on stock.
  const { ready, hint, calculation } = viewWith({});
  expect(ready).toBeNull();
  expect(hint).toBe(ru.orders.stockUnknown);
  expect(calculation).not.toBeNull();
});

it("tells no sum before the park's prices are known", () => {
  // Unknown prices take away the sums but not the booking: it stays ready with a null total.
  const { ready, calculation } = viewWith(inStock, false);
  expect(calculation).toBeNull();
  expect(ready).toMatchObject({ total: null, confirm: { money: null } });
});

it('neither shows nor sends a sum with kopecks', () => {
  // Overrides are in kopecks: 480_050 is 4800 roubles and 50 kopecks. The prices count as known
  // here, so the missing quote also blocks the order.
  applyPriceOverrides({ 'rent:u5-45:week': 480_050 });
  const { ready, calculation } = viewWith(inStock);
  expect([ready, calculation]).toEqual([null, null]);
});
