/** As the CRM writes them: the bike was handed out. */
export const ISSUED_RENT_STATES: readonly string[] = ['IN_PROGRESS', 'OVERDUE', 'CLOSED'];

export function isIssuedRentState(raw: unknown): boolean {
  return typeof raw === 'string' && ISSUED_RENT_STATES.includes(raw.trim().toUpperCase());
}
