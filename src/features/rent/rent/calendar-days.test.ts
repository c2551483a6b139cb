/*
 * These tests build a rider's rent model for a given today and look at single days of a calendar
 * month. They check the grid, the kind of each day, the spoken labels and the colours. Labels and
 * looks are tested on days made by `calendarMonth`, apart from the leap day, so most cases cover
 * the path from the rent to the cell.
 */
import type { Me } from '@tavo/contract/schemas/me';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { brand, palettes } from '@/ui/theme/palettes';
import { BLANK_DAY, calendarMonth, dayLabel, weekRows } from './calendar-days';
import { dayLook, numberColor } from './calendar-looks';
import { rentModel } from './rent-model';
import { BUYOUT, on, PAID_OFF, riderOf } from './rent-testing';

/**
 * `month` counts from 1 here, while the calendar's index counts months from 0, hence the `- 1`. A
 * day that is not found becomes `BLANK_DAY`, so the comparison fails instead of the lookup.
 */
function monthOf(more: Partial<Me>, today: string, month = 9) {
  const model = rentModel(riderOf(more), on(today));
  if (!model) throw new Error('no rent');
  const { days } = calendarMonth(model, 2026 * 12 + month - 1, model.today);
  return { days, day: (n: number) => days.find((day) => day.n === n) ?? BLANK_DAY };
}

// The stubbed time zone must not leak into the tests that follow.
afterEach(() => vi.unstubAllEnvs());

// June 2026 starts on a Monday: no blanks and 30 days fill 5 rows. March starts on a Sunday: 6
// blanks and 31 days make 37 cells, so 6 rows.
it.each([
  [6, 0, 5],
  [3, 6, 6],
])('starts month %i after %i blanks', (month, blanks, rows) => {
  const weeks = weekRows(monthOf({}, '09-10', month).days, BLANK_DAY);
  expect(weeks.flat().findIndex(({ n }) => n === 1)).toBe(blanks);
  expect(weeks.map((week) => week.length)).toEqual(Array(rows).fill(7));
});

// The same kinds are expected in both zones, since the calendar shows park days whatever zone the
// device is in.
describe.each(['Asia/Novosibirsk', 'America/New_York'])('in %s', (zone) => {
  const week = { rentStartedAt: on('09-03'), rentEndsAt: on('09-06') };

  it.each([
    ['09-04', 'outside outside past future future end outside outside outside'],
    ['09-08', 'outside outside past past past end overdue overdue outside'],
    ['09-02', 'outside future future future future end outside outside outside'],
  ])('colours a rent on %s', (today, kinds) => {
    vi.stubEnv('TZ', zone);
    // September 2026 starts on a Tuesday, so the slice skips the one blank and keeps the 1st to
    // the 9th.
    const days = monthOf(week, today).days.slice(1, 10);
    expect(days.map(({ kind }) => kind).join(' ')).toBe(kinds);
    expect(days.find(({ isToday }) => isToday)?.n).toBe(Number(today.slice(3)));
  });
});

it('tells the payments of a buyout apart', () => {
  const rentWeekly = { ...BUYOUT.rentWeekly, nextPaymentAt: on('09-29') };
  const { day } = monthOf({ ...BUYOUT, rentWeekly }, '09-24');
  // The 8 is September, as `dayLabel` counts months from 0. The unpaid 22nd is before today and so
  // overdue; the 29th is announced as the next payment in place of a plain payment day.
  expect([1, 15, 22, 24, 29].map((n) => dayLabel(day(n), 8))).toEqual([
    '1 сентября — прошедший день аренды, начало договора, день оплаты, неделя оплачена',
    '15 сентября — прошедший день аренды, день оплаты, неделя оплачена, плановое ТО',
    '22 сентября — ещё не оплачен, день оплаты, просрочен',
    '24 сентября — ещё не оплачен, сегодня',
    '29 сентября — ещё не оплачен, ближайший день оплаты, ТО, если продлите',
  ]);
  expect(dayLook(day(22))).toMatchObject({ dot: brand.overdue, dotHollow: false });
  expect(dayLook(day(29))).toMatchObject({
    background: brand.returnGreen,
    dot: brand.onAccent,
    dotHollow: true,
    dashed: true,
  });
});

it('leaves no day of a paid-up contract unpaid', () => {
  const { day } = monthOf(PAID_OFF, '09-24', 11);
  // The last contract day would be unpaid if the paid period's end were left out, as it is in a
  // running contract. Once that end reaches the contract's end, the day counts as paid.
  expect([day(10).kind, day(10).contractEdge, day(11).kind]).toEqual(['future', 'end', 'outside']);
});

it('knows the 29th of February', () => {
  expect(dayLabel({ ...BLANK_DAY, n: 29, kind: 'outside' }, 1)).toBe('29 февраля');
});

it("writes past and future days in the light theme's own ink", () => {
  // With today on the 10th, the 9th is past, the 11th is in the future and the 29th ends the rent.
  // The light theme replaces the two pale tints but leaves the number on the filled end day alone.
  const { day } = monthOf({}, '09-10');
  const colors = (mode: 'dark' | 'light') =>
    [9, 10, 11, 29].map((n) => numberColor(dayLook(day(n)), palettes[mode]));
  const { text } = palettes.light;
  expect(colors('light')).toEqual([text, text, text, brand.onAccent]);
  expect(colors('dark')).toEqual(['#ff8f88', palettes.dark.text, '#c3b0ff', brand.onAccent]);
});
