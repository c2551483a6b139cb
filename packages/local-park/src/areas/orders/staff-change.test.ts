/*
 * Tests how staff change a booked order, through the HTTP paths of a test park. Each test starts
 * from withBooking, which makes a new rider and books as that rider, then patches the order as a
 * manager. They look at the answer and also at what a change leaves behind: events, audit, history
 * and stock.
 */
import { ORDER_PATHS } from '@tavo/contract/orders';
import { expect, it } from 'vitest';
import { stockOf } from '../../records/stock';
import { U5_BOOKING } from '../../test-booking';
import { openTestPark } from '../../test-park';

const RIDER = '9130001001';
const TECHNICIAN = '9130000003';
const MANAGER = '9130000004';

/**
 * Returns the opened park along with the order's id, its staff path and a manager's client. Each
 * call opens another park, so tests share no orders.
 */
async function withBooking() {
  const opened = await openTestPark();
  await opened.control('newRider', { phone: RIDER, name: 'Смирнова Ольга' });
  const { body } = await opened.as(RIDER)('POST', ORDER_PATHS.mine, U5_BOOKING);
  const id: string = body.id;
  return { ...opened, id, path: ORDER_PATHS.staffOne(id), manager: opened.as(MANAGER) };
}

it('a change keeps the discount, and both sides, the history and the audit hear of it', async () => {
  const { park, id, path, manager, as, listen } = await withBooking();
  // Listening starts after the booking, so the events of the booking itself are not in these
  // lists.
  const [riderHeard, staffHeard] = [listen(RIDER, 'rider'), listen(MANAGER, 'staff')];

  const { body } = await manager('PATCH', path, { term: 'twoWeeks' });

  // The order was booked with 500 off as a first rent. The new term is quoted afresh, and the same
  // discount must still be in it: 13,500 less 500 gives 13,000.
  expect(body.quote).toMatchObject({ discount: 500, total: 13_000 });
  // The rider gets two events, one for the order and one for the notification; staff get only the
  // first.
  expect(riderHeard()).toEqual(['order.updated', 'notification.created']);
  expect(staffHeard()).toEqual(['order.updated']);
  expect(park.audit[0]).toMatchObject({ action: 'order.config', details: { orderId: id } });
  const [mine] = (await as(RIDER)('GET', ORDER_PATHS.mine)).body.items;
  expect(mine.events.at(-1)).toMatchObject({ kind: 'staff_changed', snapshot: { total: 13_000 } });
});

it('staff may move an order to a hidden line, and the bikes change places', async () => {
  const { park, path, manager, control } = await withBooking();
  await control('showroom', { hidden: ['w33'] });
  const free = (key: string) => {
    const stock = stockOf(park)[key];
    return stock?.kind === 'count' ? stock.free : NaN;
  };
  // Counted after the booking and the hiding, so the difference comes from the patch alone.
  const before = free('w33-max-30');

  const { body } = await manager('PATCH', path, { modelId: 'w33-max-30', mainAh: 30 });

  expect(body.modelId).toBe('w33-max-30');
  // The order now holds a w33-max-30, one fewer free, and no longer holds its u5-45, which leaves
  // 5 of those.
  expect([free('w33-max-30'), free('u5-45')]).toEqual([before - 1, 5]);
});

it.each([
  [{ kind: 'count', free: 0 }, 'out_of_stock'],
  [{ kind: 'unknown' }, 'availability_unknown'],
] as const)('a bike with the stock %j is refused, and nothing changes', async (stock, error) => {
  const { park, path, manager, control } = await withBooking();
  await control('showroom', { stock: { 'u2-pro-45': stock } });
  // Taken after the stock is set. The patch below also asks for another term, so an order that was
  // written in part before the refusal would show up in the comparison.
  const before = { order: await manager('GET', path), stock: stockOf(park) };

  const answer = await manager('PATCH', path, { modelId: 'u2-pro-45', term: 'month' });

  // The body holds the bare code with no `fields`, as forStaff rewrites the refusal for the desk.
  expect(answer).toEqual({ status: 409, body: { error } });
  expect({ order: await manager('GET', path), stock: stockOf(park) }).toEqual(before);
});

it('a closed order stays as it is, and a technician reaches none', async () => {
  const { id, path, manager, as } = await withBooking();
  // The technician is turned away from reading as well as from changing, since both routes ask for
  // `manageOrders`.
  expect((await as(TECHNICIAN)('GET', path)).status).toBe(403);
  expect((await as(TECHNICIAN)('PATCH', path, { term: 'month' })).status).toBe(403);

  await manager('POST', ORDER_PATHS.status(id), { status: 'cancelled', reason: 'Передумал' });
  const answer = await manager('PATCH', path, { term: 'month' });
  expect(answer).toEqual({ status: 409, body: { error: 'not_open' } });
});
