/*
 * Builds riders, rents, units and maintenance records for the tests of this folder. Each builder
 * starts from a full record with neutral values and spreads the caller's overrides last, so a test
 * names just the fields it is about. `BUYOUT` and `PAID_OFF` are sets of overrides for `riderOf`
 * and not riders themselves. All days go through `on`, which fixes the year and the hour.
 */
import type { Me, MeBikeMaintenance, MeRent, RentUnit } from '@tavo/contract/schemas/me';
import { fmtShort } from '@tavo/domain/calendar';
import { nskMoment } from '@tavo/domain/park-time';

/** Early on a park day of 2026, such as "09-01": still the day before in most of the world. */
export const on = (day: string) => nskMoment(`2026-${day}`, 60);

/**
 * Null and undefined pass through unchanged, so a test can compare a missing day without a check
 * of its own.
 */
export const short = (day: Date | null | undefined) => day && fmtShort(day);

/** Texts with plain spaces in their sums. */
export const plain = <T>(value: T) =>
  JSON.parse(JSON.stringify(value).replaceAll('\u00a0', ' ')) as T;

const consent = { at: 0, version: '1' };

/** Has a U5 from 1 to 29 September. */
export function riderOf(more: Partial<Me> = {}): Me {
  // `more` comes last, so an explicit null replaces a default, as in `{ rentEndsAt: null }`.
  // Nested objects are replaced whole, not merged.
  return {
    clientSince: 0,
    phone: '9130000002',
    name: 'Иван Петров',
    email: null,
    riderCode: 'T-1',
    verified: true,
    renewals: 0,
    bikeId: 'u5-45',
    bikeTitle: null,
    battery: false,
    rentTerm: 'twoWeeks',
    rentStartedAt: on('09-01'),
    rentEndsAt: on('09-29'),
    maintenanceDone: 0,
    consents: { pdn: consent, offer: consent, ads: null },
    ...more,
  };
}

/** Ten weeks from 1 September, three of them paid. */
export const BUYOUT = {
  rentEndsAt: on('09-22'),
  rentWeekly: {
    weekRub: 3500,
    buyoutEndsAt: on('11-10'),
    contractStartsAt: on('09-01'),
    contractEndsAt: on('11-10'),
    nextPaymentAt: on('09-22'),
    paidWeeks: 3,
    totalWeeks: 10,
  },
} satisfies Partial<Me>;

/** All 27 weeks from 5 May are paid. */
export const PAID_OFF = {
  rentStartedAt: on('05-05'),
  rentEndsAt: on('11-10'),
  rentWeekly: {
    ...BUYOUT.rentWeekly,
    buyoutEndsAt: null,
    contractStartsAt: on('05-05'),
    nextPaymentAt: null,
    paidWeeks: 27,
    totalWeeks: 27,
  },
} satisfies Partial<Me>;

export function bikeDue(day: string, more: Partial<MeBikeMaintenance> = {}): MeBikeMaintenance {
  // `inDays` below stays 0 whatever `day` is; a test that depends on it has to pass its own.
  const unknown = { unitId: null, bikeTitle: null, overdueSince: null, lastDoneAt: null };
  return { ...unknown, dueAt: on(day), inDays: 0, ...more };
}

export function unitOf(more: Partial<RentUnit> = {}): RentUnit {
  // Without sums, a unit's plate has a title but no money line.
  const unknown = { number: null, ah: null, sumRub: null, paidRub: null };
  return { kind: 'bike', title: '', short: 'U5', count: 1, ...unknown, ...more };
}

export function rentOf(more: Partial<MeRent> = {}): MeRent {
  const dates = { startsAt: null, endsAt: null, paidUntil: null };
  // `totalRub` is null and not absent, which `rentTotals` treats differently. A bare `rentOf()`
  // has no units or sums, so it counts as empty.
  const sums = { sumRub: null, totalRub: null, paidRub: null };
  return { main: true, state: 'in_progress', units: [], ...dates, ...sums, ...more };
}
