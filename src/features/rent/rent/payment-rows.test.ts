/*
 * Checks the texts of a payment row on one closed and partly paid rent; each case overrides some
 * of its fields and names only the results it looks at.
 */
import type { OwnRent } from '@tavo/contract/schemas/me';
import { expect, it } from 'vitest';
import { type PaymentRow, paymentRows } from './payment-rows';
import { plain, unitOf } from './rent-testing';

/**
 * Months count from zero, so 8 is September. The time is built and printed in the device's zone,
 * so the expected text doesn't depend on where the test runs.
 */
const startsAt = new Date(2026, 8, 1, 23, 30).getTime();
const rent: OwnRent = {
  startsAt,
  endsAt: new Date(2026, 8, 8).getTime(),
  bikes: 'Аренда U5, АКБ №12',
  sumRub: 6000,
  paidRub: 2400,
  stateTitle: 'words.rent_state_closed',
  payments: [{ at: startsAt, amountKopecks: 240_000 }],
};

// A total of 5500 goes before the sum of 6000, while a null total or a full payment leaves no
// `of`.
it.each<[Partial<OwnRent>, Partial<PaymentRow>]>([
  [
    {},
    {
      when: '1 сен — 8 сен',
      what: 'U5, АКБ №12 · закрыта',
      paid: '2 400 ₽',
      of: 'из 6 000 ₽',
      lines: [{ when: '1 сентября, 23:30', amount: '2 400 ₽' }],
      toggle: 'Платежей: 1',
    },
  ],
  [
    { totalRub: 5500, units: [unitOf()] },
    { of: 'из 5 500 ₽', what: 'закрыта' },
  ],
  [
    { totalRub: null, endsAt: null },
    { of: null, when: '1 сен' },
  ],
  [{ paidRub: 6000 }, { of: null }],
  [
    { startsAt: null, paidRub: null, payments: [] },
    { key: 'none:0', when: 'дата не указана', paid: '—', of: null, toggle: null },
  ],
])('makes a row of a rent with %j', (more, row) => {
  // Fields that a case doesn't name are ignored, but the array must hold exactly one row.
  expect(plain(paymentRows([{ ...rent, ...more }]))).toMatchObject([row]);
});
