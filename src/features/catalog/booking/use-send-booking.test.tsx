/*
 * Runs the hook that sends a booking against spied stores: orders.create is replaced or watched,
 * and the loads answer at once. Each test renders the hook with a hand-built booking, calls
 * openSheet or send inside act, and then reads the error, the recap or the state of the sheet. The
 * spies outlive a single test, so call counts and price overrides are reset where a later check
 * depends on them.
 */
import type { NewOrder } from '@tavo/domain/orders';
import { applyPriceOverrides } from '@tavo/domain/tariffs';
import { act, renderHook } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { orders } from '@/features/catalog/orders/orders';
import { prices } from '@/features/catalog/prices/prices';
import { stock } from '@/features/catalog/stock/stock';
import { waitlist } from '@/features/catalog/waitlist/waitlist';
import { ru } from '@/i18n';
import type { ReadyBooking } from './booking-view';
import { bookedU5, orderOf } from './catalog-testing';
import { useSendBooking } from './use-send-booking';

// Vitest lifts this above the imports, so whatever they pull in gets an empty router module
// instead of the native one.
vi.mock('expo-router', () => ({}));

/** With an extra battery for a week. */
const U5_TOTAL = 8000;

/**
 * The cast allows a booking with just the order, the recap and the total. The empty recap matters
 * in the last test: there, all that send adds to it becomes visible.
 */
const readyOf = (order: NewOrder) =>
  ({ order, recap: [], total: U5_TOTAL }) as unknown as ReadyBooking;

// send waits for prices.load before it books, and a refusal reloads all four stores, so both ways
// need these stubs.
beforeEach(() => {
  for (const store of [orders, stock, prices, waitlist]) {
    vi.spyOn(store, 'load').mockResolvedValue();
    vi.spyOn(store, 'refresh').mockResolvedValue();
  }
});

test('that a bike was taken is not said of the next one, which can be booked', async () => {
  // The field error names the model, which makes the hook remember the variant as taken rather
  // than set an ordinary error.
  const taken = new ApiError(409, 'out_of_stock', undefined, undefined, [
    { field: 'modelId', code: 'out_of_stock' },
  ]);
  vi.spyOn(orders, 'create').mockRejectedValue(taken);
  const { result, rerender } = renderHook(
    (modelId: string) => useSendBooking(readyOf({ ...bookedU5, modelId }), modelId),
    { initialProps: 'u5-45' },
  );
  act(() => result.current.openSheet());
  await act(() => result.current.send());
  expect(result.current).toMatchObject({ error: ru.waitlist.taken, isSheetOpen: false });

  // The remembered id is u5-45; once the hook is rendered with u3-30 the two differ, and the
  // message is dropped during that rendering.
  rerender('u3-30');
  expect(result.current.error).toBeNull();
});

test('a sum that has changed by the time of the confirmation is shown first', async () => {
  // Spying again on the same method gives the existing spy, so calls left by an earlier test have
  // to be cleared before counting.
  const book = vi.spyOn(orders, 'create').mockClear();
  const { result } = renderHook(() => useSendBooking(readyOf(bookedU5), 'u5-45'));
  // The override lands inside load, just before send makes its quote, so the fresh total no longer
  // equals the confirmed 8000.
  vi.spyOn(prices, 'load').mockImplementation(async () =>
    applyPriceOverrides({ 'rent:u5-45:week': 900_000 }),
  );
  await act(() => result.current.send());
  // Reset before the assertions: a failing one would otherwise leave the override to the last
  // test, which needs the quote to be 8000 again.
  applyPriceOverrides({});
  expect(result.current.error).toBe(ru.orders.pricesChanged);
  expect(book).not.toHaveBeenCalled();
});

test('nothing is booked before its sum is known', async () => {
  // A null total stands for a sum that is still awaited: the sheet may open, but send returns
  // before it reaches the store.
  const ready = { order: { modelId: 'u5-45' }, recap: [], total: null } as unknown as ReadyBooking;
  const book = vi.spyOn(orders, 'create').mockClear();
  const { result, rerender } = renderHook(
    (current: ReadyBooking | null) => useSendBooking(current, 'u5-45'),
    { initialProps: ready as ReadyBooking | null },
  );
  act(() => result.current.openSheet());
  expect(prices.load).toHaveBeenCalled();
  await act(() => result.current.send());
  expect(book).not.toHaveBeenCalled();

  // The model id stays the same here, so it is the lost booking together with the unknown total
  // that closes the sheet.
  rerender(null);
  expect(result.current.isSheetOpen).toBe(false);
});

// The confirmed sum is 8000 in each round. An equal 8000 and a lower 7000 add no row; 11 700 adds
// one with the new total, its thousands parted by a no-break space.
test('a sum that rose while the rider confirmed is told', async () => {
  const book = vi.spyOn(orders, 'create');
  for (const [total, told] of [
    [8000, []],
    [7000, []],
    [11_700, [{ label: 'Итого при получении', value: '11\u00a0700 ₽', strong: true }]],
  ] as const) {
    book.mockResolvedValueOnce(orderOf('a', { quote: { ...orderOf('a').quote, total } }));
    const { result } = renderHook(() => useSendBooking(readyOf(bookedU5), 'u5-45'));
    await act(() => result.current.send());
    expect(result.current.recap).toEqual(told);
  }
});
