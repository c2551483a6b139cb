/*
 * Checks the booking texts against literal Russian strings. Non-breaking spaces become plain ones
 * before the sums are compared, so the expected values can be typed normally.
 */
import { expect, it } from 'vitest';
import { calcView, gearSub, pickedDayText } from './booking-texts';

/** With plain spaces, as a reader sees them. */
const plain = (value: unknown) => JSON.parse(JSON.stringify(value).replaceAll('\u00a0', ' '));

it('adds up a booking', () => {
  // The figures agree with each other: 4800 + 1200 + 2000 − 500 = 7500. Gear is free and adds
  // nothing.
  const quote = { rent: 4800, battery: 1200, deposit: 2000, discount: 500, total: 7500 };
  expect(plain(calcView({ term: 'week', helmet: true, gloves: false }, quote))).toEqual({
    rows: [
      { label: 'Аренда, неделя', value: '4 800 ₽' },
      { label: 'Доп. аккумулятор', value: '1 200 ₽' },
      { label: 'Шлем', value: 'Да, бесплатно' },
      { label: 'Муфты', value: 'Не нужны' },
      { label: 'Залог', value: '2 000 ₽' },
    ],
    discount: { label: 'СКИДКА', value: '−500 ₽', note: 'на первую аренду' },
    total: { label: 'Итого при получении', value: '7 500 ₽', strong: true },
  });
  // With a battery price of 0 its row has to go, and with a discount of 0 the discount has to be
  // null, not a line that says zero.
  const bare = calcView(
    { term: 'twoWeeks', helmet: false, gloves: false },
    { ...quote, battery: 0, discount: 0 },
  );
  expect(bare.rows.map(({ label }) => label)).not.toContain('Доп. аккумулятор');
  expect(bare.discount).toBeNull();
});

// Index 0 adds "сегодня" and 1 adds "завтра"; index 5 adds nothing and must leave no separator at
// the end.
it.each([
  ['2026-01-05', 0, 'пн, 5 января · сегодня'],
  ['2026-01-06', 1, 'вт, 6 января · завтра'],
  ['2026-01-10', 5, 'сб, 10 января'],
  [null, 0, ''],
])('writes the picked day %s', (day, index, text) => {
  expect(pickedDayText(day, index)).toBe(text);
});

it('leads the free gear with its note', () => {
  expect(gearSub('перчатки').lead).toBe('перчатки · 0 ₽ · ');
  expect(gearSub('').lead).toBe('0 ₽ · ');
});
