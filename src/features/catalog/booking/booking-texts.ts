/*
 * Turns a quote, a tariff and the rider's choices into labelled texts for the booking screens. The
 * functions keep no state: wording comes from the `ru` texts, sums pass through rubText, and names
 * of days and months come from the calendar lists. Where there is nothing to tell, the result is
 * null, an empty text or a missing row, so the caller can leave that place out.
 */
import type { OrderQuote } from '@tavo/contract/schemas/orders';
import { MONTHS_GEN, MONTHS_SHORT, WEEKDAYS_SHORT } from '@tavo/domain/calendar';
import { rubText } from '@tavo/domain/money';
import { quoteDiscount } from '@tavo/domain/order-quote';
import { orderDateParts } from '@tavo/domain/orders';
import { type BikeTariff, RENT_TERMS, type RentTerm } from '@tavo/domain/tariffs';
import { joinFacts } from '@tavo/domain/text';
import { relativeDay } from '@/features/catalog/orders/pickup-days';
import { termPrice } from '@/features/catalog/picker/picker-models';
import { ru } from '@/i18n';
import type { CheckedOrder } from './booking-checks';

const { orders, discount10 } = ru;

/** The sums of a booking, row by row. */
export function calcView(
  order: Pick<CheckedOrder, 'term' | 'helmet' | 'gloves'>,
  quote: OrderQuote,
) {
  // Lower-cased because the term stands after a comma in its label, as in "Аренда, неделя".
  const term = orders.termShort[order.term].toLowerCase();
  // The battery row appears for a price above 0, while both gear rows stay in either case, with a
  // yes or a no. The total is taken from the quote as it is and not added up from the rows.
  return {
    rows: [
      { label: orders.rowRent(term), value: rubText(quote.rent) },
      ...(quote.battery > 0 ? [{ label: orders.rowBattery, value: rubText(quote.battery) }] : []),
      ...gearRows(order),
      { label: orders.rowDeposit, value: rubText(quote.deposit) },
    ],
    discount: discountView(quote),
    total: { label: orders.totalLabel, value: rubText(quote.total), strong: true },
  };
}

export function gearRows({ helmet, gloves }: Pick<CheckedOrder, 'helmet' | 'gloves'>) {
  return [
    { label: orders.rowHelmet, value: helmet ? orders.gearYes : orders.helmetNo },
    { label: orders.rowGloves, value: gloves ? orders.gearYes : orders.glovesNo },
  ];
}

export function discountView(quote: OrderQuote) {
  const discount = quoteDiscount(quote);
  // Null lets the caller drop the line. For 500 the value reads "−500 ₽": the minus comes from the
  // `amount` text, since the discount itself is a positive number.
  if (discount <= 0) return null;
  const { label, amount, note } = discount10;
  return { label, value: amount(rubText(discount)), note };
}

export function termOptions(tariff: BikeTariff): { key: RentTerm; label: string; sub: string }[] {
  // The options follow the order of RENT_TERMS, so a change there also reorders the choice on the
  // screen.
  return RENT_TERMS.map((term) => ({
    key: term,
    label: orders.termShort[term],
    sub: termPrice(tariff, term),
  }));
}

export function dayChipParts(dayKey: string | null) {
  const parts = orderDateParts(dayKey);
  if (!parts) return null;
  // `month` counts from 1 and the list from 0, hence the − 1; `weekday` is already an index. The
  // `?? ''` keeps the parts plain strings if a lookup finds nothing.
  return {
    weekday: WEEKDAYS_SHORT[parts.weekday] ?? '',
    day: String(parts.day),
    month: MONTHS_SHORT[parts.month - 1] ?? '',
  };
}

/** The picked day in full; `dayIndex` counts from today. */
export function pickedDayText(dayKey: string | null, dayIndex: number): string {
  const parts = orderDateParts(dayKey);
  if (!parts) return '';
  // For "2026-01-05" the month is 1, so MONTHS_GEN[0] gives "января" and the text is "пн, 5
  // января".
  const day = `${WEEKDAYS_SHORT[parts.weekday]}, ${parts.day} ${MONTHS_GEN[parts.month - 1]}`;
  // relativeDay adds a word for today and tomorrow; with index 5 the date stands alone.
  return joinFacts(day, relativeDay(dayIndex));
}

/** The bars of a battery picture. */
export const batteryCells = (ah: number) => (ah >= 45 ? 3 : 2);

/** `free` is drawn with emphasis after the lead. */
export function gearSub(note: string) {
  // The separator belongs to the note, so an empty note gives "0 ₽ · " without a dot in front.
  const lead = note === '' ? '' : `${note} · `;
  return { lead: `${lead}${rubText(0)} · `, free: orders.gearFree };
}

/**
 * Counts UTF-16 units, as the length check in draftFromSaved does, so the shown count and that
 * limit agree.
 */
export const commentCount = (text: string, max: number) => `${text.length} / ${max}`;
