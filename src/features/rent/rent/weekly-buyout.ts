import type { Me, RentWeekly } from '@tavo/contract/schemas/me';
import { addDays, daysBetween } from '@tavo/domain/calendar';
import { nskCalendarDay } from '@tavo/domain/rent-terms';
import {
  buyoutPaymentDays,
  type ContractRent,
  isBuyout,
  isPaidOff,
} from '@tavo/domain/weekly-rent';
import { parkDayOrNull, type Period } from './park-days';

export interface BuyoutContract {
  contractStart: Date;
  contractEnd: Date;
  paymentDays: Date[];
  nextPayment: Date | null;
}

export interface WeeklyBuyout {
  /** The first day of the paid stretch that today lies in. */
  weekStart: Date;
  stretchWeeks: number;
  weekRub: number | null;
  buyoutEndsAt: Date | null;
  contract: BuyoutContract | null;
  paidWeeks: number | null;
  totalWeeks: number | null;
  /** Nothing is left to pay: no day of it is waited for, and none is missed. */
  isPaidOff: boolean;
}

const WEEK_DAYS = 7;

/** Null for a rent whose end is no more than its last day. */
export function weeklyBuyout(me: Me, { start, end }: Period, today: Date): WeeklyBuyout | null {
  const { rentWeekly: weekly } = me;
  if (!weekly) return null;
  const contract = contractOf(weekly);
  const terms = termsOf(weekly, me.rents);
  // With no week left to pay, any other rent goes on by an extension at the tariff.
  if (contract && end >= contract.contractEnd && !isBuyout(terms)) return null;

  const { from, weeks } = paidStretch(start, end, today);
  const isOwn = isPaidOff(terms);
  const leftRub = (terms.sumRub ?? Infinity) - (terms.paidRub ?? 0);
  return {
    weekStart: isOwn ? start : from,
    stretchWeeks: weeks,
    weekRub: weekly.weekRub && Math.min(weekly.weekRub, leftRub),
    buyoutEndsAt: parkDayOrNull(weekly.buyoutEndsAt),
    contract,
    paidWeeks: weekly.paidWeeks ?? null,
    totalWeeks: weekly.totalWeeks ?? null,
    isPaidOff: isOwn,
  };
}

/** In roubles as the list of rents has them; without it, the park tells whole weeks. */
function termsOf(weekly: RentWeekly, rents: Me['rents']): ContractRent {
  const { contractStartsAt = null, contractEndsAt = null, weekRub } = weekly;
  const { totalRub = null, paidRub = null } = rents?.find(({ main }) => main) ?? {};
  const isListed = totalRub !== null && paidRub !== null;
  const priceOf = (weeks: number | null = null) =>
    weeks === null || weekRub === null ? null : weeks * weekRub;
  return {
    startsAt: contractStartsAt,
    endsAt: contractEndsAt,
    sumRub: isListed ? totalRub : priceOf(weekly.totalWeeks),
    paidRub: isListed ? paidRub : priceOf(weekly.paidWeeks),
    // That it is paid by the week, the park has told already.
    payments: [],
  };
}

function contractOf(weekly: RentWeekly): BuyoutContract | null {
  const { contractStartsAt: startsAt, contractEndsAt: endsAt, totalWeeks } = weekly;
  if (startsAt === undefined || endsAt === undefined || totalWeeks === undefined) return null;
  if (endsAt <= startsAt) return null;
  return {
    contractStart: nskCalendarDay(startsAt),
    contractEnd: nskCalendarDay(endsAt),
    paymentDays: buyoutPaymentDays(startsAt, totalWeeks).map(nskCalendarDay),
    nextPayment: parkDayOrNull(weekly.nextPaymentAt),
  };
}

/** The fewest whole weeks before the paid-until day that reach back to today. */
function paidStretch(start: Date, end: Date, today: Date): { from: Date; weeks: number } {
  const weeks = Math.max(1, Math.ceil(daysBetween(today, end) / WEEK_DAYS));
  const from = addDays(end, -weeks * WEEK_DAYS);
  return { from: from < start ? start : from, weeks };
}
