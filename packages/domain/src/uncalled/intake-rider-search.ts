import { normalizePhone } from '../phones';

export const INTAKE_RIDER_NAME_MIN = 3;
export const INTAKE_RIDER_SEARCH_LIMIT = 5;

export type ParsedRiderQuery =
  | { kind: 'name'; text: string }
  | { kind: 'tail'; digits: string }
  | { kind: 'phone'; phone: string };

/** Reads what staff type to find a rider: a name, a phone, or its last four digits. */
export function parseIntakeRiderQuery(text: string): ParsedRiderQuery | null {
  const query = text.trim();
  if (!/^[\d\s()+-]+$/.test(query)) {
    return query.length >= INTAKE_RIDER_NAME_MIN ? { kind: 'name', text: query } : null;
  }
  const digits = query.replace(/\D/g, '');
  if (digits.length === 4) return { kind: 'tail', digits };
  const phone = normalizePhone(digits);
  return phone ? { kind: 'phone', phone } : null;
}
