import type { StaffOrder } from '@tavo/contract/schemas/orders';
import { act, renderHook } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { runOrderAction } from './orders-calls';
import { useOrderActions } from './use-order-actions';

vi.mock('./orders-calls', () => ({ runOrderAction: vi.fn(async () => ({ ok: true })) }));

it('takes no second step before the cards show the first one', async () => {
  let listArrives = () => {};
  const after = () => new Promise<void>((resolve) => (listArrives = resolve));
  const { result } = renderHook(() => useOrderActions(after));
  const take = () => act(async () => void result.current.actions.take({ id: '7' } as StaffOrder));

  await take();
  expect(result.current.actions.busy).toBe(true);
  await take();
  expect(runOrderAction).toHaveBeenCalledOnce();
  await act(async () => listArrives());
  expect(result.current.actions.busy).toBe(false);
});
