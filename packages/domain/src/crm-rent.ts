/**
 * Maps a raw CRM state to a known code, ignoring case, outer spaces and the `words.rent_state_`
 * prefix; anything unknown, or not a string, becomes other.
 */
export const RENT_STATE_CODES = ['in_progress', 'overdue', 'closed', 'canceled', 'other'] as const;
export type RentStateCode = (typeof RENT_STATE_CODES)[number];

export function rentStateCode(raw: unknown): RentStateCode {
  if (typeof raw !== 'string') return 'other';
  const word = raw
    .trim()
    .toLowerCase()
    .replace(/^words\.rent_state_/, '');
  if (word === 'cancelled') return 'canceled';
  return RENT_STATE_CODES.find((code) => code === word) ?? 'other';
}
