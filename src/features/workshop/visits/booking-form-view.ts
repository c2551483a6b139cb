/*
 * Holds the rules of the booking form apart from its components: what the reasons button says,
 * what hint stands under the submit button, and whether the reasons, time and bike suffice to
 * send. The form keeps the state and passes it in on each render; nothing here changes its
 * arguments.
 */
import type { TicketBikeInput } from '@tavo/contract/schemas/tickets';
import { capitalize } from '@tavo/domain/text';
import { fmtDayWords } from '@tavo/domain/workshop-grid';
import { ru } from '@/i18n';
import type { PickedTime } from './booking-grid';

type Reasons = readonly string[];

export const DETAILS_MAX = 200;

const texts = ru.workshop;

export function reasonsButtonText(reasons: Reasons): string {
  return reasons.length > 0 ? reasons.join(', ') : texts.pickReason;
}

/**
 * Returns a new array, as React state needs. A reason picked again goes to the end, so the text
 * keeps the order of picking.
 */
export function toggleReason(reasons: Reasons, reason: string): string[] {
  return reasons.includes(reason) ? reasons.filter((one) => one !== reason) : [...reasons, reason];
}

export const canSubmit = (reasons: Reasons, picked: PickedTime | null) =>
  reasons.length > 0 && picked !== null;

export function submitHint(reasons: Reasons, picked: PickedTime | null): string {
  // Without a time the hint asks for the time, or for both if there are no reasons either. With a
  // time but no reasons the join gives '', and || puts the request for a reason in its place.
  if (!picked) return reasons.length > 0 ? texts.hintTime : texts.hintBoth;
  const when = `${capitalize(fmtDayWords(picked.day.date))}, ${picked.time}`;
  return `${when} · ${reasons.join(', ') || texts.hintReason}`;
}

export interface BikeDraft {
  isOwn: boolean;
  model: string;
  isHuman: boolean;
}

/** Which bike comes in. A park that doesn't tell whether the rider rents one isn't told either. */
export function bikeChoice(
  hasRentalBike: boolean | null,
  draft: BikeDraft,
): { isComplete: boolean; bike?: TicketBikeInput } {
  if (hasRentalBike === null) return { isComplete: true };
  if (hasRentalBike && !draft.isOwn) return { isComplete: true, bike: { kind: 'rental' } };
  // Reached with isOwn still false when the rider has no rental bike. The bike is returned even
  // while incomplete, because the form reads its kind to show the fields that complete it.
  const model = draft.model.trim();
  return {
    isComplete: model !== '' && draft.isHuman,
    bike: { kind: 'personal', model, humanConfirmed: true },
  };
}
