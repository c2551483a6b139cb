/*
 * Drives the editing hook against the shared orders store, which holds just the order `a` before
 * each test. Network-bound store methods are mocked, so what the hook shows depends on the stored
 * order and on the error it is given.
 */
import type { RiderOrder } from '@tavo/contract/schemas/orders';
import { act, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { ru } from '@/i18n';
import { toastStore } from '@/ui/sheets/toast-store';
import { orderOf } from '../booking/catalog-testing';
import { orders } from './orders';
import { useOrderEditing } from './use-order-editing';

const list = (order: RiderOrder) => orders.store.setState({ status: 'ready', orders: [order] });

beforeEach(() => list(orderOf('a')));
afterEach(() => vi.restoreAllMocks());

it.each([
  ['cancelled', ru.orders226.doneCancelled],
  ['in_progress', ru.orders226.failNotOpen],
] as const)('says what the park has made of a booking that it has %s', async (status, text) => {
  vi.spyOn(orders, 'patch').mockRejectedValue(new ApiError(409, 'not_open'));
  // The mocked refresh is what brings the new status into the store. The refused patch has to pass
  // through it, as the toast text is chosen from the order stored afterwards.
  vi.spyOn(orders, 'refresh').mockImplementation(async () => list(orderOf('a', { status })));
  const { result } = renderHook(useOrderEditing);
  act(() => result.current.open({ kind: 'move', order: orderOf('a'), draft: null }));
  // `patch` returns nothing to wait for; the async `act` lets its promise chain settle before the
  // toast is read.
  await act(async () => result.current.patch(orderOf('a'), { startDate: '2026-03-13' }, () => ''));
  expect(toastStore.getState()).toMatchObject({ text, tone: 'error' });
  expect(result.current.isOpen).toBe(false);
});

it('shows the booking as it is now, not as it was when its sheet opened', async () => {
  const { result } = renderHook(useOrderEditing);
  act(() => result.current.open({ kind: 'change', order: orderOf('a'), changes: {} }));
  act(() => list(orderOf('a', { term: 'month' })));
  expect(result.current.edit?.order.term).toBe('month');
});
