import { useCallback, useRef, useState } from 'react';
import { orderFailure } from '@/features/catalog/orders/order-failure';
import { orders } from '@/features/catalog/orders/orders';
import { waitlist } from '@/features/catalog/waitlist/waitlist';
import { modelWasTaken } from '@/features/catalog/waitlist/waitlist-failure';
import { ru } from '@/i18n';
import type { InfoRow } from '@/ui/display/labels';
import type { ReadyBooking } from './booking-view';

/** The way of a complete booking over the confirmation sheet to the park. */
export function useSendBooking(ready: ReadyBooking | null, modelId: string | null) {
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  const [isSending, setIsSending] = useState(false);
  const [error, setError] = useState<string | null>(null);
  /** What was booked, once it was. */
  const [recap, setRecap] = useState<readonly InfoRow[] | null>(null);
  const isRunning = useRef(false);

  // The sheet keeps what the rider is about to confirm, even if the park runs out of it meanwhile:
  // the park's answer then says so.
  const offered = useRef(ready);
  // Only the park changes the bike under an open sheet: it rents out that line no more.
  const isWithdrawn = isSheetOpen && !isSending && offered.current?.order.modelId !== modelId;
  if (isWithdrawn) setIsSheetOpen(false);
  else if (ready && !isSending && recap === null) offered.current = ready;

  // "This model" would be read as the card that is shown now.
  if (error === ru.waitlist.taken && offered.current?.order.modelId !== modelId) setError(null);

  async function send() {
    const booking = offered.current;
    if (isRunning.current || !booking) return;
    isRunning.current = true;
    setIsSending(true);
    setError(null);
    try {
      await orders.create(booking.order);
      setRecap(booking.recap);
      setIsSheetOpen(false);
    } catch (failure) {
      const isTaken = modelWasTaken(failure);
      setError(isTaken ? ru.waitlist.taken : orderFailure(failure));
      if (isTaken) setIsSheetOpen(false);
      void orders.load();
      void waitlist.load();
    } finally {
      isRunning.current = false;
      setIsSending(false);
    }
  }

  const openSheet = useCallback(() => {
    setError(null);
    setIsSheetOpen(true);
  }, []);

  return {
    confirm: offered.current?.confirm ?? null,
    isSheetOpen,
    isSending,
    error,
    recap,
    send,
    openSheet,
    closeSheet: () => setIsSheetOpen(false),
  };
}
