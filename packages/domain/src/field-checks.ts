import { isPlainRecord } from './orders';

export interface FieldError {
  /** Dotted for a field of an inner record: `promo.priceNew`. */
  field: string;
  code: 'required' | 'invalid' | 'too_long' | 'not_allowed' | 'order';
}

export type InputCheck<T> = { ok: true; value: T } | { ok: false; errors: FieldError[] };

/** Reads one record's fields. A field that is wrong is noted, and read as an empty value. */
export interface FieldChecks {
  fail(field: string, code: FieldError['code']): void;
  get(field: string): unknown;
  has(field: string): boolean;
  /** Trimmed; `max` counts characters as people do, not the halves of an emoji. */
  text(field: string, max: number, options?: { mayBeEmpty?: boolean }): string;
  flag(field: string): boolean;
  whole(field: string, min: number, max: number): number | null;
  oneOf<T extends string>(field: string, options: readonly T[]): T | null;
  /** The checks of an inner record. */
  inner(field: string): FieldChecks | null;
  onlyKnown(known: readonly string[]): void;
}

/** Checks a whole body, so that staff see every error at once, in the order of the reading. */
export function checkBody<T>(
  body: unknown,
  read: (fields: FieldChecks) => T | null,
): InputCheck<T> {
  if (!isPlainRecord(body)) return { ok: false, errors: [{ field: 'body', code: 'invalid' }] };
  const errors: FieldError[] = [];
  const value = read(fieldChecks(body, errors, ''));
  return value === null || errors.length > 0 ? { ok: false, errors } : { ok: true, value };
}

export const isAbsent = (value: unknown): value is null | undefined =>
  value === null || value === undefined;

/** In lower case, as the server writes its ids. */
export const isUuid = (value: unknown): value is string =>
  typeof value === 'string' && /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/.test(value);

export function isWholeBetween(value: unknown, min: number, max: number): value is number {
  return typeof value === 'number' && Number.isSafeInteger(value) && value >= min && value <= max;
}

function fieldChecks(
  record: Record<string, unknown>,
  errors: FieldError[],
  prefix: string,
): FieldChecks {
  const fail: FieldChecks['fail'] = (field, code) => {
    errors.push({ field: prefix + field, code });
  };
  const failMissing = (field: string) =>
    fail(field, isAbsent(record[field]) ? 'required' : 'invalid');

  return {
    fail,
    get: (field) => record[field],
    has: (field) => Object.hasOwn(record, field),

    text(field, max, { mayBeEmpty = false } = {}) {
      const value = record[field];
      if (typeof value !== 'string') {
        failMissing(field);
        return '';
      }
      const text = value.trim();
      if (text === '' && !mayBeEmpty) fail(field, 'required');
      if ([...text].length <= max) return text;
      fail(field, 'too_long');
      return '';
    },

    flag(field) {
      if (typeof record[field] !== 'boolean') failMissing(field);
      return record[field] === true;
    },

    whole(field, min, max) {
      const value = record[field];
      if (isWholeBetween(value, min, max)) return value;
      failMissing(field);
      return null;
    },

    oneOf(field, options) {
      const option = options.find((one) => one === record[field]);
      if (option === undefined) failMissing(field);
      return option ?? null;
    },

    inner(field) {
      const value = record[field];
      if (isPlainRecord(value)) return fieldChecks(value, errors, `${prefix}${field}.`);
      failMissing(field);
      return null;
    },

    onlyKnown(known) {
      for (const field of Object.keys(record)) {
        if (!known.includes(field)) fail(field, 'not_allowed');
      }
    },
  };
}
