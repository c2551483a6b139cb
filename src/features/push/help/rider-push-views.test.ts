/*
 * Pins the exact wording of a rider's push status and the rounding of delays. Each case changes a
 * few fields of one base status and compares whole lines, so a change in order or separator fails
 * too.
 */
import type { RiderPushStatus } from '@tavo/contract/schemas/push';
import { expect, it } from 'vitest';
import { delayText, riderPushLines } from './rider-push-views';

/** Already 4 March in the park. */
const NIGHT = Date.UTC(2026, 2, 3, 18, 30);

/**
 * A rider with one device and three pushes sent, none of them confirmed.
 */
const silent: RiderPushStatus = {
  devices: 1,
  deviceSince: NIGHT,
  consentOk: true,
  sent: 3,
  lastDeliveredAt: null,
  lastDelayMs: null,
  unconfirmed: 3,
  unconfirmedSince: NIGHT,
  lastTestAt: null,
  lastTestDelayMs: null,
};

// With no device, even a recorded test is left out. A missing consent likewise hides the delivery
// figures.
it.each<[Partial<RiderPushStatus>, string[]]>([
  [{ devices: 0, lastTestAt: NIGHT }, ['Пуши: устройство не зарегистрировано']],
  [
    { devices: 2 },
    [
      'Пуши: устройств: 2, новое с 04.03 · подтверждений доставки пока нет · не подтверждены с 04.03 (3)',
    ],
  ],
  [
    { consentOk: false },
    ['Пуши: устройство с 04.03 · клиент не принял новое Согласие — пуши не отправляются'],
  ],
  [
    { sent: 0, lastTestAt: NIGHT },
    [
      'Пуши: устройство с 04.03 · за 14 дней пушей не было',
      'проверка 04.03 01:30 — не подтверждена',
    ],
  ],
  [
    {
      lastDeliveredAt: NIGHT,
      lastDelayMs: 0,
      unconfirmed: 0,
      lastTestAt: NIGHT,
      lastTestDelayMs: 0,
    },
    [
      'Пуши: устройство с 04.03 · последний дошёл 04.03 01:30 (за 0 с)',
      'проверка 04.03 01:30 — пришла за 0 с',
    ],
  ],
])('words %j', (fields, lines) => {
  expect(riderPushLines({ ...silent, ...fields })).toEqual(lines);
});

// Each pair sits at a rounding edge: 59.5 s rounds to 60 and becomes 1 min, 10.5 min becomes 11
// and takes the late wording, and 59.5 min becomes an hour.
it.each([
  [59_400, 'за 59 с'],
  [59_500, 'за 1 мин'],
  [630_000, 'подтверждён через 11 мин'],
  [3_570_000, 'подтверждён через 1 ч'],
])('%i ms reads "%s"', (ms, text) => {
  expect(delayText(ms)).toBe(text);
});
