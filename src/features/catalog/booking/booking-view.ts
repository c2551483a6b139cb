/*
 * Derives from a draft and its surroundings what the booking screen shows and whether it can send.
 * The draft goes through two checks: checkedOrder feeds the quote and the calculation, and
 * bookableOrder, which also looks at stock, feeds the order. Once that order exists, its stock is
 * a known count and its price is settled or still loading, readyBooking adds the recap and the
 * confirm sheet. Nothing is stored, so the same facts give the same view.
 */
import type { AvailabilityResponse } from '@tavo/contract/schemas/orders';
import { type PickupDayChip, pickupText } from '@/features/catalog/orders/pickup-days';
import { modelLine, type PickerModel, tariffOf } from '@/features/catalog/picker/picker-models';
import { ru } from '@/i18n';
import type { InfoRow } from '@/ui/display/labels';
import { draftExtraAh } from './battery-options';
import { bookableOrder, checkedOrder, draftHint, quoteOf } from './booking-checks';
import type { BookingDraft } from './booking-draft';
import { calcView } from './booking-texts';
import { confirmSheetView } from './confirm-view';
import { draftStockBlock } from './model-stock';

interface BookingFacts {
  draft: BookingDraft;
  /** The shown card; null while the park shows no model. */
  model: PickerModel | null;
  days: readonly PickupDayChip[];
  availability: AvailabilityResponse;
  firstRentDiscount: boolean;
  /** Until they are, there is no sum to show. */
  arePricesKnown: boolean;
  now: number;
}

export type BookingView = ReturnType<typeof bookingView>;

/** What follows from the draft: its sums, what is missing, and the order once it can be sent. */
export function bookingView(facts: BookingFacts) {
  const { draft, model, days, availability, firstRentDiscount, arePricesKnown, now } = facts;
  const checked = checkedOrder(draft, now);
  // Null has two meanings: prices still unknown, or known prices that give no quote. `ready` tells
  // them apart through `arePricesKnown`, letting the first through and stopping at the second.
  const quote = arePricesKnown ? quoteOf(checked, firstRentDiscount) : null;
  const bookable = bookableOrder(draft, now, availability);
  // A missing entry and an entry of another kind both count as unknown. This matters once the
  // draft is otherwise bookable, and then its hint replaces the one from draftHint.
  const isStockUnknown = bookable !== null && availability[bookable.modelId]?.kind !== 'count';
  // Gives −1 when no day is picked or the picked day is no longer among the chips.
  const dayIndex = days.findIndex(({ iso }) => iso === draft.startDate);

  // `calculation` needs a checked order and a quote but no stock, so the rider can see the sum
  // while `ready` is still null.
  return {
    dayIndex,
    stockBlock: draftStockBlock(draft, availability),
    extraAh: draftExtraAh(draft),
    calculation: checked && quote && calcView(checked, quote),
    hint: isStockUnknown ? ru.orders.stockUnknown : draftHint(draft, now, availability),
    ready:
      model && bookable && (quote || !arePricesKnown) && !isStockUnknown
        ? readyBooking(model, bookable, quote, dayIndex)
        : null,
  };
}

function readyBooking(
  model: PickerModel,
  order: NonNullable<ReturnType<typeof bookableOrder>>,
  quote: ReturnType<typeof quoteOf>,
  dayIndex: number,
) {
  // A model can come with several batteries, so the tariff is found by the id in the order and not
  // by the shown card alone.
  const tariff = tariffOf(model, order.modelId);
  const recap: InfoRow[] = [
    { label: ru.orders.recapModel, value: modelLine(model, tariff) },
    { label: ru.orders.recapTerm, value: ru.orders.termShort[order.term] },
    { label: ru.orders.recapWhen, value: pickupText(order.startDate, order.pickupSlot) },
  ];
  // `order` is what gets sent; the other fields are for showing it. `confirm` receives the same
  // quote as `total`, so the sheet and the total can't disagree.
  return {
    order,
    recap,
    /** Null while the park's prices aren't known: then it can't be confirmed yet. */
    total: quote && quote.total,
    confirm: confirmSheetView(model, tariff, order, quote, dayIndex),
  };
}

/**
 * Taken from the function's result, so a field added there reaches the users of this type by
 * itself.
 */
export type ReadyBooking = ReturnType<typeof readyBooking>;
