export const RENT_STATE_CODES = ['in_progress', 'overdue', 'closed', 'canceled', 'other'] as const;
export type RentStateCode = (typeof RENT_STATE_CODES)[number];

/** As the CRM writes them: the bike was handed out. */
export const ISSUED_RENT_STATES: readonly string[] = ['IN_PROGRESS', 'OVERDUE', 'CLOSED'];

export function rentStateCode(raw: unknown): RentStateCode {
  if (typeof raw !== 'string') return 'other';
  const word = raw
    .trim()
    .toLowerCase()
    .replace(/^words\.rent_state_/, '');
  if (word === 'cancelled') return 'canceled';
  return RENT_STATE_CODES.find((code) => code === word) ?? 'other';
}

export function isIssuedRentState(raw: unknown): boolean {
  return typeof raw === 'string' && ISSUED_RENT_STATES.includes(raw.trim().toUpperCase());
}
