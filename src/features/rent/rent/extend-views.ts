/*
 * Builds the texts of the extension sheet and of the button for it. A weekly buyout is quoted by
 * its own week price, another rent by the tariff of its bike and term, and both ways return the
 * same shape, with `total` null where no price can be told. `extendLabel` reads that total, so the
 * sheet view has to be built first.
 */
import type { Me, RentUnit } from '@tavo/contract/schemas/me';
import { fmtShort } from '@tavo/domain/calendar';
import { bikeById } from '@tavo/domain/model-cards';
import { formatPrice, rubText } from '@tavo/domain/money';
import { extendedEnd, extendQuote } from '@tavo/domain/rent-terms';
import { findBikeTariff, isRentTerm, RENT_TERM_LABELS } from '@tavo/domain/tariffs';
import { ru } from '@/i18n';
import type { RentModel } from './rent-model';
import type { WeeklyBuyout } from './weekly-buyout';

const { rent, prices5, weekly221 } = ru;

export interface ExtendSheetView {
  title: string;
  bike: string;
  rows: { label: string; value: string }[];
  total: string | null;
}

type Quote = Omit<ExtendSheetView, 'bike'>;

/** What one more term costs, or one more week of a buyout. */
export function extendSheetView(
  me: Me,
  { period, weekly }: RentModel,
  arePricesKnown: boolean,
): ExtendSheetView {
  // A bike without a tariff falls back to the rider's own bike title, and a missing title to a
  // general word.
  const tariff = findBikeTariff(me.bikeId);
  const bike = tariff ? bikeById(tariff.id).name : (me.bikeTitle ?? ru.home.rentBikeUnknown);
  const quote = weekly ? weekQuote(weekly, period.end) : termQuote(me, period.end, arePricesKnown);
  return { ...quote, bike: bike.toUpperCase() };
}

/**
 * Null stands for no button at all: a paid-off buyout has no further week to pay.
 */
export function extendLabel({ total }: ExtendSheetView, { weekly }: RentModel): string | null {
  if (weekly?.isPaidOff) return null;
  if (weekly) return total === null ? weekly221.payNoPrice : weekly221.payWithPrice(total);
  return total === null ? rent.extendNoPrice : rent.extendWithPrice(total);
}

export function extendAction(verified: boolean): { open: boolean; toast: string | null } {
  return { open: verified, toast: verified ? null : ru.batch227.extendNeedsVerify };
}

function weekQuote({ weekRub, contract }: WeeklyBuyout, end: Date): Quote {
  const total = weekRub === null ? null : rubText(weekRub);
  const weekLater = extendedEnd(end, 'week');
  // The last week is cut at the end of the contract. Paid up to 8 September with a contract until
  // the 12th, a week would lead to the 15th, so the row shows the 12th. The week price isn't
  // reduced for it.
  const isLast = contract !== null && contract.contractEnd < weekLater;
  const rows = [
    { label: rent.extendPeriod, value: weekly221.periodValue },
    newEndRow(isLast ? contract.contractEnd : weekLater),
    { label: weekly221.weekPrice, value: total ?? weekly221.sumUnknown },
  ];
  return { title: weekly221.sheetTitle, rows, total };
}

function termQuote(me: Me, end: Date, arePricesKnown: boolean): Quote {
  const { rentTerm: term } = me;
  const title = rent.extendTitle;
  const unknownSum = { label: rent.extendTotal, value: prices5.extendSumUnknown };
  // Without a known term neither the new end nor the price can be worked out, so the sheet gets
  // two rows of unknowns.
  if (!isRentTerm(term)) {
    const unknownTerm = { label: rent.extendPeriod, value: prices5.extendTermUnknown };
    return { title, rows: [unknownTerm, unknownSum], total: null };
  }

  const rows = [
    { label: rent.extendPeriod, value: prices5.extendPeriodValue[term] },
    newEndRow(extendedEnd(end, term)),
  ];
  // A battery with a rent of its own isn't extended with the bike.
  const battery = me.batteries?.find((extra) => extra.rent === null);
  // Where a list of batteries exists it decides alone, so an empty one means no battery. The plain
  // flag counts only without a list.
  const withBattery = me.batteries ? battery !== undefined : me.battery;
  const isPriced = arePricesKnown && !holdsMore(me);
  const quote =
    isPriced && me.bikeId !== null && extendQuote(me.bikeId, term, withBattery, battery?.ah);
  // Covers both a quote that wasn't asked for, which is false here, and one that couldn't be made.
  // The new end is still shown; only the sum is unknown.
  if (!quote) return { title, rows: [...rows, unknownSum], total: null };

  const price = prices5.extendTariffValue(RENT_TERM_LABELS[term], formatPrice(quote.rentKopecks));
  rows.push({ label: rent.extendTariff, value: price });
  if (quote.batteryKopecks > 0) {
    rows.push({ label: prices5.extendBattery, value: formatPrice(quote.batteryKopecks) });
  }
  return { title, rows, total: formatPrice(quote.totalKopecks) };
}

/** More than the one bike and the one battery that a quote covers. */
function holdsMore({ rents, batteries = [] }: Me): boolean {
  const units = rents?.find(({ main }) => main)?.units ?? [];
  // Adds up the `count` of the units, not their number: two entries with counts 1 and 2 make 3.
  const count = (kind: RentUnit['kind']) =>
    units.reduce((sum, unit) => sum + (unit.kind === kind ? unit.count : 0), 0);
  const own = batteries.filter(({ rent: ownRent }) => ownRent === null);
  // The same battery can stand among the units and in the list of batteries, so the larger count
  // is taken, not the sum: 1 and 1 is still one battery, where a sum of 2 would hide the price.
  return count('bike') > 1 || count('other') > 0 || Math.max(count('battery'), own.length) > 1;
}

const newEndRow = (day: Date) => ({ label: rent.extendNewEnd, value: fmtShort(day) });
