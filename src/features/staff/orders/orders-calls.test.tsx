/*
 * Checks the order calls at the point where requests leave: the request function is a mock, and
 * the session hands each call the same token. The cases cover the paths asked for, the look at an
 * order before it is cancelled, and the words a refusal is turned into.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { ru } from '@/i18n';
import { attempt } from '../api/staff-call';
import { fetchOrders, runOrderAction } from './orders-calls';

/**
 * `vi.mock` is moved above the imports, so the mock its factory uses must be hoisted as well.
 */
const request = vi.hoisted(() => vi.fn());
vi.mock('@/core/http/request', () => ({ request }));
vi.mock('@/core/session/session', () => ({
  session: { authorized: (call: (token: string) => unknown) => call('token') },
}));

// The reset also removes replies still queued by a test. `void` matters: Vitest would take a
// returned function, which the mock is, for a cleanup step.
beforeEach(() => void request.mockReset());

const sent = () => request.mock.calls.map(([path, { body }]) => [path, body]);
const CANCEL = {
  type: 'status',
  status: 'cancelled',
  reason: 'Передумал',
  clientNote: '',
} as const;

// The space in the cursor `17 a` has to arrive as `%20`, and a null status or cursor adds no
// parameter.
it.each([
  { status: null, cursor: null, path: '/admin/orders' },
  { status: 'new', cursor: null, path: '/admin/orders?status=new' },
  { status: null, cursor: '17 a', path: '/admin/orders?cursor=17%20a' },
] as const)('asks for $path', async ({ status, cursor, path }) => {
  await fetchOrders(status, cursor);
  expect(request).toHaveBeenCalledWith(path, expect.objectContaining({ accessToken: 'token' }));
});

it('cancels a booking that is still open, without an empty note', async () => {
  const order = { status: 'cancelled' };
  // The first reply answers the read, the second the status change; the result must carry the
  // second.
  request.mockResolvedValueOnce({ status: 'in_progress' }).mockResolvedValueOnce(order);
  expect(await runOrderAction('7', CANCEL)).toEqual({ ok: true, order });
  expect(sent()).toEqual([
    ['/admin/orders/7', undefined],
    ['/admin/orders/7/status', { status: 'cancelled', reason: 'Передумал' }],
  ]);
});

// The order has to be seen open before it is cancelled. A read that fails stops the cancellation
// just as a closed or absent order does, so the read stays the only request.
it.each([
  ['has been issued', () => Promise.resolve({ status: 'done' }), 'Бронь уже в другом статусе'],
  ['is gone', () => Promise.resolve(null), 'Бронь уже в другом статусе'],
  ["can't be read", () => Promise.reject(new ApiError(0, 'network')), ru.errors.network],
])('sends no cancellation for an order that %s', async (_, read, text) => {
  request.mockImplementationOnce(read);
  expect(await runOrderAction('7', CANCEL)).toEqual({
    ok: false,
    message: expect.stringContaining(text),
  });
  expect(sent()).toEqual([['/admin/orders/7', undefined]]);
});

const invalid = (field: string) =>
  new ApiError(400, 'invalid', undefined, undefined, [{ field, code: 'required' }]);

// A conflict is worded by its code only under status 409, so `out_of_stock` with 400 gets the
// general text. `constructor` is a name that plain objects inherit, and the lookup must not take
// it for a message. Of the refused fields, `reason` has words of its own here and `term` has not.
it.each([
  [new ApiError(409, 'not_open'), 'Бронь уже закрыта — менять нечего'],
  [new ApiError(409, 'constructor'), ru.errors.unknown],
  [new ApiError(400, 'out_of_stock'), ru.errors.unknown],
  [invalid('reason'), 'Напишите причину отмены'],
  [invalid('term'), ru.errors.unknown],
  [new TypeError('broken'), ru.errors.unknown],
])('puts the refusal %o into words', async (error, message) => {
  request.mockRejectedValue(error);
  const result = await runOrderAction('7', { type: 'config', body: { term: 'month' } });
  expect(result).toEqual({ ok: false, message });
});

// Destructuring null throws while the success value is being built; the caller must still get a
// failed result and not a rejected promise.
it('reports a failure when the success text needs more than the reply has', async () => {
  const call = () => Promise.resolve(null as unknown as { name: string });
  const result = await attempt(
    call,
    ({ name }) => name,
    () => 'не вышло',
  );
  expect(result).toEqual({ ok: false, message: 'не вышло' });
});
