/*
 * Checks when a kept record counts as the broadcast that is being tried again. Each case changes
 * one base body, takes a list of records and asks whether some record in it matches.
 */
import type { AdminBroadcast, BroadcastBody } from '@tavo/contract/schemas/broadcasts';
import { HOUR_MS, MINUTE_MS } from '@tavo/domain/park-time';
import { expect, it } from 'vitest';
import { isSentBroadcast } from './sent-broadcast';

const CREATED = Date.UTC(2026, 2, 11, 3);
/**
 * The retry comes ten minutes after the record was made, so the two presses don't share a moment.
 */
const RETRIED = CREATED + 10 * MINUTE_MS;

const toAnna: BroadcastBody = {
  title: 'Гололёд',
  text: 'Осторожно',
  audience: 'riders',
  riderIds: ['anna'],
  advertising: false,
  sendAt: null,
};

const recordOf = (more: Partial<AdminBroadcast> = {}): AdminBroadcast => ({
  id: '1',
  title: 'Гололёд',
  text: 'Осторожно',
  audience: 'riders',
  riderIds: ['anna'],
  advertising: false,
  sendAt: null,
  sentAt: CREATED,
  cancelledAt: null,
  recipients: 1,
  createdAt: CREATED,
  state: 'sent',
  ...more,
});

/**
 * Two hours after creation, which is 05:00 UTC.
 */
const atNoon = CREATED + 2 * HOUR_MS;
const inAnHour = { sendAt: CREATED + HOUR_MS };
const series = { seriesId: 's', seriesTotal: 2 };
/**
 * The later part stands first, so a match can't rest on the order of the list. The first part has
 * no sendAt, and its time is then createdAt, which leaves a pause of 24 hours.
 */
const daily = [
  recordOf({ ...series, seriesIndex: 2, id: '2', sendAt: CREATED + 24 * HOUR_MS }),
  recordOf({ ...series, seriesIndex: 1 }),
];

// In the case of an hour from the press, the body says 04:10 UTC and the record 04:00, yet each
// lies one hour after its own press, so they match. The daily pair fails against 48 hours, and
// also against a body without repeats, which counts as one broadcast where the record has a total
// of two.
it.each<[string, Partial<BroadcastBody>, AdminBroadcast[], boolean]>([
  ['the same', {}, [recordOf()], true],
  ['the same, after it was cancelled', {}, [recordOf({ state: 'cancelled' })], false],
  ['another rider', { riderIds: ['boris'] }, [recordOf()], false],
  ['an hour from the press', { sendAt: RETRIED + HOUR_MS }, [recordOf(inAnHour)], true],
  ['a time in place of now', { sendAt: atNoon }, [recordOf()], false],
  ['the same time', { sendAt: atNoon }, [recordOf({ sendAt: atNoon })], true],
  ['every day', { repeatCount: 2, repeatEveryHours: 24 }, daily, true],
  ['every other day', { repeatCount: 2, repeatEveryHours: 48 }, daily, false],
  ['once in place of twice', {}, daily, false],
])('a broadcast that is tried again with %s', (_case, change, kept, isSame) => {
  const isSent = isSentBroadcast({ ...toAnna, ...change }, RETRIED);
  // The whole list goes in with each record, since the pause of a series is measured against its
  // other parts.
  expect(kept.some((one) => isSent(one, kept))).toBe(isSame);
});
