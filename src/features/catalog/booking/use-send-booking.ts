import { rubText } from '@tavo/domain/money';
import { useCallback, useRef, useState } from 'react';
import { recordOf } from '@/core/records';
import { EARLIER_ARRIVED } from '@/core/send-once';
import { useAction } from '@/core/use-action';
import { orderFailure } from '@/features/catalog/orders/order-failure';
import { orders } from '@/features/catalog/orders/orders';
import { prices } from '@/features/catalog/prices/prices';
import { stock } from '@/features/catalog/stock/stock';
import { waitlist } from '@/features/catalog/waitlist/waitlist';
import { modelWasTaken } from '@/features/catalog/waitlist/waitlist-failure';
import { ru } from '@/i18n';
import type { InfoRow } from '@/ui/display/labels';
import { quoteOf } from './booking-checks';
import type { ReadyBooking } from './booking-view';

/** The way of a complete booking over the confirmation sheet to the park. */
export function useSendBooking(ready: ReadyBooking | null, modelId: string | null) {
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  const { busy: isSending, error, setError, run } = useAction();
  /** The variant that went to somebody else. */
  const [takenId, setTakenId] = useState<string | null>(null);
  /** What was booked, once it was. */
  const [recap, setRecap] = useState<readonly InfoRow[] | null>(null);
  /** The park has this booking as it was before the rider corrected it. */
  const [isEarlier, setIsEarlier] = useState(false);

  // The sheet keeps what the rider is about to confirm, even if the park runs out of it meanwhile:
  // the park's answer then says so.
  const offered = useRef(ready);
  // Only the park changes the bike under an open sheet: it rents out that line no more. And a sum
  // that is still awaited comes only for what can be booked.
  const isWithdrawn =
    offered.current?.order.modelId !== modelId || (!ready && offered.current?.total === null);
  if (isSheetOpen && !isSending && isWithdrawn) setIsSheetOpen(false);
  else if (ready && !isSending && recap === null) offered.current = ready;

  // "This model" would be read as the card that is shown now.
  if (takenId !== null && takenId !== modelId) setTakenId(null);

  async function send() {
    const booking = offered.current;
    if (!booking || booking.total === null) return;
    const { order, recap: booked, total } = booking;
    await run(
      async () => {
        if (await hasNewPrice(booking)) return setError(ru.orders.pricesChanged);
        const { quote } = await orders.create(order);
        setRecap([...booked, ...raisedTotal(total, quote.total)]);
        setIsSheetOpen(false);
      },
      { onFailure: (failure) => refuse(order.modelId, failure) },
    );
  }

  function refuse(variantId: string, failure: unknown) {
    if (recordOf(failure).code === EARLIER_ARRIVED) {
      setIsEarlier(true);
      setRecap([]);
      setIsSheetOpen(false);
    } else if (modelWasTaken(failure)) {
      setTakenId(variantId);
      setIsSheetOpen(false);
    } else {
      setError(orderFailure(failure));
    }
    void orders.load();
    void stock.refresh();
    void prices.refresh();
    void waitlist.load();
  }

  const openSheet = useCallback(() => {
    setError(null);
    setTakenId(null);
    setIsSheetOpen(true);
    void prices.load();
  }, [setError]);

  return {
    confirm: offered.current?.confirm ?? null,
    isSheetOpen,
    isSending,
    error: takenId === null ? error : ru.waitlist.taken,
    recap,
    isEarlier,
    send,
    openSheet,
    closeSheet: () => setIsSheetOpen(false),
  };
}

/** Nobody tells riders of new prices, and the sheet may have been open for long. */
async function hasNewPrice({ order, total }: ReadyBooking): Promise<boolean> {
  await prices.load();
  return quoteOf(order, orders.store.getState().firstRentDiscount)?.total !== total;
}

/** The park may have raised its prices in the moment of the booking. */
function raisedTotal(confirmed: number, booked: number): InfoRow[] {
  if (booked <= confirmed) return [];
  return [{ label: ru.orders.totalLabel, value: rubText(booked), strong: true }];
}
