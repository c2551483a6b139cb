/*
 * Formats rents and their payments as rows of ready text for a history. State words, units and the
 * sum due come from the shared rent views; the dates, sums and payment lines are put together
 * here. Missing data gets a placeholder or null, so an incomplete rent still has its row.
 */
import type { OwnRent } from '@tavo/contract/schemas/me';
import { fmtDayMonthTime, fmtShort } from '@tavo/domain/calendar';
import { formatPrice, rubText } from '@tavo/domain/money';
import { joinFacts } from '@tavo/domain/text';
import { unitsDisplayList } from '@tavo/domain/unit-numbers';
import { ru } from '@/i18n';
import {
  partlyPaidDue,
  rentStateWord,
  type RentTotals,
  rentTotals,
  type UnitPlate,
  unitPlates,
} from './rents-views';

/** One rent of a payment history. */
export interface PaymentRow {
  /**
   * The start can be missing or shared by two rents, so the position is added: a first rent
   * without a start gets `none:0`.
   */
  key: string;
  when: string;
  what: string;
  paid: string;
  of: string | null;
  lines: { when: string; amount: string }[];
  toggle: string | null;
  units: UnitPlate[];
  totals: RentTotals;
}

type PaidRent = Omit<OwnRent, 'payments'> & Partial<Pick<OwnRent, 'payments'>>;

/** The dates are the device's own, not the park's. */
export function paymentRows(rents: readonly PaidRent[]): PaymentRow[] {
  return rents.map((rent, index) => {
    const { payments = [] } = rent;
    const units = unitPlates(rent.units);
    const due = partlyPaidDue(rent);
    // The plain text of the bikes is used only without known units, otherwise the same things
    // would be named twice. The rent's sums are in roubles and its payments in kopecks: 2400 and
    // 240_000 both print as 2 400 ₽.
    return {
      key: `${rent.startsAt ?? 'none'}:${index}`,
      when: datesText(rent),
      what: joinFacts(
        units.length === 0 && unitsDisplayList(rent.bikes),
        rentStateWord(rent.state, rent.stateTitle),
      ),
      paid: rent.paidRub === null ? '—' : rubText(rent.paidRub),
      of: due === null ? null : ru.rent.paidOf(rubText(due)),
      lines: payments.map(({ at, amountKopecks }) => ({
        when: fmtDayMonthTime(new Date(at)),
        amount: formatPrice(amountKopecks),
      })),
      toggle: payments.length > 0 ? ru.rent.paymentsCount(payments.length) : null,
      units,
      totals: rentTotals(rent),
    };
  });
}

/**
 * Without a start even a known end isn't shown.
 */
function datesText({ startsAt, endsAt }: PaidRent): string {
  if (startsAt === null) return ru.rent.noDate;
  const start = fmtShort(new Date(startsAt));
  return endsAt === null ? start : `${start} — ${fmtShort(new Date(endsAt))}`;
}
