import type { OrderQuote } from '@tavo/contract/schemas/orders';
import { MONTHS_GEN, MONTHS_SHORT, WEEKDAYS_SHORT } from '@tavo/domain/calendar';
import { rubText } from '@tavo/domain/money';
import { quoteDiscount } from '@tavo/domain/order-quote';
import { orderDateParts } from '@tavo/domain/orders';
import { type BikeTariff, RENT_TERMS, type RentTerm } from '@tavo/domain/tariffs';
import { termPrice } from '@/features/catalog/picker/picker-models';
import { ru } from '@/i18n';
import type { CheckedOrder } from './booking-checks';

const { orders, discount10 } = ru;

/** The sums of a booking, row by row. */
export function calcView(
  { term, helmet, gloves }: Pick<CheckedOrder, 'term' | 'helmet' | 'gloves'>,
  quote: OrderQuote,
) {
  const discount = quoteDiscount(quote);
  return {
    rows: [
      { label: orders.rowRent(orders.termShort[term].toLowerCase()), value: rubText(quote.rent) },
      ...(quote.battery > 0 ? [{ label: orders.rowBattery, value: rubText(quote.battery) }] : []),
      { label: orders.rowHelmet, value: helmet ? orders.gearYes : orders.helmetNo },
      { label: orders.rowGloves, value: gloves ? orders.gearYes : orders.glovesNo },
      { label: orders.rowDeposit, value: rubText(quote.deposit) },
    ],
    discount:
      discount > 0
        ? {
            label: discount10.label,
            value: discount10.amount(rubText(discount)),
            note: discount10.note,
          }
        : null,
    total: { label: orders.totalLabel, value: rubText(quote.total), strong: true },
  };
}

export function termOptions(tariff: BikeTariff): { key: RentTerm; label: string; sub: string }[] {
  return RENT_TERMS.map((term) => ({
    key: term,
    label: orders.termShort[term],
    sub: termPrice(tariff, term),
  }));
}

export function dayChipParts(dayKey: string | null) {
  const parts = orderDateParts(dayKey);
  if (!parts) return null;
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
  const day = `${WEEKDAYS_SHORT[parts.weekday]}, ${parts.day} ${MONTHS_GEN[parts.month - 1]}`;
  const relative = [orders.today, orders.tomorrow][dayIndex];
  return relative ? `${day} · ${relative}` : day;
}

/** The bars of a battery picture. */
export const batteryCells = (ah: number) => (ah >= 45 ? 3 : 2);

/** `free` is drawn with emphasis after the lead. */
export function gearSub(note: string) {
  const lead = note === '' ? '' : `${note} · `;
  return { lead: `${lead}${rubText(0)} · `, free: orders.gearFree };
}

export const commentCount = (text: string, max: number) => `${text.length} / ${max}`;
