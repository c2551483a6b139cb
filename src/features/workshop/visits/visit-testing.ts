/*
 * Builds moments and tickets for the tests, so that each test spells out only what matters to it.
 */
import type { RiderBooking, RiderTicket } from '@tavo/contract/schemas/tickets';
import { nskMoment } from '@tavo/domain/park-time';

/** A moment of March 2026 in the park; the 11th is a Wednesday. */
export const march = (day: number, hours: number, minutes = 0) =>
  nskMoment(`2026-03-${String(day).padStart(2, '0')}`, hours * 60 + minutes);

/**
 * Booking fields are merged over the defaults, but a booking inside more replaces the whole merged
 * one. There are no events by default, so timelineRows gives null unless a test adds some.
 */
export function ticketOf(booking: Partial<RiderBooking> = {}, more: Partial<RiderTicket> = {}) {
  return {
    id: 'ticket',
    category: 'Тормоза',
    reasons: ['Тормоза'],
    text: '',
    status: 'new',
    reply: null,
    repliedAt: null,
    createdAt: march(11, 10),
    booking: {
      status: 'pending',
      slotAt: march(12, 11),
      slotLabel: 'Чт, 12 мар · 11:00',
      rejectReason: null,
      rescheduledFrom: null,
      updatedAt: march(11, 10),
      ...booking,
    },
    ...more,
  } satisfies RiderTicket;
}
