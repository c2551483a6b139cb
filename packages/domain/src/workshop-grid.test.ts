/*
 * Checks the booking grid against fixed moments in early March 2026, most of them on Wednesday the
 * 4th. The helpers turn park wall-clock text into epoch milliseconds and feed it to the grid as
 * the current moment or as taken cells, so results don't hang on the machine's zone. The cases go
 * from which weeks and columns appear, through the state of single times, to the day that opens
 * first. One group changes the process time zone, which is put back after each test.
 */
import { afterEach, describe, expect, test } from 'vitest';
import { DEFAULT_SCHEDULE, type WorkshopSchedule } from './workshop-hours';
import { buildScheduleGrid, fmtDayWords, gridWeekdays, openGridDay } from './workshop-grid';

const deviceZone = process.env.TZ;

afterEach(() => {
  // Assigning undefined to an environment variable would store the text "undefined", so a zone
  // that was unset has to be deleted.
  if (deviceZone === undefined) delete process.env.TZ;
  else process.env.TZ = deviceZone;
});

const park = (text: string) => Date.parse(`${text}+07:00`);
const FREE = new Set<number>();
const VISIT = { durationMin: 15 };

function withException(day: string, isOpen: boolean, closeMin = 1020): WorkshopSchedule {
  const row = { day, isOpen, openMin: 540, closeMin, note: 'Особый день' };
  return { ...DEFAULT_SCHEDULE, exceptions: [row] };
}

/**
 * The taken times are placed on 4 March and the entry is looked up on today's row, so `now` must
 * fall on that day too. An omitted `leadMin` arrives as undefined and takes the grid's default
 * lead.
 */
function stateAt(now: string, time: string, busy: string[], durationMin: number, leadMin?: number) {
  const taken = new Set(busy.map((text) => park(`2026-03-04T${text}`)));
  const grid = buildScheduleGrid(DEFAULT_SCHEDULE, taken, park(now), { durationMin, leadMin });
  return grid.find((day) => day.isToday)?.times.find((entry) => entry.time === time)?.state;
}

describe('the weeks shown', () => {
  test('this week and the next, Monday to Friday', () => {
    const grid = buildScheduleGrid(DEFAULT_SCHEDULE, FREE, park('2026-03-04T10:00'), VISIT);
    expect(grid.map((day) => day.key)).toEqual([
      ...['2026-03-02', '2026-03-03', '2026-03-04', '2026-03-05', '2026-03-06'],
      ...['2026-03-09', '2026-03-10', '2026-03-11', '2026-03-12', '2026-03-13'],
    ]);
    expect(grid.every((day) => day.times.length === 32)).toBe(true);
    // On Wednesday at ten the times before 10:30 are gone.
    expect(grid.slice(0, 4).map((day) => day.free)).toEqual([0, 0, 26, 32]);
    expect(grid[3]?.times[2]).toEqual({
      id: '2026-03-05T09:30',
      time: '09:30',
      state: 'free',
      slot: {
        id: '2026-03-05T09:30',
        at: new Date(park('2026-03-05T09:30')),
        label: 'Чт, 5 мар · 09:30',
      },
    });
  });

  // At 16:10 the 30-minute lead rules out starts before 16:40, which leaves 16:45, the last start
  // of the day. With that cell taken, no free time remains in the week.
  test.each([
    ['the week is over', '2026-03-06T17:00', FREE],
    ['its last time is taken', '2026-03-06T16:10', new Set([park('2026-03-06T16:45')])],
  ])('the grid starts next Monday when %s', (_, now, busy) => {
    const grid = buildScheduleGrid(DEFAULT_SCHEDULE, busy, park(now), VISIT);
    expect([grid.length, grid[0]?.key, grid.at(-1)?.key]).toEqual([10, '2026-03-09', '2026-03-20']);
  });

  test('one open Saturday brings the column for all weeks', () => {
    const schedule = withException('2026-03-14', true);
    const grid = buildScheduleGrid(schedule, FREE, park('2026-03-04T10:00'), VISIT);
    const saturdays = grid.filter((day) => day.weekday === 6);
    expect(gridWeekdays(grid)).toEqual([1, 2, 3, 4, 5, 6]);
    expect(saturdays.map((day) => [day.closed, day.times.length])).toEqual([
      [true, 0],
      [false, 32],
    ]);
  });

  test.each(['Europe/Moscow', 'America/New_York', 'Pacific/Auckland'])(
    'the week turns with the park, not with a phone in %s',
    (zone) => {
      process.env.TZ = zone;
      // This is 03:30 on Monday in the park, while Moscow and New York still have Sunday.
      const now = Date.parse('2026-03-08T20:30:00Z');
      const grid = buildScheduleGrid(DEFAULT_SCHEDULE, FREE, now, VISIT);
      expect(grid[0]).toMatchObject({ key: '2026-03-09', isToday: true, free: 32 });
      expect(grid[0] && fmtDayWords(grid[0].date)).toBe('понедельник, 9 марта');
    },
  );
});

test('a closed day carries its note, a short day has no room for a long visit', () => {
  const now = park('2026-03-04T10:00');
  const closed = buildScheduleGrid(withException('2026-03-05', false), FREE, now, VISIT)[3];
  expect(closed).toMatchObject({ closed: true, note: 'Особый день', times: [] });
  // Open from 540 to 570 gives 30 minutes, too few for a 45-minute visit, yet the day doesn't
  // count as closed.
  const short = withException('2026-03-05', true, 570);
  expect(buildScheduleGrid(short, FREE, now, { durationMin: 45 })[3]).toMatchObject({
    closed: false,
    free: 0,
    times: [],
  });
  expect(buildScheduleGrid(DEFAULT_SCHEDULE, FREE, NaN, VISIT)).toEqual([]);
});

// A 30-minute visit at 10:00 covers the cells 10:00 and 10:15 but not 10:30. One of 5 minutes
// still needs its whole starting cell.
test.each([
  ['10:00', ['10:15'], 30, 'busy'],
  ['10:00', ['10:30'], 30, 'free'],
  ['10:00', ['10:15'], 15, 'free'],
  ['10:00', ['10:00'], 5, 'busy'],
])('a visit at %s beside taken %j for %i minutes is %s', (time, busy, duration, state) => {
  expect(stateAt('2026-03-04T08:00', time, busy, duration)).toBe(state);
});

test('a technician may take a slot that starts this minute', () => {
  expect(stateAt('2026-03-04T10:00', '10:00', [], 15, 0)).toBe('free');
  expect(stateAt('2026-03-04T10:00', '10:15', [], 15)).toBe('past');
  expect(stateAt('2026-03-04T10:00', '10:30', [], 15)).toBe('free');
});

test('the opened day has free times if any day has', () => {
  const now = park('2026-03-04T10:00');
  const grid = buildScheduleGrid(DEFAULT_SCHEDULE, FREE, now, VISIT);
  const opened = (key: string | null, slotId: string | null) => openGridDay(grid, key, slotId)?.key;
  expect(opened('2026-03-06', '2026-03-10T09:00')).toBe('2026-03-06');
  // Monday the 2nd is already past and has no free time, so the picked slot's day wins.
  expect(opened('2026-03-02', '2026-03-10T09:00')).toBe('2026-03-10');
  expect(opened(null, '2026-03-03T09:00')).toBe('2026-03-04');
  expect(openGridDay(grid.slice(0, 2), '2026-03-02', null)).toBeNull();
});
