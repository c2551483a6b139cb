/*
 * Checks what handing a bike out and taking it back does across the park: the rider's profile,
 * rents, units, stock, audit, notifications and pushes. openDesk opens a test park with one rider
 * and returns helpers that book as him and move orders as the manager. Requests go through the
 * API, while the park's records are read directly to see the effects. The tests compare the state
 * before the hand-out, after it, and after it is undone.
 */
import { ME_PATHS } from '@tavo/contract/me';
import { ORDER_PATHS } from '@tavo/contract/orders';
import type { Me } from '@tavo/contract/schemas/me';
import { DAY_MS } from '@tavo/domain/park-time';
import { expect, it } from 'vitest';
import { seedRider } from '../../cast/histories';
import { MANAGER } from '../../cast/staff';
import { rentsOf } from '../../records/rents';
import { stockOf } from '../../records/stock';
import { addUnit, bikeCard, setStage, unitById, unitState } from '../../records/units';
import { found } from '../../server/refusal';
import { openTestPark, WEDNESDAY_MORNING } from '../../test-park';

const RIDER = '9130001001';

async function openDesk() {
  const opened = await openTestPark();
  const { park, as } = opened;
  const account = seedRider(park, RIDER, 'Белова Анна');
  const step = (id: string, status: string, reason?: string) =>
    as(MANAGER)('POST', ORDER_PATHS.status(id), { status, reason });
  const me = async (): Promise<Me> => (await as(RIDER)('GET', ME_PATHS.me)).body;

  async function book(modelId: string, extraAh: number | null = null): Promise<string> {
    const order = { term: 'week', startDate: '2026-03-12', pickupSlot: '12:00-15:00', comment: '' };
    // The spare battery is switched on by giving its capacity, so the two fields cannot disagree.
    const choice = { modelId, extraBattery: extraAh !== null, extraAh };
    return (await as(RIDER)('POST', ORDER_PATHS.mine, { ...order, ...choice })).body.id;
  }
  async function issue(id: string) {
    await step(id, 'in_progress');
    await step(id, 'done');
    // A refused hand-out leaves no rent with this order's id, so found stops the test here.
    const rent = found(park.rents.find(({ orderId }) => orderId === id));
    // The bike is the first item of a rent and a spare battery the second, which is why units[0]
    // is the bike. states is a function so that a test can read the units again after the bike is
    // taken back.
    const units = rent.items.map(({ unitId }) => found(unitById(park, unitId)));
    return { id, bike: found(units[0]), states: () => units.map((unit) => unitState(park, unit)) };
  }
  const takeBack = (id: string) => step(id, 'cancelled', 'Выдан не тот байк');
  return { ...opened, account, me, book, step, issue, takeBack };
}

it('shows an issued bike everywhere, and takes it back from the profile and the fleet', async () => {
  const { park, account, control, listen, me, book, issue, takeBack } = await openDesk();
  // Taken before booking, to be compared with the state after the bike is back.
  const [before, stock, fleet] = [await me(), stockOf(park), park.units.length];
  const id = await book('u5-45', 30);
  // Listening starts after the booking, so what is heard comes from the steps of the hand-out.
  const heard = listen(RIDER, 'rider');
  const { bike, states } = await issue(id);

  // The rent runs a week from the hand-out, not from the booked start date of 12 March. Its sum of
  // 6000 less the 500 discount gives 5500, and paidRub matches because the deposit is left out of
  // the payment.
  expect(await me()).toMatchObject({
    verified: true,
    bikeId: 'u5-45',
    bikeTitle: bike.title,
    rentEndsAt: WEDNESDAY_MORNING + 7 * DAY_MS,
    rentTerm: 'week',
    batteries: [{ ah: 30, rent: null }],
    rents: [{ main: true, sumRub: 6000, totalRub: 5500, paidRub: 5500 }],
    bikeMaintenance: [{ unitId: bike.id, inDays: 14 }],
  });
  // The fleet keeps its size: existing units become rented and none are created.
  expect([states(), park.units.length]).toEqual([['rented', 'rented'], fleet]);
  expect(stockOf(park)['u5-45']).toEqual({ kind: 'count', free: 4 });
  expect(heard()).toContain('rider.updated');
  expect(park.audit[0]).toMatchObject({
    action: 'order.status',
    adminPhone: MANAGER,
    riderId: account.id,
    details: { orderId: id, from: 'in_progress', to: 'done' },
  });
  expect(park.notifications[0]).toMatchObject({ title: 'Аренда оформлена', ref: { id } });
  expect(await control('pushes', { phone: RIDER })).toMatchObject([
    { title: 'Аренда оформлена', route: 'orders', id },
    { title: 'Заявка в работе' },
  ]);

  await takeBack(id);
  // Everything returns to what it was except verified, which the hand-out set and taking back
  // leaves alone.
  expect(await me()).toEqual({ ...before, verified: true });
  expect(states()).toEqual(['free', 'free']);
  expect(stockOf(park)).toEqual(stock);
  expect(park.audit[0]?.details).toMatchObject({ from: 'done', to: 'cancelled' });
});

it('keeps the second bike when the first is taken back, and a withdrawn confirmation', async () => {
  const { account, me, book, issue, takeBack } = await openDesk();
  // With this mark issueBike does not confirm the rider, so verified stays false after both
  // hand-outs.
  account.unverifiedByHand = true;
  const first = await issue(await book('u5-45'));
  const second = await issue(await book('u3-pro-45', 45));
  // The earlier rent is the main one, and the profile shows its bike. battery is false because the
  // spare belongs to the second rent.
  expect(await me()).toMatchObject({
    verified: false,
    bikeId: 'u5-45',
    battery: false,
    rents: [{ main: true }, { main: false }],
  });

  // With the first rent ended, the second becomes the main one and brings its battery into the
  // profile.
  await takeBack(first.id);
  expect(await me()).toMatchObject({ bikeId: 'u3-pro-45', battery: true, rents: [{ main: true }] });
  expect(second.states()).toEqual(['rented', 'rented']);
});

it('hands out no bike and no battery that is not there', async () => {
  const { park, account, control, book, issue, step } = await openDesk();
  const fleet = park.units.length;
  const stock = { 'u2-45': { kind: 'count', free: 1 } } as const;
  // The count shown says one bike is free, so the booking passes, but no free unit stands behind
  // it.
  await control('showroom', { stock });
  const id = await book('u2-45');
  await step(id, 'in_progress');
  // The unit is looked up before anything is written, so the refusal leaves the order in progress
  // with no issuedAt and no rent.
  expect(await step(id, 'done')).toEqual({ status: 409, body: { error: 'out_of_stock' } });
  expect(park.orders.find((order) => order.id === id)).toMatchObject({
    status: 'in_progress',
    issuedAt: null,
  });
  expect([park.units.length, rentsOf(park, account)]).toEqual([fleet, []]);

  addUnit(park, bikeCard(park, 'u2-45'));
  // issue sends 'in_progress' once more and ignores the answer; what counts is that 'done' now
  // finds the added unit.
  expect((await issue(id)).states()).toEqual(['rented']);
});

it('counts a bike as free only when neither an order, a rent nor the workshop has it', async () => {
  const { park, control, book, issue, takeBack } = await openDesk();
  await control('showroom', { shown: ['u9'] });
  const free = () => stockOf(park)['u9-52'];
  const only = found(
    park.units.find((unit) => unit.modelId === 'u9-52' && unitState(park, unit) === 'free'),
  );
  const id = await book('u9-52');
  // A trip through the workshop must not free a bike that an open order holds: the count stays at
  // 0.
  setStage(park, only, 'repair');
  setStage(park, only, null);
  expect(free()).toMatchObject({ free: 0 });

  expect((await issue(id)).bike).toBe(only);
  // Now the rent ends while the bike is in repair. The count stays at 0 until the stage is
  // cleared, and then becomes 1.
  setStage(park, only, 'repair');
  await takeBack(id);
  expect(free()).toMatchObject({ free: 0 });
  setStage(park, only, null);
  expect(free()).toMatchObject({ free: 1 });
});
