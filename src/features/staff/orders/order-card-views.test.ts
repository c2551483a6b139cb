/*
 * Pins the texts of a staff order card: how an age is rounded, the line with the booking time, the
 * full list of rows and the battery row. One sample order serves the cases, and a case that needs
 * something else spreads its changes over a copy.
 */
import type { StaffOrder } from '@tavo/contract/schemas/orders';
import { expect, it } from 'vitest';
import { agoText, batteryRow, orderAgoLine, orderRows } from './order-card-views';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

const ORDER: StaffOrder = {
  id: '1',
  riderId: '2',
  modelId: 'u5-45',
  term: 'week',
  startDate: '2026-03-12',
  pickupSlot: '12:00-15:00',
  extraBattery: false,
  helmet: true,
  gloves: false,
  comment: '',
  status: 'new',
  quote: { rent: 4800, battery: 0, deposit: 2000, total: 6800 },
  cancelReason: null,
  handledBy: null,
  createdAt: new Date(2026, 2, 5, 9, 7).getTime(),
  updatedAt: 0,
  rider: null,
};

/**
 * Any kind of whitespace becomes a plain space, so the expected lines match whatever space the
 * money text puts between digits.
 */
const linesOf = (order: StaffOrder) =>
  orderRows(order).map(({ label, value }) => `${label}: ${value.replace(/\s/g, ' ')}`);

// 59 min 40 s rounds to 60 minutes and so reads in hours; 23 h 40 min rounds to 24 hours and then
// to one day. A time ahead of now is held at zero.
it.each([
  [-HOUR, 'только что'],
  [29_000, 'только что'],
  [59 * MINUTE, '59 мин назад'],
  [59 * MINUTE + 40_000, '1 ч назад'],
  [23 * HOUR + 40 * MINUTE, 'вчера'],
  [36 * HOUR, '2 дн. назад'],
])('%i ms ago reads "%s"', (ago, text) => {
  expect(agoText(0, ago)).toBe(text);
});

// The sample's `createdAt` is built from local date parts, where month 2 is March, so the test
// does not depend on the machine's time zone.
it("stamps an order with the device's time", () => {
  const now = ORDER.createdAt + 12 * MINUTE;
  expect(orderAgoLine(ORDER, now)).toBe('Бронь от 05.03 09:07 · 12 мин назад');
});

it('lists the price of an extra battery and a discount only where they are', () => {
  const quote = { rent: 4800, battery: 1200, deposit: 2000, discount: 500, total: 7500 };
  expect(linesOf({ ...ORDER, extraBattery: true, extraAh: 30, quote })).toEqual([
    'Байк: ZEVOVO U5 · неделя',
    'Заберёт: чт 12 мар, 12:00–15:00',
    'АКБ: 45 А·ч, доп. АКБ 30 А·ч',
    'Шлем: нужен (бесплатно)',
    'Муфты: нет',
    'Аренда: 4 800 ₽',
    'Аккумулятор: 1 200 ₽',
    'Залог (возвратный): 2 000 ₽',
    'Скидка на первую аренду: −500 ₽',
    'Итого при получении: 7 500 ₽',
  ]);
  expect(linesOf(ORDER).join()).not.toMatch(/Аккумулятор|Скидка/);
});

it.each([
  [{}, '45 А·ч, без доп. АКБ'],
  [{ modelId: 'x1-60', extraBattery: true }, 'ёмкость уточнить, доп. АКБ ёмкость уточнить'],
])('names the batteries of %j', (change, value) => {
  expect(batteryRow({ ...ORDER, ...change }).value).toBe(value);
});
