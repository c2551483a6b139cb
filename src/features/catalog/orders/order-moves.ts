import type { RiderOrder } from '@tavo/contract/schemas/orders';
import { isPickupDayOpen } from '@tavo/domain/pickup-slots';
import { pickupDayChips, pickupSlotChips, slotForDay } from './pickup-days';

/** Where an order is moved to: a park day and a pickup window. */
export interface MoveDraft {
  day: string | null;
  slot: string | null;
}

type Pickup = Pick<RiderOrder, 'startDate' | 'pickupSlot'>;

export function moveDays(now: number) {
  return pickupDayChips(now).filter(({ closed }) => closed === null);
}

export function moveSlots(day: string | null, now: number) {
  return pickupSlotChips(day, now).filter(({ open }) => open);
}

export function moveDraftOf({ startDate, pickupSlot = null }: Pickup, now: number): MoveDraft {
  const days = moveDays(now);
  const day = days.find(({ iso }) => iso === startDate) ?? days[0];
  if (!day) return { day: null, slot: null };
  return { day: day.iso, slot: slotForDay(pickupSlot, day.iso, now) };
}

export function moveWithDay(draft: MoveDraft, day: string, now: number): MoveDraft {
  return { day, slot: slotForDay(draft.slot, day, now) };
}

/** What of the draft can still be had: its sheet may stand open over midnight. */
export function moveStillOpen({ day, slot }: MoveDraft, now: number): MoveDraft {
  const isOpen = day !== null && isPickupDayOpen(day, now);
  return isOpen ? { day, slot: slotForDay(slot, day, now) } : { day: null, slot: null };
}

/** Null while the draft is incomplete or says what the order says. */
export function movePatch(order: Pickup, { day, slot }: MoveDraft) {
  if (day === null || slot === null) return null;
  const isMoved = day !== order.startDate || slot !== order.pickupSlot;
  return isMoved ? { startDate: day, pickupSlot: slot } : null;
}
