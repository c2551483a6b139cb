/*
 * Checks the rows of an order's history as the rider reads them: title, time in the park's zone,
 * and the lines that describe the order at that event. Each case changes a full snapshot in the
 * fields it is about.
 */
import type { OrderEventSnapshot } from '@tavo/contract/schemas/orders';
import { expect, it } from 'vitest';
import { orderOf } from '../booking/catalog-testing';
import { orderTimelineRows } from './order-timeline-rows';

/**
 * Builds an order with a single event and returns its row.
 */
function rowOf(change: Partial<OrderEventSnapshot>) {
  const snapshot: OrderEventSnapshot = {
    modelId: 'u5-45',
    term: 'week',
    startDate: '2026-03-12',
    pickupSlot: '12:00-15:00',
    extraBattery: true,
    mainAh: 45,
    extraAh: 30,
    total: 7500,
    ...change,
  };
  // Months count from 0, so this is 31 December, 17:05 UTC. The park is seven hours ahead, which
  // moves the row into the next day and year.
  const at = Date.UTC(2025, 11, 31, 17, 5);
  const events = [{ id: 'e', kind: 'staff_changed' as const, at, snapshot, text: 'Ждём вас' }];
  return orderTimelineRows(orderOf('a', { events }))[0];
}

it("tells an event in the park's time", () => {
  expect(rowOf({})).toEqual({
    id: 'e',
    title: 'Менеджер изменил бронь',
    time: '1 янв 2026, 00:05',
    details: [
      'ZEVOVO U5 45ah · неделя',
      'чт 12 мар, 12:00–15:00',
      'АКБ 45 А·ч · Доп. АКБ 30 А·ч',
      'Итого при получении: 7\u00a0500 ₽',
    ],
    text: 'Ждём вас',
  });
});

it('names only the batteries that the event knows', () => {
  // With neither battery to name, the battery line is empty and is filtered out, leaving three of
  // four. An extra battery of unknown capacity is still named, without a number.
  expect(rowOf({ mainAh: null, extraBattery: false })?.details).toHaveLength(3);
  expect(rowOf({ mainAh: null, extraAh: null })?.details[2]).toBe('Дополнительная АКБ');
});

it('shows an order without events as sent', () => {
  expect(orderTimelineRows(orderOf('a'))).toMatchObject([
    { title: 'Бронь отправлена', time: '11 мар 2026, 10:00', details: [] },
  ]);
});
