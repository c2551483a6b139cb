/** Long contracts that riders pay week by week until the bike is theirs. */
import { DAY_MS, isInstant, NSK_OFFSET_MS } from './park-time';

const WEEK_MS = 7 * DAY_MS;
const MONTH_DAYS = 31;
/** A contract this long is weekly even before its payments show it. */
const LONG_CONTRACT_DAYS = 180;
const WEEK_PRICE_STEP_RUB = 50;
const MAX_PAYMENT_DAYS = 106;
/** Keeps a contract of whole weeks from counting one more for a rounding error. */
const WEEK_GUARD = 1e-9;

export interface ContractRent {
  startsAt: number | null;
  endsAt: number | null;
  sumRub: number | null;
  paidRub: number | null;
  payments: readonly { at: number }[];
}

export interface WeeklyPlan {
  paidUntil: number;
  /** Null when the contract sum doesn't split into weeks. */
  weekRub: number | null;
  /** The contract's end while more than a month of it is unpaid. */
  buyoutEndsAt: number | null;
  overdueRub: number;
  contractStartsAt: number;
  contractEndsAt: number;
  nextPaymentAt: number | null;
  paidWeeks: number | null;
  totalWeeks: number;
}

function parkDay(at: number): number {
  return Math.floor((at + NSK_OFFSET_MS) / DAY_MS);
}

function paymentDays(payments: ContractRent['payments']): number[] {
  const days = payments
    .filter((payment) => Number.isFinite(payment.at))
    .map(({ at }) => parkDay(at));
  return [...new Set(days)].sort((a, b) => a - b);
}

export function paymentCadence(payments: ContractRent['payments']): 'week' | 'month' | 'unknown' {
  const days = paymentDays(payments);
  if (days.length < 2) return 'unknown';
  const gaps = days.slice(1).map((day, index) => day - (days[index] ?? day));
  const median = medianOf(gaps);
  if (median <= 10) return 'week';
  return median >= 25 ? 'month' : 'unknown';
}

function medianOf(values: readonly number[]): number {
  const sorted = [...values].sort((a, b) => a - b);
  const upper = sorted[Math.floor(sorted.length / 2)] ?? 0;
  const lower = sorted[Math.ceil(sorted.length / 2) - 1] ?? 0;
  return (lower + upper) / 2;
}

interface WeekSplit {
  weekRub: number;
  weeks: number;
}

export function weekSplit(sumRub: number | null, contractDays: number): WeekSplit | null {
  if (sumRub === null || !Number.isInteger(sumRub) || sumRub <= 0 || !(contractDays > 0)) {
    return null;
  }
  const exact = contractDays / 7;
  const counts = [Math.ceil(exact - WEEK_GUARD), Math.floor(exact + WEEK_GUARD)];
  const weeks = counts.find((count) => count >= 1 && sumRub % (count * WEEK_PRICE_STEP_RUB) === 0);
  return weeks === undefined ? null : { weekRub: sumRub / weeks, weeks };
}

/** The payments as whole weeks, to the nearest; null when the sums don't tell. */
function weeksPaid(paidRub: number | null, split: WeekSplit | null): number | null {
  if (!split || paidRub === null || !Number.isFinite(paidRub) || paidRub < 0) return null;
  const weeks = Math.floor((paidRub + split.weekRub / 2) / split.weekRub);
  return Math.min(split.weeks, weeks);
}

/** How far a weekly contract is paid, or null for any other rent and for one that is over. */
export function weeklyRentPlan(rent: ContractRent, now: number): WeeklyPlan | null {
  const { startsAt, endsAt } = rent;
  if (!isInstant(startsAt) || !isInstant(endsAt) || endsAt <= startsAt) return null;
  const contractDays = (endsAt - startsAt) / DAY_MS;
  if (!isPaidWeekly(rent.payments, contractDays)) return null;
  const today = parkDay(now);
  if (today > parkDay(endsAt)) return null;

  const split = weekSplit(rent.sumRub, contractDays);
  const totalWeeks = split?.weeks ?? Math.max(1, Math.ceil(contractDays / 7 - WEEK_GUARD));
  const firstDay = parkDay(startsAt);
  const weekStart = (week: number) => startsAt + week * WEEK_MS;
  const currentWeek = Math.ceil((today - firstDay) / 7);

  const paidWeeks = weeksPaid(rent.paidRub, split);
  const begunWeeks = Math.min(totalWeeks, Math.max(0, currentWeek));
  const overdueWeeks = paidWeeks === null ? 0 : Math.max(0, begunWeeks - paidWeeks);
  // When the sums don't tell, the current week is taken for paid.
  const paidUntilWeek = paidWeeks ?? Math.max(1, currentWeek);
  const paidUntil = paidWeeks === totalWeeks ? endsAt : Math.min(weekStart(paidUntilWeek), endsAt);
  const nextWeek = Math.max(0, Math.ceil((Math.max(today, parkDay(paidUntil)) - firstDay) / 7));
  return {
    paidUntil,
    weekRub: split?.weekRub ?? null,
    buyoutEndsAt: endsAt - paidUntil > MONTH_DAYS * DAY_MS ? endsAt : null,
    overdueRub: overdueWeeks * (split?.weekRub ?? 0),
    contractStartsAt: startsAt,
    contractEndsAt: endsAt,
    nextPaymentAt: paidUntil < endsAt && nextWeek < totalWeeks ? weekStart(nextWeek) : null,
    paidWeeks,
    totalWeeks,
  };
}

/** A shorter contract that is paid weekly is a rent, which may go on for one more week. */
export function isBuyout({ startsAt, endsAt, payments }: ContractRent): boolean {
  if (!isInstant(startsAt) || !isInstant(endsAt)) return false;
  const contractDays = (endsAt - startsAt) / DAY_MS;
  return contractDays >= LONG_CONTRACT_DAYS && isPaidWeekly(payments, contractDays);
}

/** Paid to the last rouble: the bike is the rider's, and stays so after the last day. */
export function isPaidOff(rent: ContractRent): boolean {
  const { sumRub, paidRub } = rent;
  return isBuyout(rent) && sumRub !== null && sumRub > 0 && paidRub !== null && paidRub >= sumRub;
}

function isPaidWeekly(payments: ContractRent['payments'], contractDays: number): boolean {
  if (contractDays <= MONTH_DAYS) return false;
  if (paymentCadence(payments) === 'week') return true;
  return contractDays >= LONG_CONTRACT_DAYS && paymentDays(payments).length < 2;
}

export function buyoutPaymentDays(contractStartsAt: number | null, totalWeeks: number): number[] {
  if (!isInstant(contractStartsAt) || !Number.isInteger(totalWeeks) || totalWeeks < 1) return [];
  const length = Math.min(totalWeeks, MAX_PAYMENT_DAYS);
  return Array.from({ length }, (_, week) => contractStartsAt + week * WEEK_MS);
}

/** The park's debt figure counts whole contracts; of a weekly one only what is overdue is owed. */
export function debtWithBuyout(
  debtRub: number | null,
  rents: readonly (ContractRent & { state: string })[],
  now: number,
): number | null {
  if (debtRub === null) return null;
  const owed = rents.reduce((debt, rent) => {
    const isRunning = rent.state === 'IN_PROGRESS' || rent.state === 'OVERDUE';
    const plan = isRunning ? weeklyRentPlan(rent, now) : null;
    if (!plan || rent.sumRub === null || rent.paidRub === null) return debt;
    return debt + plan.overdueRub - Math.max(0, rent.sumRub - rent.paidRub);
  }, debtRub);
  return Math.max(0, Math.round(owed));
}
