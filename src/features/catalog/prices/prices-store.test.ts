/*
 * Checks what the price store keeps, replaces and applies as answers and failures follow one
 * another. Both tests load several times on one store, so each step builds on the state that the
 * step before has left.
 */
import type { CatalogPrices } from '@tavo/contract/schemas/finance';
import { expect, it, vi } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { createPrices } from './prices-store';

it('draws its users anew when the prices have changed, and keeps them after a failure', async () => {
  const fetch = vi.fn(async (): Promise<CatalogPrices> => ({ prices: { 'rent:u5-45:week': 9 } }));
  const applyPrices = vi.fn();
  const { store, load } = createPrices({ fetch, applyPrices });
  const listed = () => store.getState().list;
  await load();
  const first = listed();
  expect(first).not.toBeNull();
  expect(applyPrices).toHaveBeenLastCalledWith({ 'rent:u5-45:week': 9 });
  // The mock builds a new object with equal content for each call. The store must still keep the
  // first one, as a new reference would redraw everyone who shows a price.
  await load();
  expect(listed()).toBe(first);

  const failure = new ApiError(0, 'network');
  fetch.mockRejectedValueOnce(failure);
  await load();
  expect(store.getState()).toMatchObject({ list: first, error: failure });

  // An empty list is an answer too: it has to reach the price table and clear the error of the
  // failed load.
  fetch.mockResolvedValueOnce({ prices: {} });
  await load();
  expect(applyPrices).toHaveBeenLastCalledWith({});
  expect(store.getState()).toMatchObject({ list: { prices: {} }, error: null });
});

it('goes by the built-in prices where the park has no list, but not while it can’t tell', async () => {
  const failures = [
    new ApiError(0, 'network'),
    new ApiError(503, 'unknown'),
    new ApiError(429, 'rate_limited'),
  ];
  const fetch = vi.fn(async (): Promise<CatalogPrices> => {
    throw failures.shift() ?? new ApiError(404, 'not_found');
  });
  const { store, load } = createPrices({ fetch, applyPrices: vi.fn() });
  const seen = [];
  // The first three calls use up `failures` and leave the list null. The fourth gets the 404,
  // which stands for "no price list" and gives an empty one.
  for (let call = 0; call < 4; call++) {
    await load();
    seen.push(store.getState().list);
  }
  expect(seen).toEqual([null, null, null, { prices: {} }]);

  const list = { prices: { 'rent:u5-45:week': 9 } };
  fetch.mockResolvedValueOnce(list);
  await load();
  // This load meets the 404 again, but a list that is already known wins over the empty one.
  await load();
  expect(store.getState().list).toBe(list);
});
