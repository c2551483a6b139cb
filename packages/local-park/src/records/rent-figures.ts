import type { RentUnit } from '@tavo/contract/schemas/me';
import { parseBatteryName } from '@tavo/domain/battery-names';
import { bikeMaintenanceAt } from '@tavo/domain/maintenance-marks';
import { bikeNumberFromTitle } from '@tavo/domain/model-cards';
import { nskDaysBetween } from '@tavo/domain/park-time';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { debtWithBuyout, isBuyout, isPaidOff, weeklyRentPlan } from '@tavo/domain/weekly-rent';
import type { Rent, RentItem } from './rents';

export const sum = (amounts: readonly number[]) =>
  amounts.reduce((total, amount) => total + amount, 0);

/** `sumRub` is the price before the discount, `totalRub` after it. */
export function rentSums({ items, discountRub, payments }: Rent) {
  const sumRub = sum(items.map((item) => item.sumRub));
  const paidRub = Math.round(sum(payments.map(({ amountKopecks }) => amountKopecks)) / 100);
  return { sumRub, totalRub: sumRub - discountRub, paidRub };
}

function contractOf(rent: Rent) {
  const { totalRub, paidRub } = rentSums(rent);
  return { ...rent, sumRub: totalRub, paidRub };
}

/** The client owes nothing more for the bike, and keeps it. */
export const isBoughtOut = (rent: Rent) => !rent.ended && isPaidOff(contractOf(rent));

/** Null unless it is a buyout. After the last day it stays as it was then. */
export function weeklyPlanOf(rent: Rent, now: number) {
  const contract = contractOf(rent);
  if (rent.ended || !isBuyout(contract)) return null;
  return weeklyRentPlan(contract, Math.min(now, rent.endsAt));
}

export const paidUntil = (rent: Rent, now: number) =>
  weeklyPlanOf(rent, now)?.paidUntil ?? rent.endsAt;

/** In the CRM's own words; `rentStateCode` gives the rider's. */
export function crmState(rent: Rent, now: number) {
  if (rent.ended) return rent.ended.state;
  const isLate = nskDaysBetween(paidUntil(rent, now), now) > 0;
  return isLate && !isBoughtOut(rent) ? 'OVERDUE' : 'IN_PROGRESS';
}

/** What one client's rents leave unpaid; of a buyout only the weeks that are overdue. */
export function debtOf(rents: readonly Rent[], now: number): number {
  const contracts = rents
    .map((rent) => ({ ...contractOf(rent), state: crmState(rent, now) }))
    .filter(({ state }) => state !== 'CANCELED');
  const unpaid = sum(contracts.map(({ sumRub, paidRub }) => Math.max(0, sumRub - paidRub)));
  return debtWithBuyout(unpaid, contracts.filter(isBuyout), now) ?? 0;
}

export const bikesOf = ({ items }: Rent) => items.filter(({ kind }) => kind === 'bike');
export const batteriesOf = ({ items }: Rent) => items.filter(({ kind }) => kind === 'battery');

/** Of one client's rents, newest first: the running one that he has had a bike on the longest. */
export const mainRent = (rents: readonly Rent[]) =>
  rents.filter((rent) => !rent.ended && bikesOf(rent).length > 0).at(-1);

/** Each bike that is out on these rents, with the date of its maintenance. */
export function rentedBikes(rents: readonly Rent[], now: number) {
  return rents
    .filter(({ ended }) => !ended)
    .flatMap((rent) =>
      bikesOf(rent).flatMap((bike) => {
        const dates = { issuedAt: rent.startsAt, lastDoneAt: bike.marks.at(-1)?.at ?? null };
        const at = bikeMaintenanceAt(dates, now);
        return at ? [{ rent, bike, ...dates, at }] : [];
      }),
    );
}

export function rentUnitView({ kind, title, sumRub }: RentItem): RentUnit {
  const named =
    kind === 'battery'
      ? parseBatteryName(title)
      : { short: unitDisplayTitle(title), number: bikeNumberFromTitle(title), ah: null };
  return { kind, title, ...named, count: 1, sumRub, paidRub: null };
}
