/*
 * Turns an order into what its staff card shows: the rider's name, the age of the booking, the
 * rows of details and price, the tone of the status and the buttons on offer. The current time is
 * passed in, not read here, so the same order and time give the same text. The full list of rows
 * includes the battery row, which can also be asked for alone.
 */
import type { OrderStatus, StaffOrder } from '@tavo/contract/schemas/orders';
import { fmtStamp } from '@tavo/domain/calendar';
import { rubText } from '@tavo/domain/money';
import { quoteDiscount } from '@tavo/domain/order-quote';
import { orderBatteries } from '@tavo/domain/orders';
import { MINUTE_MS } from '@tavo/domain/park-time';
import { RENT_TERM_LABELS } from '@tavo/domain/tariffs';
import { pickupText } from '@/features/catalog/orders/pickup-days';
import { modelName } from '@/features/staff/panel/model-name';
import { ru } from '@/i18n';
import type { BadgeTone, InfoRow } from '@/ui/display/labels';

const texts = ru.staffOrderCard;

export const riderName = ({ rider }: StaffOrder): string => rider?.name ?? texts.riderGone;

/** Rounds at every step: 59 min 40 s is an hour, 36 hours are two days. */
export function agoText(at: number, now: number): string {
  // A creation time ahead of `now` gives a negative difference, which is raised to 0. 29 s is 0.48
  // of a minute and rounds to 0; 30 s already counts as 1.
  const minutes = Math.max(0, Math.round((now - at) / MINUTE_MS));
  if (minutes < 1) return texts.justNow;
  if (minutes < 60) return texts.minAgo(minutes);
  const hours = Math.round(minutes / 60);
  if (hours < 24) return texts.hoursAgo(hours);
  // At least 24 hours get here, so days start at 1: 35 hours give 1.46 and read as yesterday.
  const days = Math.round(hours / 24);
  return days === 1 ? texts.yesterday : texts.daysAgo(days);
}

export function orderAgoLine({ createdAt }: StaffOrder, now: number): string {
  return texts.createdAgo(fmtStamp(new Date(createdAt)), agoText(createdAt, now));
}

export function batteryRow(order: StaffOrder): InfoRow {
  const { ah, composition, noExtra, rowBatteries, unknownAh, withExtra } = ru.orderAh10;
  // Null means a capacity that is not known, and it gets its own wording instead of a number.
  const capacity = (known: number | null) => (known === null ? unknownAh : ah(known));
  const { main, extra } = orderBatteries(order);
  return {
    label: rowBatteries,
    value: composition(capacity(main), order.extraBattery ? withExtra(capacity(extra)) : noExtra),
  };
}

export function orderRows(order: StaffOrder): InfoRow[] {
  const { quote } = order;
  // A term that has no label is shown by its raw value.
  const term = RENT_TERM_LABELS[order.term] ?? order.term;
  const discount = quoteDiscount(quote);
  const rows = [
    { label: texts.rowBike, value: `${modelName(order.modelId)} · ${term}` },
    { label: ru.picker5.staffPickup, value: pickupText(order.startDate, order.pickupSlot) },
    batteryRow(order),
    { label: texts.rowHelmet, value: order.helmet ? texts.helmetYes : texts.no },
    { label: texts.rowGloves, value: order.gloves ? texts.glovesYes : texts.no },
    { label: texts.rowRent, value: rubText(quote.rent) },
    order.extraBattery && { label: texts.rowBatteryPrice, value: rubText(quote.battery) },
    { label: texts.rowDeposit, value: rubText(quote.deposit) },
    discount > 0 && { label: ru.discount10.staffRow, value: `−${rubText(discount)}` },
    { label: texts.rowTotal, value: rubText(quote.total), strong: true },
  ];
  // A conditional row that does not apply leaves `false` in the array, which is dropped here; the
  // order of the others stays.
  return rows.filter((row) => row !== false);
}

export function orderTone(status: OrderStatus): BadgeTone {
  if (status === 'new') return 'gold';
  if (status === 'in_progress') return 'accent';
  return status === 'done' ? 'success' : 'muted';
}

/**
 * A new order can be taken and one in progress can be issued; both can be edited or cancelled. For
 * any other status all four flags are false.
 */
export function orderButtons(status: OrderStatus) {
  const take = status === 'new';
  const issue = status === 'in_progress';
  return { take, issue, edit: take || issue, cancel: take || issue };
}

export function issueText({ modelId, extraBattery }: StaffOrder): string {
  return `${texts.issueText(modelName(modelId), extraBattery)} ${ru.orders226.issueUndoNote}`;
}
