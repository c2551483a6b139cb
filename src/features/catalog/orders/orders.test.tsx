/*
 * Checks that the bookings store becomes `ready` on the answer to the orders request alone, with
 * the session and the HTTP layer stubbed.
 */
import { ORDER_PATHS } from '@tavo/contract/orders';
import { expect, it, vi } from 'vitest';
import { orders } from './orders';

vi.mock('@/core/session/session', async () => {
  const { createStore } = await import('zustand/vanilla');
  const authorized = (call: (token: string) => unknown) => call('token');
  return { session: { store: createStore(() => ({})), authorized } };
});
vi.mock('@/core/http/request', () => ({
  // Paths other than the rider's orders get a promise that never settles, so a load that waited
  // for one would time out here.
  request: (path: string) =>
    path.startsWith(ORDER_PATHS.mine)
      ? Promise.resolve({ items: [], nextCursor: null })
      : new Promise(() => {}),
}));

it('knows the bookings while the prices and the stock hang', async () => {
  void orders.load();
  await vi.waitFor(() => expect(orders.store.getState().status).toBe('ready'));
});
