/*
 * Checks what is read from battery titles and the label built from it.
 */
import { expect, it } from 'vitest';
import { batteryShortLabel, parseBatteryName } from './battery-names';

// `1045Ah` gives 45, since at most three digits fit before the letters and `045` becomes a number.
// In the last row ё lies outside the range а-я, so the match moves on to the second № and stops
// after 12 characters.
it.each([
  ['АКБ №12 (45 Ач)', '12', 45, '№12 (45 А·ч)'],
  ['Аренда АКБ №A-7', 'A-7', null, '№A-7'],
  ['АКБ запасная', null, null, 'запасная'],
  ['акб  запасная 30ah', null, 30, 'запасная 30ah'],
  ['АКБ № 5 30 A.h', '5', 30, '№5 (30 А·ч)'],
  ['АКБ №1 0Ah', '1', null, '№1'],
  ['1045Ah', null, 45, '1045Ah'],
  ['№ёж №123456789012345', '123456789012', null, '№123456789012'],
])('reads %j', (title, number, ah, label) => {
  const battery = parseBatteryName(title);
  expect(battery).toMatchObject({ number, ah });
  expect(batteryShortLabel(battery)).toBe(label);
});

it('cuts a long name', () => {
  expect(parseBatteryName('я'.repeat(80)).short).toHaveLength(60);
});
