/*
 * Turns a checked order and its quote into the labelled rows of the confirmation, without any
 * React. `confirmSheetView` builds the rows about the booking itself and leaves the sums to
 * `moneyRows`, which runs only when there is a quote. Rows that don't apply are spread in as empty
 * arrays, so the order of the rest stays as written here.
 */
import type { OrderQuote } from '@tavo/contract/schemas/orders';
import { rubText } from '@tavo/domain/money';
import { orderBatteries } from '@tavo/domain/orders';
import type { BikeTariff } from '@tavo/domain/tariffs';
import { pickupText, relativeDay } from '@/features/catalog/orders/pickup-days';
import { modelLine, type PickerModel } from '@/features/catalog/picker/picker-models';
import { ru } from '@/i18n';
import type { CheckedOrder } from './booking-checks';
import { discountView, gearRows } from './booking-texts';

export interface ConfirmRow {
  label: string;
  value: string;
  /** Small print under the label. */
  fine?: string;
  /** Prose: it wraps instead of pushing the label away. */
  text?: boolean;
  /**
   * Sets the value in the regular weight; used for the rider's own comment.
   */
  plain?: boolean;
  discount?: boolean;
  total?: boolean;
}

export interface ConfirmView {
  /**
   * Filled even without a quote, so the booking can be read over while the prices are unknown.
   */
  what: ConfirmRow[];
  /** Null while nobody knows the prices. */
  money: ConfirmRow[] | null;
}

const { orders, picker5, battery8, clientWave3, prices5 } = ru;

/**
 * Falls back to the tariff's capacity when the order yields no main battery. The test's order
 * gives «45 А·ч + доп. 30 А·ч», and without the extra battery «45 А·ч».
 */
export function batteriesText(order: CheckedOrder, tariff: BikeTariff): string {
  const { main, extra } = orderBatteries(order);
  return battery8.composition(main ?? tariff.batteryAh, extra);
}

/** What the rider is about to book, and what it will cost. */
export function confirmSheetView(
  model: PickerModel,
  tariff: BikeTariff,
  order: CheckedOrder,
  quote: OrderQuote | null,
  dayIndex: number,
): ConfirmView {
  // Empty for a day without a short name: index 1 gives «завтра», index 5 an empty string. `fine`
  // is then left out instead of set to the empty string, because the table draws small print for
  // anything but undefined.
  const day = relativeDay(dayIndex);
  return {
    what: [
      { label: orders.recapModel, value: modelLine(model, tariff), text: true },
      { label: orders.recapTerm, value: orders.termShort[order.term] },
      {
        label: picker5.rowPickup,
        value: pickupText(order.startDate, order.pickupSlot),
        text: true,
        ...(day !== '' && { fine: day }),
      },
      { label: battery8.rowBatteries, value: batteriesText(order, tariff) },
      ...gearRows(order),
      ...(order.comment === ''
        ? []
        : [{ label: clientWave3.confirm.comment, value: order.comment, text: true, plain: true }]),
    ],
    money: quote && moneyRows(order, quote),
  };
}

/**
 * The total is taken from the quote, not added up here. The battery row follows the order's flag,
 * so it would show even at a price of 0, while a discount of 0 gives no row, as `discountView`
 * then returns nothing to show.
 */
function moneyRows({ term, extraBattery }: CheckedOrder, quote: OrderQuote): ConfirmRow[] {
  const discount = discountView(quote);
  return [
    { label: clientWave3.confirm.rentFor[term], value: rubText(quote.rent) },
    ...(extraBattery ? [{ label: orders.rowBattery, value: rubText(quote.battery) }] : []),
    { label: orders.rowDeposit, value: rubText(quote.deposit), fine: prices5.depositFine },
    ...(discount
      ? [{ label: discount.label, value: discount.value, fine: discount.note, discount: true }]
      : []),
    { label: orders.totalLabel, value: rubText(quote.total), total: true },
  ];
}
