/** The 10 national digits of a Russian number however it was written, or '' when it isn't one. */
export function normalizePhone(value: unknown): string {
  if (typeof value !== 'string') return '';
  const digits = value.replace(/\D/g, '');
  if (digits.length === 10) return digits;
  return /^[78]\d{10}$/.test(digits) ? digits.slice(1) : '';
}

export function normalizeRussianMobile(value: unknown): string | null {
  const digits = normalizePhone(value);
  return /^9\d{9}$/.test(digits) ? digits : null;
}

export function formatRussianMobile(digits: string): string {
  const groups = /^(\d{3})(\d{3})(\d{2})(\d{2})$/.exec(digits);
  return groups ? `+7 ${groups[1]} ${groups[2]}-${groups[3]}-${groups[4]}` : digits;
}

/** The address that dials a Russian number, however it is written. */
export function telLink(phone: string): string {
  return `tel:+7${phone.replace(/\D/g, '').slice(-10)}`;
}
