/*
 * Works out what the payments section of a client's card shows. The rents are cut to the folded
 * length, converted to the shape that paymentRows takes, and joined again with an overdue text for
 * each. It is a pure function of the card, the time and the fold, so the caller keeps the state
 * and the clock.
 */
import type { OwnRent } from '@tavo/contract/schemas/me';
import type { MirrorClientCard, MirrorRent } from '@tavo/contract/schemas/staff';
import { plural } from '@tavo/domain/calendar';
import { rentStateCode } from '@tavo/domain/crm-rent';
import { rubText } from '@tavo/domain/money';
import { nskDaysBetween } from '@tavo/domain/park-time';
import { type PaymentRow, paymentRows } from '@/features/rent/rent/payment-rows';
import { ru } from '@/i18n';

/**
 * The length of the folded list. With 3 rents there is no toggle; with 4 the toggle appears and
 * one rent is folded away.
 */
export const CLIENT_PAYMENTS_SHOWN = 3;

export interface ClientPaymentRow extends PaymentRow {
  overdue: string | null;
}

export interface ClientPaymentsView {
  debt: string | null;
  rows: ClientPaymentRow[];
  total: number;
  /** Shows all rents or folds them again; null when they all fit. */
  toggle: string | null;
}

const texts = ru.rent208;

export function clientPayments(
  { rents, debtRub }: Pick<MirrorClientCard, 'rents' | 'debtRub'>,
  now: number,
  expanded: boolean,
): ClientPaymentsView {
  const total = rents.length;
  // The folded list takes the first rents in the order in which they came; nothing is sorted here.
  const shown = expanded ? rents : rents.slice(0, CLIENT_PAYMENTS_SHOWN);
  // These texts are matched to the rows by index, so paymentRows must return one row for each rent
  // in the same order.
  const overdue = shown.map((rent) => overdueText(rent, now));
  const toggle = expanded ? texts.showLess : texts.showAll(total);
  return {
    debt: debtRub !== null && debtRub > 0 ? texts.debt(rubText(debtRub)) : null,
    rows: paymentRows(shown.map(ownRentOf)).map((row, index) => ({
      ...row,
      overdue: overdue[index] ?? null,
    })),
    total,
    toggle: total > CLIENT_PAYMENTS_SHOWN ? toggle : null,
  };
}

function ownRentOf({ state, payments = [], ...rent }: MirrorRent): OwnRent {
  // A null state is left out of the object altogether, and missing payments become an empty list.
  return { ...rent, payments, ...(state !== null && { state: rentStateCode(state) }) };
}

function overdueText({ state, endsAt }: MirrorRent, now: number): string | null {
  // Days count only for a rent in the OVERDUE state with a known end. A difference of 0 days gives
  // null and so no text.
  const days = state === 'OVERDUE' && endsAt !== null ? nskDaysBetween(endsAt, now) : 0;
  return days > 0 ? texts.overdue(days, plural(days, ...ru.staffOverdue.dayWords)) : null;
}
