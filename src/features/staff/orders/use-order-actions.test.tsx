/*
 * Checks how order steps and sheets overlap in time, with promises that the test itself resolves.
 */
import type { StaffOrder } from '@tavo/contract/schemas/orders';
import { act, renderHook } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { runOrderAction } from './orders-calls';
import { useOrderActions } from './use-order-actions';

vi.mock('./orders-calls', () => ({ runOrderAction: vi.fn(async () => ({ ok: true })) }));

it('takes no second step of a booking before its card shows the first one', async () => {
  let listArrives = () => {};
  // Keeps the resolver, so the test decides when the reload is over and the order stops being
  // busy.
  const after = () => new Promise<void>((resolve) => (listArrives = resolve));
  const { result } = renderHook(() => useOrderActions(after));
  // `void` drops the step's promise: waiting for it would hang, as it ends only after
  // `listArrives`.
  const take = (id: string) =>
    act(async () => void result.current.actions.take({ id } as StaffOrder));

  await take('7');
  expect(result.current.actions.isBusy('7')).toBe(true);
  await take('7');
  expect(runOrderAction).toHaveBeenCalledOnce();
  await act(async () => listArrives());
  expect(result.current.actions.isBusy('7')).toBe(false);
});

it("leaves another booking's sheet open, though a step ends meanwhile", async () => {
  let answer = () => {};
  const answered = new Promise<void>((resolve) => (answer = resolve));
  vi.mocked(runOrderAction).mockImplementationOnce(async () => {
    await answered;
    return { ok: false, message: 'Нет связи' };
  });
  const { result } = renderHook(() => useOrderActions(async () => {}));
  // The step for order 7 is still waiting when the sheet of order 8 opens. Its failure may close
  // only a sheet of its own order.
  const { actions } = result.current;
  await act(async () => void actions.take({ id: '7' } as StaffOrder));
  act(() => actions.openCancel({ id: '8' } as StaffOrder));
  await act(async () => answer());
  expect(result.current.sheet?.order.id).toBe('8');
});
