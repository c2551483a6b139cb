/*
 * Covers the records made on the device: cleaning and shortening, the cap on the list, and the
 * conditions under which each kind is created. Builders get a list and a fixed time, so no clock
 * or storage is involved.
 */
import { expect, it } from 'vitest';
import {
  buildNotification,
  maintenanceSoonNotification,
  prependNotification,
  rentEndingNotification,
  sosNotification,
  ticketAcceptedNotification,
  ticketRepliedNotification,
} from './local-records';

const AT = '2026-03-11T03:00:00.000Z';
/**
 * Months count from zero, so this is 13 March, and the reminder's id holds a 2.
 */
const DAY = new Date(2026, 2, 13);
const record = (id: string) => buildNotification(id, 'Т', 'т', AT);

it('cleans and shortens without cutting an emoji in two', () => {
  // The title is 118 + 2 + 1 = 121 units. Cutting at 119 would leave half the emoji, which is
  // dropped before the ellipsis.
  const { title, text } = buildNotification('1', `${'я'.repeat(118)}🚲!`, 'а\u0007б', AT);
  expect([title, text]).toEqual([`${'я'.repeat(118)}…`, 'аб']);
});

it('keeps fifty, and among them an old reminder', () => {
  const list = Array.from({ length: 60 }, (_, n) => record(n === 54 ? 'rent-end-x' : String(n)));
  const ids = prependNotification(list, record('3')).map(({ id }) => id);
  expect(ids).toHaveLength(50);
  // The new "3" replaces the old one at the front. One place is held for the reminder, so 49
  // others stay, ending with 48.
  expect([...ids.slice(0, 5), ...ids.slice(-2)].join(' ')).toBe('3 0 1 2 4 48 rent-end-x');
});

it('reminds only in the last three days, and once', () => {
  const first = rentEndingNotification([], 2, DAY, AT);
  expect(first?.id).toBe('rent-end-2026-2-13');
  expect(first?.text).toMatch(/^Осталось 2 дня аренды/);
  for (const days of [4, 1.5, -1]) expect(rentEndingNotification([], days, DAY, AT)).toBeNull();
  expect(rentEndingNotification([], 2, DAY, 'soon')).toBeNull();
  // The day count differs, but the same end date gives the same id, so there is no second
  // reminder.
  expect(rentEndingNotification([record('rent-end-2026-2-13')], 1, DAY, AT)).toBeNull();
});

it.each([
  [maintenanceSoonNotification([], 0, DAY, AT), 'Плановое ТО сегодня, 13 марта. Адрес'],
  [maintenanceSoonNotification([], 2, DAY, AT), 'Плановое ТО через 2 дня, 13 марта. Адрес'],
  [sosNotification([], AT, ' 17 '), 'Сигнал SOS из приложения, борт № 17. Если'],
  [
    ticketAcceptedNotification([], { id: '1', status: 'accepted', slot: '12:00' }, AT),
    'Техник принял заявку в работу. Приём — 12:00.',
  ],
])('words a record: %#', (built, words) => {
  expect(built?.text).toContain(words);
});

it("shortens a technician's long reply inside its quotes", () => {
  const ticket = { id: '1', status: 'replied', category: 'Тормоза', repliedAt: 1 };
  const text = ticketRepliedNotification([], { ...ticket, reply: 'я'.repeat(500) })?.text;
  expect(text).toMatch(/^Техник ответил на заявку «Тормоза»: «я+…»$/);
  // Exactly the limit: the reply was cut to fit and the closing quote survived.
  expect(text).toHaveLength(400);
});
