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
  await load();
  expect(listed()).toBe(first);

  const failure = new ApiError(0, 'network');
  fetch.mockRejectedValueOnce(failure);
  await load();
  expect(store.getState()).toMatchObject({ list: first, error: failure });

  fetch.mockResolvedValueOnce({ prices: {} });
  await load();
  expect(applyPrices).toHaveBeenLastCalledWith({});
  expect(store.getState()).toMatchObject({ list: { prices: {} }, error: null });
});
