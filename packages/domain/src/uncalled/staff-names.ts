/*
 * Tells staff from clients by phone and picks which of two names a client row shows.
 */
import { normalizePhone } from '../phones';
import { staffEntries } from '../roles';

export function staffPhoneSet(staffList: unknown): Set<string> {
  return new Set(staffEntries(staffList).map((entry) => entry.phone));
}

export function withoutStaff<T>(
  rows: readonly T[],
  phoneOf: (row: T) => unknown,
  staffPhones: ReadonlySet<string>,
): T[] {
  // Returns a copy here too, so the caller gets a new array either way.
  if (staffPhones.size === 0) return [...rows];
  return rows.filter((row) => !staffPhones.has(normalizePhone(phoneOf(row))));
}

export function staffOutsideCrm(
  staffPhones: ReadonlySet<string>,
  crmPhones: Iterable<unknown>,
): ReadonlySet<string> {
  // With no staff, the phones from the CRM aren't read at all.
  if (staffPhones.size === 0) return staffPhones;
  const known = new Set(Array.from(crmPhones, normalizePhone));
  return new Set([...staffPhones].filter((phone) => !known.has(phone)));
}

/**
 * An empty preferred name falls back to the other one.
 */
export function crmClientRowName(first: string, second: string, preferSecond: boolean): string {
  return preferSecond ? second || first : first || second;
}
