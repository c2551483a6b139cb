/*
 * Tests the payment and fine stores where loads, reloads, resets and kept copies overlap. A
 * hand-driven server holds each request open until the test answers it, which fixes the order of
 * events without real requests. The last cases check which kept histories are accepted.
 */
import type { RiderFine } from '@tavo/contract/schemas/intake';
import type { OwnRent } from '@tavo/contract/schemas/me';
import { expect, it, vi } from 'vitest';
import { riderOf } from '../rent/rent-testing';
import { createPayments, isCachedPayments } from './payments-store';
import { createRiderFines } from './rider-fines-store';

const rent = (paidRub: number) =>
  ({ startsAt: 1, endsAt: null, sumRub: 9, paidRub, bikes: '' }) as OwnRent;

/** A server whose answers the test gives, one after another. */
function server<Item>() {
  // Requests still waiting for an answer, oldest first; answer() takes them out, so the list shows
  // only the open ones.
  const asked: { resolve(answer: { items: Item[] }): void; reject(error: Error): void }[] = [];
  const fetch = () =>
    new Promise<{ items: Item[] }>((resolve, reject) => asked.push({ resolve, reject }));
  async function answer(items: Item[] | Error) {
    // Waits because a follow-up request may start only after the one before it has finished.
    const call = await vi.waitUntil(() => asked.shift());
    if (items instanceof Error) call.reject(items);
    else call.resolve({ items });
    // A timer fires after the pending promise callbacks, so the store has taken the answer in by
    // the time this returns.
    await new Promise((resolve) => setTimeout(resolve));
  }
  const authorized = <T>(call: (token: string) => Promise<T>) => call('token');
  return { asked, answer, dependencies: { fetch, authorized } };
}

it('a payment that arrives during a load is not missed, and a failed reload hides nothing', async () => {
  const { answer, dependencies } = server<OwnRent>();
  const payments = createPayments(dependencies);
  void payments.load();
  // Two calls give two profile objects, which counts as a change. The store is loading, so a
  // second request follows the first, and rent(2) replaces rent(1).
  payments.followProfile(riderOf(), riderOf());
  await answer([rent(1)]);
  await answer([rent(2)]);
  void payments.load();
  await answer(new Error('down'));
  expect(payments.store.getState()).toMatchObject({ status: 'ready', items: [rent(2)] });
});

it('neither a kept copy nor a late answer outlives what came after it', async () => {
  const { asked, answer, dependencies } = server<OwnRent>();
  // Replaced by the function the store passes to copy.offer; calling it then plays the moment the
  // kept copy is read, and its result says whether the copy was taken.
  let offer = (_kept: OwnRent[]) => true;
  const copy = { keep() {}, offer: (take: typeof offer) => (offer = take) };
  const payments = createPayments({ ...dependencies, copy });
  payments.followProfile(riderOf(), riderOf());
  // The store is still idle, so a new profile asks for nothing.
  expect(asked).toEqual([]);

  void payments.load();
  expect(offer([rent(1)])).toBe(true);
  await answer([rent(3)]);
  // The same copy was taken during the load but is refused now that rent(3) has arrived.
  expect(offer([rent(1)])).toBe(false);
  expect(payments.store.getState().items).toEqual([rent(3)]);

  void payments.load();
  payments.reset();
  // Answers the request that began before the reset; its items must not appear in the cleared
  // store.
  await answer([rent(2)]);
  expect(payments.store.getState()).toMatchObject({ status: 'idle', items: [] });
});

it('a fine that is paid during a load does not stay', async () => {
  const { asked, answer, dependencies } = server<RiderFine>();
  const fines = createRiderFines(dependencies);
  // Renewing a store that was never loaded sends no request.
  await fines.renew();
  expect(asked).toEqual([]);

  void fines.load();
  void fines.renew();
  // The renewal waits for the load under way; its own request goes out after the 'pending' answer,
  // and brings 'paid'.
  expect(asked).toHaveLength(1);
  await answer([{ status: 'pending' } as RiderFine]);
  await answer([{ status: 'paid' } as RiderFine]);
  expect(fines.store.getState().items).toEqual([{ status: 'paid' }]);
});

it.each([
  [[], true],
  [[rent(1)], true],
  [[{ ...rent(1), sumRub: '9' }], false],
  [[null], false],
  [{ items: [] }, false],
])('a kept history %j is usable: %s', (kept, isUsable) => {
  expect(isCachedPayments(kept)).toBe(isUsable);
});
