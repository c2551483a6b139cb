/*
 * Checks the sign and spacing of sums, the wording of the data's age, and how deposit mismatches
 * are split into sections.
 */
import { expect, test } from 'vitest';
import { depositsScreen, signedRubText, updatedText } from './money-views';

/**
 * 02:05 UTC is 09:05 in the park's time, the clock time expected below.
 */
const AT = Date.UTC(2026, 2, 11, 2, 5);
const row = (heldRub: number | null) => ({
  rentId: String(heldRub),
  clientName: null,
  riderId: null,
  bikes: '',
  heldRub,
  tariffRub: 3000,
});
const VIEW = {
  totalRub: 5000,
  at: AT,
  unreadable: 1,
  mismatches: [row(4000), row(1000), row(null)],
};
const sectionsOf = (dueRub?: number) =>
  depositsScreen({ ...VIEW, dueRub }, AT).sections.map(({ title, rows }) => [
    title,
    ...rows.map(({ text }) => text),
  ]);

test('a loss has a real minus and plain spaces', () => {
  expect(signedRubText(-1_200_000)).toBe('−1 200 000 ₽');
});

// An `at` slightly in the future counts as just now. 3,599,000 ms rounds down to 59 minutes, while
// 3,600,000 ms is a full 60 and switches to the clock time.
test.each([
  [-5000, 'обновлено только что'],
  [3_599_000, 'обновлено 59 мин назад'],
  [3_600_000, 'по данным на 09:05'],
])('data %i ms old: %s', (age, text) => {
  expect(updatedText(AT, AT + age)).toBe(text);
});

// 1000 held of 3000 leaves 2000 not paid. The unreadable row stays with the short ones.
test('deposits are split into short and over only when the due sum is known', () => {
  const over = 'в CRM 4 000 ₽, по тарифу 3 000 ₽';
  const unreadable = 'сумма в CRM не читается, по тарифу 3 000 ₽';
  expect(sectionsOf(9000)).toEqual([
    ['Не внесено', 'не внесено 2 000 ₽', unreadable],
    ['Больше тарифа', over],
  ]);
  expect(sectionsOf()).toEqual([
    ['Расхождения', over, 'в CRM 1 000 ₽, по тарифу 3 000 ₽', unreadable],
  ]);
});
