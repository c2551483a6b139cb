/*
 * Works out revenue, net profit and the state of deposits from the rents it is given; choosing the
 * branch is up to the caller. Amounts are in roubles, and each view carries the time at which it
 * was made.
 */
import type { DepositsView } from '@tavo/contract/schemas/deposits';
import type { NetProfitView } from '@tavo/contract/schemas/finance';
import { findBikeTariff } from '@tavo/domain/tariffs';
import type { Park } from '../../park';
import { riderOfClient } from '../../records/clients';
import { bikesOf, rentSums, sum } from '../../records/rent-figures';
import type { Rent } from '../../records/rents';

/** This CRM keeps no bills: a logged repair stands for one of this size. */
const REPAIR_COST_RUB = 1500;

export const revenueOf = (rents: readonly Rent[]) =>
  sum(rents.map((rent) => rentSums(rent).paidRub));

/** Expenses are not split by branch: the default one bears them all. */
export function netProfitOf(park: Park, rents: readonly Rent[], isDefault: boolean): NetProfitView {
  const known = { revenueRub: revenueOf(rents), fetchedAt: park.clock.now() };
  // Other branches still get their revenue, but null with a reason for the rest, as a zero would
  // read as a real figure.
  if (!isDefault)
    return { ...known, netProfitRub: null, expensesRub: null, reason: 'point_expenses' };
  // Repairs of all the park's units count: three of them make 4500, so a revenue of 20000 leaves
  // 15500.
  const expensesRub = REPAIR_COST_RUB * park.units.flatMap(({ repairs }) => repairs).length;
  return { ...known, netProfitRub: known.revenueRub - expensesRub, expensesRub, reason: null };
}

export function depositsOf(park: Park, running: readonly Rent[]): DepositsView {
  // Sets the deposit held for each rent against the sum that its bikes' tariffs ask for. A model
  // without a tariff adds 0.
  const rows = running.map((rent) => ({
    rentId: rent.id,
    clientName: rent.client.name,
    riderId: riderOfClient(park, rent.client)?.id ?? null,
    bikes: bikesOf(rent)
      .map(({ title }) => title)
      .join(','),
    heldRub: rent.depositRub,
    tariffRub: sum(
      bikesOf(rent).map(({ modelId }) => (findBikeTariff(modelId)?.depositKopecks ?? 0) / 100),
    ),
  }));
  // An unknown deposit (null) adds 0 to the total and is counted as unreadable. It is also among
  // the mismatches, since null never equals a number.
  return {
    totalRub: sum(rows.map(({ heldRub }) => heldRub ?? 0)),
    dueRub: sum(rows.map(({ tariffRub }) => tariffRub)),
    at: park.clock.now(),
    unreadable: rows.filter(({ heldRub }) => heldRub === null).length,
    mismatches: rows.filter(({ heldRub, tariffRub }) => heldRub !== tariffRub),
  };
}
