/*
 * Runs bookings through the API from the rider's and the manager's side: pricing, stock, refusals,
 * changes, cancelling, hand-out and paging, plus the waitlist. openPark builds a new park for each
 * test, with the clock at a known morning, free units, a registered rider and a manager. Tests
 * then send requests as either of them and look at the answers, the stock and the events sent.
 * Some write into park.showroom directly to bring about a shortage, a new price or a hidden line.
 */
import { ME_PATHS } from '@tavo/contract/me';
import { ORDER_PATHS } from '@tavo/contract/orders';
import type { RiderOrder, StaffOrder } from '@tavo/contract/schemas/orders';
import { WAITLIST_PATHS } from '@tavo/contract/waitlist';
import { CURRENT_OFFER_EDITION, CURRENT_PDN_EDITION } from '@tavo/domain/consents';
import { applyPriceOverrides } from '@tavo/domain/tariffs';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { createPark } from '../../create-park';
import { seedFreeUnits } from '../../cast/fleet';
import { stockOf } from '../../records/stock';
import { createServer } from '../../server/server';
import { U5_BOOKING as u5 } from '../../test-booking';

/** Wednesday, 11 March 2026, 10:00 in the park. */
const WEDNESDAY_MORNING = Date.UTC(2026, 2, 11, 3);

const consents = { pdn: CURRENT_PDN_EDITION, offer: CURRENT_OFFER_EDITION };

async function openPark() {
  const park = createPark();
  park.clock.set(WEDNESDAY_MORNING, true);
  seedFreeUnits(park);
  const server = await createServer(park);
  const account = park.accounts.open('9130000021');
  const manager = park.accounts.open('9130000004', {
    staff: { name: 'Котов Олег', role: 'manager', title: 'manager', password: null },
  });
  // Signs the account in once and returns a function that sends requests with that token.
  const as = (who: typeof account) => {
    const { accessToken } = park.sessions.signIn(who);
    return async (method: 'GET' | 'POST' | 'PATCH' | 'DELETE', path: string, payload?: object) => {
      const headers = { authorization: `Bearer ${accessToken}` };
      const answer = await server.inject({ method, url: `/api${path}`, payload, headers });
      return { status: answer.statusCode, body: answer.json() };
    };
  };
  const rider = as(account);
  await rider('POST', ME_PATHS.register, { name: 'Белова Анна', consents });
  const asManager = as(manager);
  // The spy still lets events through. It is set up after the registration, so the events of
  // signing up are not counted.
  const heard = vi.spyOn(park.events, 'send');
  // splice(0) empties the list of calls while reading it, so each call returns the names sent
  // since the previous one.
  const events = () => heard.mock.calls.splice(0).map(([, name]) => name);
  return { park, account, rider, manager: asManager, events };
}

// The overrides are set without naming a park, so they are shared between tests; a price raised in
// one test would otherwise carry over into the next.
afterEach(() => applyPriceOverrides({}));

describe('a booking', () => {
  it('is priced, takes its bike and battery from the stock, and reaches the staff', async () => {
    const { park, rider, manager, events } = await openPark();
    const { body: order } = await rider('POST', ORDER_PATHS.mine, u5);
    expect(order).toMatchObject({
      status: 'new',
      mainAh: 45,
      quote: { discount: 500, total: 7500 },
    });
    // The order matters here: toEqual compares the names in the sequence they were sent.
    expect(events()).toEqual(['order.created', 'order.updated', 'feed.updated']);
    expect(stockOf(park)).toMatchObject({ 'u5-45': { free: 4 }, 'battery:30': { free: 11 } });

    const mine = await rider('GET', ORDER_PATHS.mine);
    // The open order has taken the first-rent discount, so the next booking is no longer offered
    // it.
    expect(mine.body).toMatchObject({ items: [{ id: order.id }], firstRentDiscount: false });
    const fresh = await manager('GET', `${ORDER_PATHS.staff}?status=new`);
    expect(fresh.body.items).toMatchObject([{ id: order.id, rider: { name: 'Белова Анна' } }]);
    expect((await manager('GET', `${ORDER_PATHS.staff}?status=done`)).body.items).toEqual([]);
  });

  it('is refused for the reasons that the app tells apart', async () => {
    const { park, rider } = await openPark();
    const refusal = async (more: object) => {
      const { status, body } = await rider('POST', ORDER_PATHS.mine, { ...u5, ...more });
      // Flattens an answer into one list: status, error, then the values of each field error, as
      // in [400, 'invalid', 'startDate', 'invalid'].
      return [status, body.error, ...(body.fields ?? []).map(Object.values)].flat();
    };
    // 10 March is the day before the park's clock, so the date is refused.
    expect(await refusal({ startDate: '2026-03-10', pickupSlot: null })).toEqual([
      ...[400, 'invalid', 'startDate', 'invalid'],
    ]);
    expect(await refusal({ modelId: 'u9-52', extraAh: 45 })).toContain('modelId');
    park.showroom.stockLaidOver['battery:30'] = { kind: 'count', free: 0 };
    expect(await refusal({})).toEqual([400, 'invalid', 'extraBattery', 'out_of_stock']);
    // The battery is still at zero from the step before, yet the answer names modelId alone: a
    // missing bike is reported ahead of a missing battery.
    park.showroom.stockLaidOver['u5-45'] = { kind: 'count', free: 0 };
    expect(await refusal({})).toEqual([400, 'invalid', 'modelId', 'out_of_stock']);
    park.showroom.stockLaidOver['u2-pro-45'] = { kind: 'unknown' };
    expect(await refusal({ modelId: 'u2-pro-45' })).toContain('availability_unknown');

    // Needs neither the battery nor the models whose stock was changed above, so only the number
    // of open orders can stop it. Two are accepted and the third gets 409.
    const plain = { ...u5, modelId: 'w33-max-30', extraBattery: false, extraAh: null };
    await rider('POST', ORDER_PATHS.mine, plain);
    await rider('POST', ORDER_PATHS.mine, plain);
    expect(await refusal(plain)).toEqual([409, 'too_many_open']);
  });

  it('can be moved and changed while it is new, and keeps its discount', async () => {
    const { park, rider, manager, events } = await openPark();
    const { body: order } = await rider('POST', ORDER_PATHS.mine, u5);
    // Drops the events of the booking, so the next check sees those of the change alone.
    events();
    const path = ORDER_PATHS.mineOne(order.id);
    // Sending the values the order already has succeeds but announces nothing.
    const same = await rider('PATCH', path, { startDate: u5.startDate, pickupSlot: u5.pickupSlot });
    expect([same.status, events()]).toEqual([200, []]);

    // mainAh follows the new model from 45 to 30, and the 500 discount stays with the order. The
    // old bike returns to the stock, which goes back to 5, as the new one is taken.
    const changed = await rider('PATCH', path, { modelId: 'u3-pro-30', extraBattery: false });
    expect(changed.body).toMatchObject({ mainAh: 30, quote: { discount: 500, total: 5400 } });
    expect(stockOf(park)).toMatchObject({ 'u5-45': { free: 5 }, 'u3-pro-30': { free: 2 } });

    // A refused change must leave the order holding its present bike, so the count for u3-pro-30
    // stays at 2.
    park.showroom.stockLaidOver['u2-45'] = { kind: 'count', free: 0 };
    expect((await rider('PATCH', path, { modelId: 'u2-45' })).status).toBe(400);
    expect(stockOf(park)['u3-pro-30']).toEqual({ kind: 'count', free: 2 });

    // Once staff have taken the order, the rider can no longer change it.
    await manager('POST', ORDER_PATHS.status(order.id), { status: 'in_progress' });
    expect((await rider('PATCH', path, { term: 'month' })).body.error).toBe('not_open');
  });

  it('costs the same on another day, though prices have changed since', async () => {
    const { park, rider } = await openPark();
    const { body: order } = await rider('POST', ORDER_PATHS.mine, u5);
    // Prices are set in kopecks and quoted in roubles: 900_000 appears below as 9000.
    park.showroom.prices['rent:u5-45:week'] = 900_000;
    const path = ORDER_PATHS.mineOne(order.id);
    // Moving the date keeps the quote exactly as it was. Changing what is booked, as with the
    // battery below, prices the order again at the current rates.
    const moved = await rider('PATCH', path, { startDate: '2026-03-13' });
    expect(moved.body).toMatchObject({ startDate: '2026-03-13', quote: order.quote });
    const changed = await rider('PATCH', path, { extraBattery: false });
    expect(changed.body.quote).toMatchObject({ rent: 9000 });
  });

  it('keeps its model when the line is hidden, and gets no other hidden one', async () => {
    const { park, rider } = await openPark();
    const path = ORDER_PATHS.mineOne((await rider('POST', ORDER_PATHS.mine, u5)).body.id);
    park.showroom.setLine('u5', true);
    park.showroom.setLine('u3-pro', true);
    // The rider keeps the model he has although its line is now hidden, but switching to a model
    // of another hidden line is refused.
    expect((await rider('PATCH', path, { startDate: '2026-03-13' })).status).toBe(200);
    expect((await rider('PATCH', path, { modelId: 'u3-pro-45' })).status).toBe(400);
  });

  it('gives its bike back when the rider cancels it', async () => {
    const { park, rider } = await openPark();
    const { body: order } = await rider('POST', ORDER_PATHS.mine, u5);
    const cancelled = await rider('POST', ORDER_PATHS.cancelMine(order.id));
    expect(cancelled.body).toMatchObject({ status: 'cancelled', cancelKind: 'rider' });
    expect(stockOf(park)['u5-45']).toEqual({ kind: 'count', free: 5 });
    // A second cancel is refused, so the bike cannot be returned to the stock twice.
    expect((await rider('POST', ORDER_PATHS.cancelMine(order.id))).status).toBe(409);
    // The cancelled order no longer uses up the discount, so the next booking may have it.
    expect((await rider('GET', ORDER_PATHS.mine)).body.firstRentDiscount).toBe(true);
  });

  it.each(['rider', 'staff'])(
    'leaves its discount to the other when the %s cancels it',
    async (who) => {
      const { rider, manager } = await openPark();
      const plain = { ...u5, modelId: 'w33-max-30', extraBattery: false, extraAh: null };
      const { body: first } = await rider('POST', ORDER_PATHS.mine, u5);
      // The first order holds the discount, so this one costs the full 4300. When the first is
      // cancelled, the 500 moves over and leaves 3800.
      const { body: second } = await rider('POST', ORDER_PATHS.mine, plain);
      expect(second.quote.total).toBe(4300);
      // Staff have to give a reason for cancelling, while the rider's own route takes none.
      const reason = { status: 'cancelled', reason: 'Передумал' };
      if (who === 'rider') await rider('POST', ORDER_PATHS.cancelMine(first.id));
      else await manager('POST', ORDER_PATHS.status(first.id), reason);
      const [left] = (await rider('GET', ORDER_PATHS.mine)).body.items;
      expect(left).toMatchObject({ id: second.id, quote: { discount: 500, total: 3800 } });
    },
  );

  it('becomes a rent when staff hand the bike out, for a day with a way back', async () => {
    const { park, rider, manager } = await openPark();
    const { body: order } = await rider('POST', ORDER_PATHS.mine, u5);
    const step = async (body: object) => manager('POST', ORDER_PATHS.status(order.id), body);
    // An order cannot go from new straight to done; staff have to take it first.
    expect((await step({ status: 'done' })).body.error).toBe('invalid_transition');
    await step({ status: 'in_progress' });
    // The note has spaces around it to show that it is trimmed before it enters the history below.
    const issued: StaffOrder = (await step({ status: 'done', clientNote: ' Хорошей дороги ' }))
      .body;
    expect(issued.canCancelIssue).toBe(true);

    const refused = async (reason?: string) =>
      (await step({ status: 'cancelled', reason })).body.fields;
    // A missing reason and one of 201 characters get different codes, so the form can tell the
    // rider's manager what to correct.
    expect(await refused()).toEqual([{ field: 'reason', code: 'required' }]);
    expect(await refused('я'.repeat(201))).toEqual([{ field: 'reason', code: 'too_long' }]);
    await step({ status: 'cancelled', reason: 'Выдан не тот байк' });
    expect(stockOf(park)['u5-45']).toEqual({ kind: 'count', free: 5 });
    const [seen]: RiderOrder[] = (await rider('GET', ORDER_PATHS.mine)).body.items;
    expect(seen).toMatchObject({ status: 'cancelled', cancelKind: 'issue' });
    // The reason for cancelling does not appear in the rider's history: the last text is null
    // because that step had no clientNote.
    expect(seen?.events?.map(({ kind, text }) => [kind, text])).toEqual([
      ['created', null],
      ['accepted', null],
      ['issued', 'Хорошей дороги'],
      ['issue_cancelled', null],
    ]);
  });

  it('stays out of reach of other riders', async () => {
    const { park, rider } = await openPark();
    const { body: order } = await rider('POST', ORDER_PATHS.mine, u5);
    // Hands the orders to another rider in place. Cancelling then answers 404, as for an order
    // that does not exist, and not 403.
    for (const booked of park.orders) booked.riderId = 'somebody-else';
    expect((await rider('POST', ORDER_PATHS.cancelMine(order.id))).status).toBe(404);
    expect((await rider('GET', ORDER_PATHS.staff)).status).toBe(403);
  });
});

it('pages through the orders, the newest first', async () => {
  const { rider } = await openPark();
  const ids: string[] = [];
  for (let count = 0; count < 3; count += 1) {
    const { body } = await rider('POST', ORDER_PATHS.mine, u5);
    // Cancelled at once, because a third open order would be refused.
    await rider('POST', ORDER_PATHS.cancelMine(body.id));
    // Put at the front, so ids is already in the expected order, newest first.
    ids.unshift(body.id);
  }
  const first = (await rider('GET', `${ORDER_PATHS.mine}?limit=2`)).body;
  // Three orders with a limit of 2 make pages of two and one, and the last page has no cursor.
  const rest = (await rider('GET', `${ORDER_PATHS.mine}?limit=2&cursor=${first.nextCursor}`)).body;
  expect([...first.items, ...rest.items].map(({ id }) => id)).toEqual(ids);
  expect(rest.nextCursor).toBeNull();
});

it('lets riders wait for what they cannot book', async () => {
  const { rider, events } = await openPark();
  const join = (modelId: string) =>
    rider('POST', WAITLIST_PATHS.mine, { modelId, acknowledged: true });
  // Riders wait for a line, not for a model. One that can be booked now is refused and sends no
  // event.
  expect((await join('u5')).body.error).toBe('already_available');
  await join('u2');
  // Joining again announces itself a second time but adds no second entry, as the list below
  // shows.
  await join('u2');
  expect(events()).toEqual(['waitlist.updated', 'waitlist.updated']);
  const waits = async () => (await rider('GET', WAITLIST_PATHS.mine)).body.items;
  expect(await waits()).toEqual([{ modelId: 'u2', createdAt: WEDNESDAY_MORNING }]);
  await rider('DELETE', WAITLIST_PATHS.model('u2'));
  expect(await waits()).toEqual([]);
});
