/*
 * Sums up an order in one line from three parts: the model, the term with its first day, and the
 * status. The status text is also exported for use alone.
 */
import type { StaffOrder } from '@tavo/contract/schemas/orders';
import { findBikeTariff, RENT_TERM_LABELS } from '@tavo/domain/tariffs';
import { joinFacts } from '@tavo/domain/text';
import { shortDay } from '@/features/catalog/orders/pickup-days';
import { modelName } from '@/features/staff/panel/model-name';
import { ru } from '@/i18n';

type LineOrder = Pick<StaffOrder, 'modelId' | 'term' | 'startDate' | 'status'>;

/** An order in one line, for the client's card. */
export function riderOrderLine(order: LineOrder): string {
  return joinFacts(orderModelLine(order), orderTermLine(order), orderStatusText(order.status));
}

function orderModelLine({ modelId }: LineOrder): string {
  const tariff = findBikeTariff(modelId);
  // The capacity comes from the tariff, so a model without one is shown by its bare id, as in
  // `x1-60`.
  return tariff ? `${modelName(modelId)} · ${ru.orderAh10.ah(tariff.batteryAh)}` : modelId;
}

const orderTermLine = ({ term, startDate }: LineOrder) =>
  ru.ordersPanel.termFrom(RENT_TERM_LABELS[term], shortDay(startDate, ', '));

/**
 * Accepts any string: a status without a text is shown by its raw name.
 */
export const orderStatusText = (status: string): string => ru.ordersPanel.status[status] ?? status;
