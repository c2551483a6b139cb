import type { CatalogPrices } from '@tavo/contract/schemas/finance';
import { expect, it, vi } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { createPrices } from './prices-store';

it('draws its users anew when the prices have changed, and keeps them after a failure', async () => {
  const fetch = vi.fn(async (): Promise<CatalogPrices> => ({ prices: { 'rent:u5-45:week': 9 } }));
  const applyPrices = vi.fn();
  const { store, load } = createPrices({ fetch, applyPrices });
  const first = await load();
  expect(applyPrices).toHaveBeenLastCalledWith({ 'rent:u5-45:week': 9 });
  expect(await load()).toBe(first);

  const failure = new ApiError(0, 'network');
  fetch.mockRejectedValueOnce(failure);
  expect(await load()).toBe(first);
  expect(store.getState().error).toBe(failure);

  fetch.mockResolvedValueOnce({ prices: {} });
  expect(await load()).toEqual({ prices: {} });
  expect(applyPrices).toHaveBeenLastCalledWith({});
  expect(store.getState().error).toBeNull();
});
