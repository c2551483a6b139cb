/*
 * Checks how bookable slots become a list of days, and what the helpers then read from that list:
 * pages, the day to show, the nearest free time and the Russian texts. One list of fourteen days
 * is built at load from a fixed local clock, and the tests read or slice it without changing it,
 * so their order does not matter. Slices stand for lists that begin on a weekend or have nothing
 * free.
 */
import { expect, test } from 'vitest';
import {
  buildPickerDays,
  dayPartOf,
  daysOfPage,
  emptyDayReason,
  fmtDayTitle,
  fmtPageRange,
  fmtSlotHuman,
  freeLabel,
  groupTimes,
  landingDayOfPage,
  nearestFreeFrom,
  pageCount,
  pageOfDay,
  PICKER_SLOT_OPTIONS,
  relativeDayWord,
  resolveDay,
} from './workshop-picker';
import { buildSlots } from './workshop-slots';

// Thursday 5 March, 10:30: the slots of 9 and 12 are gone, 15 is left.
const now = new Date(2026, 2, 5, 10, 30);
/**
 * The default lead is two hours, so at 10:30 a slot has to start after 12:30 to be offered.
 */
const days = buildPickerDays(buildSlots(now, PICKER_SLOT_OPTIONS), now);

test('a working hour without its slot stays as a time that is gone', () => {
  expect(days).toHaveLength(14);
  expect(days[0]?.times.map(({ time, slot }) => [time, slot?.id])).toEqual([
    ['09:00', undefined],
    ['12:00', undefined],
    ['15:00', '2026-03-05T15:00'],
  ]);
  // Today has one free time and two that are gone, yet it is not closed: closed means that the day
  // has no times at all, as on the weekend.
  expect(days.slice(0, 4).map((day) => [day.weekday, day.relative, day.free, day.closed])).toEqual([
    ['чт', 'Сегодня', 1, false],
    ['пт', 'Завтра', 3, false],
    ['сб', '', 0, true],
    ['вс', '', 0, true],
  ]);
});

test('slots outside the working hours add their hour, never fill it from half past', () => {
  // The slots come from minutes, while the days below get empty options and so list the default
  // hours 9, 12 and 15. The 16:00 slot adds hour 16 and fills it. The 17:30 slot adds hour 17, but
  // the time there is 17:00, which has no slot.
  const slots = buildSlots(now, { weekdayMinutes: [16 * 60, 17 * 60 + 30] });
  const today = buildPickerDays(slots, now, {}, 1)[0];
  expect(today?.times.map(({ hour, slot }) => [hour, slot !== null])).toEqual([
    [9, false],
    [12, false],
    [15, false],
    [16, true],
    [17, false],
  ]);
  expect(groupTimes(today?.times ?? []).map((group) => [group.title, group.times.length])).toEqual([
    ['Утро', 1],
    ['День', 3],
    ['Вечер', 1],
  ]);
  expect([11, 12, 16, 17].map(dayPartOf)).toEqual(['morning', 'day', 'day', 'evening']);
});

test('days turn in pages of seven', () => {
  expect(pageOfDay(days, days[7]?.key ?? '')).toBe(1);
  expect(pageOfDay(days, '2026-01-01')).toBe(-1);
  expect(pageCount(days)).toBe(2);
  // Fifteen days need a third page for the last one, as 15 / 7 is rounded up.
  expect(pageCount(buildPickerDays([], now, {}, 15))).toBe(3);
  expect(daysOfPage(days, 1).map((day) => day.key)).toEqual(days.slice(7).map((day) => day.key));
  expect(daysOfPage(days, -1)).toEqual([]);
  expect(fmtPageRange(days, 0)).toBe('5 мар — 11 мар');
  expect(fmtPageRange(days, 2)).toBe('');
});

test('the shown day is the one asked for, then the picked slot’s, then one with room', () => {
  // Saturday is closed but still wins, because a day asked for by key is shown whatever it holds.
  expect(resolveDay(days, '2026-03-07', '2026-03-10T09:00')?.key).toBe('2026-03-07');
  expect(resolveDay(days, '2027-01-01', '2026-03-10T09:00')?.key).toBe('2026-03-10');
  // This list starts on Saturday the 7th, so the first day with room is Monday the 9th. The next
  // case has just the weekend and falls back to its first day.
  expect(resolveDay(days.slice(2), null, null)?.key).toBe('2026-03-09');
  expect(resolveDay(days.slice(2, 4), null, null)?.key).toBe('2026-03-07');
  expect(resolveDay([], null, null)).toBeNull();
  expect(landingDayOfPage(days.slice(2), 0)?.key).toBe('2026-03-09');
  expect(landingDayOfPage(days, 5)).toBeNull();
});

test('the nearest free time is searched to the end, then from the start', () => {
  expect(nearestFreeFrom(days, '2026-03-07')?.time.id).toBe('2026-03-09T09:00');
  // From Saturday on, these four days have nothing, so the search wraps round to Thursday.
  expect(nearestFreeFrom(days.slice(0, 4), '2026-03-07')?.time.id).toBe('2026-03-05T15:00');
  expect(nearestFreeFrom(days, 'unknown')?.time.id).toBe('2026-03-05T15:00');
  expect(nearestFreeFrom(days.slice(2, 4), '2026-03-07')).toBeNull();
});

test('days are told in words', () => {
  const [today, , saturday, , , , , nextThursday] = days;
  expect(today && fmtDayTitle(today)).toBe('Сегодня, четверг, 5 марта');
  expect(nextThursday && fmtDayTitle(nextThursday)).toBe('Четверг, 12 марта');
  expect(fmtSlotHuman(new Date(2026, 2, 5, 9))).toBe('Четверг, 5 марта, 09:00');
  // 21 takes the singular "день" although it is more than one; the same holds for plural forms in
  // the labels below.
  expect([0, 1, 2, 5, 21].map((n) => relativeDayWord(new Date(2026, 2, 5 + n), now))).toEqual([
    'сегодня',
    'завтра',
    'послезавтра',
    'через 5 дней',
    'через 21 день',
  ]);
  expect([-1, 0, 1, 3, 11].map(freeLabel)).toEqual([
    'нет окон',
    'нет окон',
    '1 окно',
    '3 окна',
    '11 окон',
  ]);
  expect(saturday && emptyDayReason(saturday, now)).toBe(
    'Суббота — выходной, техник не принимает.',
  );
  expect(today && emptyDayReason(today, now)).toBe(
    'На сегодня запись закрыта: записаться можно не позже чем за 2 часа до приёма.',
  );
  // This Thursday does have free times: the reason depends on the date and the closed mark, not on
  // the count of free times.
  expect(nextThursday && emptyDayReason(nextThursday, now)).toBe(
    'На этот день свободного времени уже нет: записаться можно не позже чем за 2 часа до приёма.',
  );
});
