import { type BatteryAh, extraAhLikeMain, isBatteryAh } from './bikes';
import { addDays, addMonths } from './calendar';
import { DAY_MS, NSK_OFFSET_MS } from './park-time';
import { EXTRA_BATTERY_PRICES, findBikeTariff, type RentTerm } from './tariffs';

const TERM_DAYS = { week: 7, twoWeeks: 14 } as const;
const LONGEST_EXTENSION_MONTHS = 24;

/** The park day of an instant as a date at local midnight, for day arithmetic on any phone. */
export function nskCalendarDay(at: number): Date {
  const park = new Date(at + NSK_OFFSET_MS);
  return new Date(park.getUTCFullYear(), park.getUTCMonth(), park.getUTCDate());
}

/** The same time of day in the park, on the last day of a month that is too short. */
function addParkMonths(at: number, months: number): number {
  const park = new Date(at + NSK_OFFSET_MS);
  const day = park.getUTCDate();
  park.setUTCDate(1);
  park.setUTCMonth(park.getUTCMonth() + months);
  const daysInMonth = new Date(Date.UTC(park.getUTCFullYear(), park.getUTCMonth() + 1, 0));
  park.setUTCDate(Math.min(day, daysInMonth.getUTCDate()));
  return park.getTime() - NSK_OFFSET_MS;
}

/** Rents are written down a day early or late at times. */
function isWithinDay(a: number, b: number): boolean {
  return Math.abs(a - b) <= DAY_MS;
}

function isSpan(startsAt: number, endsAt: number): boolean {
  return Number.isFinite(startsAt) && Number.isFinite(endsAt) && endsAt > startsAt;
}

export function rentTermFromDates(startsAt: number, endsAt: number): RentTerm | null {
  if (!isSpan(startsAt, endsAt)) return null;
  if (isWithinDay(endsAt, rentEndByTerm(startsAt, 'week'))) return 'week';
  if (isWithinDay(endsAt, rentEndByTerm(startsAt, 'twoWeeks'))) return 'twoWeeks';
  return isWithinDay(endsAt, rentEndByTerm(startsAt, 'month')) ? 'month' : null;
}

/** The term by which a rent was extended: whole months, or else weeks. */
export function extendTermFromDates(startsAt: number, endsAt: number): RentTerm | null {
  const term = rentTermFromDates(startsAt, endsAt);
  if (term || !isSpan(startsAt, endsAt)) return term;
  for (let months = 2; months <= LONGEST_EXTENSION_MONTHS; months += 1) {
    if (isWithinDay(endsAt, addParkMonths(startsAt, months))) return 'month';
  }
  return 'week';
}

export function rentEndByTerm(startsAt: number, term: RentTerm): number {
  return term === 'month' ? addParkMonths(startsAt, 1) : startsAt + TERM_DAYS[term] * DAY_MS;
}

export interface ExtendQuote {
  term: RentTerm;
  rentKopecks: number;
  batteryKopecks: number;
  totalKopecks: number;
}

/** The price of one more term. Without a known `extraAh`, the battery is priced like the main one. */
export function extendQuote(
  modelId: string,
  term: RentTerm,
  withBattery: boolean,
  extraAh?: number | null,
): ExtendQuote | null {
  const tariff = findBikeTariff(modelId);
  if (!tariff) return null;
  const ah: BatteryAh = isBatteryAh(extraAh)
    ? extraAh
    : extraAhLikeMain(tariff.line, tariff.batteryAh);
  const rentKopecks = tariff.priceKopecks[term];
  const batteryKopecks = withBattery ? EXTRA_BATTERY_PRICES[ah][term] : 0;
  return { term, rentKopecks, batteryKopecks, totalKopecks: rentKopecks + batteryKopecks };
}

export function extendedEnd(end: Date, term: RentTerm): Date {
  return term === 'month' ? addMonths(end, 1) : addDays(end, TERM_DAYS[term]);
}
