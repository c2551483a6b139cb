/*
 * Turns a ticket into texts for display: the rows of its timeline, and a one-line summary for the
 * history. Events and the start of a repair first become steps with a numeric moment, are sorted
 * by it, and only then get their time as text.
 */
import type { RiderBooking, RiderTicket, RiderTicketEvent } from '@tavo/contract/schemas/tickets';
import { nskShortDateTimeText, nskShortDayText } from '@tavo/domain/park-time';
import { joinFacts } from '@tavo/domain/text';
import { ru } from '@/i18n';

export interface TicketTimelineRow {
  key: string;
  time: string;
  title: string;
  detail: string | null;
  tone: 'progress' | 'problem' | 'success' | 'neutral';
}

/**
 * A row before its time is worded; the number is kept because the formatted text would not sort by
 * date.
 */
type Step = Omit<TicketTimelineRow, 'time'> & { at: number };

const texts = ru.ticketTimeline;

/**
 * Kinds that are not listed fall back to 'progress' in eventStep.
 */
const TONES: Partial<Record<RiderTicketEvent['kind'], TicketTimelineRow['tone']>> = {
  rejected: 'problem',
  no_show: 'problem',
  done: 'success',
  cancelled: 'neutral',
};

/** Null for a ticket from before the park kept their events. */
export function timelineRows({ events, booking }: RiderTicket): TicketTimelineRow[] | null {
  if (!events) return null;
  // The sort is stable and the repair step is appended last, so at an equal moment it comes after
  // the event.
  return [...events.map(eventStep), ...repairSteps(booking)]
    .sort((a, b) => a.at - b.at)
    .map(({ at, ...step }) => ({ ...step, time: nskShortDateTimeText(at) }));
}

function eventStep(event: RiderTicketEvent, position: number): Step {
  const { kind, at } = event;
  // The position keeps keys apart when two events share both kind and moment. An empty or
  // undefined detail becomes null, which the timeline takes as no detail.
  return {
    key: `${position}-${kind}-${at}`,
    at,
    title: texts[kind],
    detail: detailOf(event) || null,
    tone: TONES[kind] ?? 'progress',
  };
}

function detailOf({ kind, slotLabel, fromSlotLabel, text }: RiderTicketEvent) {
  const words = text?.trim();
  // Worded only when both labels are there; otherwise it is falsy and afterMove drops it.
  const move = fromSlotLabel && slotLabel && texts.movedBefore(fromSlotLabel, slotLabel);
  // Puts the move on a first line and the technician's words on a second, without a blank line
  // when either is missing.
  const afterMove = (line?: string) => [move, line].filter(Boolean).join('\n');
  switch (kind) {
    case 'created':
      return slotLabel && texts.createdDetail(slotLabel);
    case 'accepted':
      return null;
    case 'replied':
      return words;
    case 'confirmed':
      return slotLabel && texts.confirmedDetail(slotLabel);
    case 'rescheduled':
      return texts.rescheduledDetail(fromSlotLabel, slotLabel);
    case 'rejected':
      return afterMove(words && texts.rejectedDetail(words));
    case 'done':
      return afterMove(words && texts.doneDetail(words));
    case 'no_show':
    case 'cancelled':
      return move;
  }
}

function repairSteps({ repairStartedAt: at, repairEndsAt }: RiderBooking): Step[] {
  // The loose comparison covers undefined as well as null. Both moments are needed, since the
  // detail tells the expected end.
  if (at == null || repairEndsAt == null) return [];
  const detail = texts.repairStartedDetail(nskShortDateTimeText(repairEndsAt));
  return [{ key: 'repair-start', at, title: texts.repairStarted, detail, tone: 'success' }];
}

export function historyLine({ createdAt, reasons, booking }: RiderTicket): string {
  const outcome = ru.workshop.bookingStatus[booking.status];
  return joinFacts(nskShortDayText(createdAt), reasons.join(', '), outcome);
}
