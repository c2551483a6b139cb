/*
 * Checks staff texts whose wording depends on their arguments, reading them through staffTexts as
 * other code can.
 */
import { expect, test } from 'vitest';
import { staffTexts } from './staff';

const { sosPanel, staffBatchWorkshop, staffOrderCard } = staffTexts;

// The values sit on both sides of each change of unit. Units round down: 1439 minutes are still 23
// hours, 2879 still one day.
test.each([
  [0, 'только что'],
  [1, '1 мин назад'],
  [59, '59 мин назад'],
  [60, '1 ч назад'],
  [1439, '23 ч назад'],
  [1440, '1 дн назад'],
  [2879, '1 дн назад'],
])('tells how long ago an SOS call came: %i minutes', (minutes, text) => {
  expect(sosPanel.agoMin(minutes)).toBe(text);
});

test('leaves out the piece whose value is missing', () => {
  expect(sosPanel.mapLink(null)).toBe('Место на карте');
  // Zero is a known accuracy and is shown; only null leaves it out.
  expect(sosPanel.mapLink(0)).toBe('Место на карте (точность ~0 м)');
  expect(staffBatchWorkshop.fineRider('Анна', '')).toBe('Анна');
  // Here a zero does drop its piece.
  expect(staffBatchWorkshop.reminderFine('Анна', '500 ₽', 0)).toBe('Просрочена оплата: Анна 500 ₽');
  expect(staffOrderCard.issueText('U5', false)).toBe(
    'U5 — клиенту в приложении появится его байк.',
  );
});
