/*
 * Turns a client's CRM rents into display rows for those still out. `activeRents` filters first
 * and then builds each row from small helpers for the items, the period and the money. The overdue
 * mark and the paid line share `contractOf`, so both judge a rent by the same sum.
 */
import type { MirrorRent } from '@tavo/contract/schemas/staff';
import { parseBatteryName } from '@tavo/domain/battery-names';
import { fmtShort } from '@tavo/domain/calendar';
import { rubText } from '@tavo/domain/money';
import { nskDaysBetween } from '@tavo/domain/park-time';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { isBuyout, isPaidOff, weeklyRentPlan } from '@tavo/domain/weekly-rent';
import { ru } from '@/i18n';
import { parkDayOrNull } from './park-days';
import {
  batteryTitle,
  partlyPaidDue,
  type RentTotals,
  rentTotals,
  type UnitPlate,
  unitPlates,
} from './rents-views';

export interface ActiveRentRow {
  key: string;
  /** Null when the units say it. */
  what: string | null;
  period: string | null;
  overdue: boolean;
  paid: string | null;
  units: UnitPlate[];
  totals: RentTotals;
}

/** A client's rents in the CRM whose bikes are still out. */
export function activeRents(rents: readonly MirrorRent[], now: number): ActiveRentRow[] {
  return rents.filter(isOut).map((rent) => {
    const units = unitPlates(rent.units);
    // Whole park days are counted, so a rent that ends today has not ended: an end on 9 January
    // first counts on the 10th.
    const hasEnded = rent.endsAt !== null && nskDaysBetween(rent.endsAt, now) > 0;
    // The CRM's own `OVERDUE` is enough by itself. Otherwise the rent must have ended without
    // being paid off, which keeps a fully paid buyout from being marked.
    return {
      key: rent.crmId,
      what: units.length > 0 ? null : itemsText(rent.bikes),
      period: periodText(rent),
      overdue: rent.state === 'OVERDUE' || (hasEnded && !isPaidOff(contractOf(rent))),
      paid: paidText(rent, now),
      units,
      totals: rentTotals(rent),
    };
  });
}

function isOut({ state, factEndAt }: MirrorRent): boolean {
  return (state === 'IN_PROGRESS' || state === 'OVERDUE') && factEndAt === null;
}

/**
 * For example, 'Аренда U5, акб №12 45Ач' becomes 'U5, Доп. АКБ №12 (45 А·ч)'. Empty pieces are
 * dropped, so an empty string ends in the "no items" text.
 */
function itemsText(bikes: string): string {
  const titles = bikes
    .split(',')
    .map(unitDisplayTitle)
    .filter(Boolean)
    .map((title) => (/^АКБ/i.test(title) ? batteryTitle(parseBatteryName(title)) : title));
  return titles.join(', ') || ru.rents221.noItems;
}

function periodText({ startsAt, endsAt }: MirrorRent): string | null {
  const start = parkDayOrNull(startsAt);
  const end = parkDayOrNull(endsAt);
  if (!start && !end) return null;
  // Years appear on both sides or on neither, and need two known dates: a missing side is just
  // '…'.
  const withYears = start && end && start.getFullYear() !== end.getFullYear();
  const side = (day: Date | null) => {
    if (!day) return '…';
    return withYears ? `${fmtShort(day)} ${day.getFullYear()}` : fmtShort(day);
  };
  return `${side(start)} — ${side(end)}`;
}

/**
 * `totalRub` wins over `sumRub` when it is a number; both null and undefined fall back to
 * `sumRub`. Missing payments become an empty list.
 */
const contractOf = ({ payments = [], totalRub, sumRub, ...rent }: MirrorRent) => ({
  ...rent,
  payments,
  sumRub: totalRub ?? sumRub,
});

function paidText(rent: MirrorRent, now: number): string | null {
  if (rent.paidRub === null) return null;
  const paid = rubText(rent.paidRub);
  const due = partlyPaidDue(rent);
  const contract = contractOf(rent);
  // The buyout line has to be tried before the `totalRub` check below. A long rent with a total of
  // 9000 ₽ and 4000 ₽ paid still gets its buyout line, while a short one with a total gets none.
  if (due !== null && isBuyout(contract) && weeklyRentPlan(contract, now)) {
    return ru.rents221.buyoutPaid(paid, rubText(due));
  }
  // The summary line under the units says it already.
  if (rent.totalRub !== undefined) return null;
  return due === null ? ru.rents221.paid(paid) : ru.rents221.paidOf(paid, rubText(due));
}
