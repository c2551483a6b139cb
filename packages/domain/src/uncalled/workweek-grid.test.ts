/*
 * Feeds slots built with the grid options into the workweek grid and checks which weeks it shows
 * and what state each time gets.
 */
import { expect, test } from 'vitest';
import { buildSlots, GRID_SLOT_OPTIONS } from './workshop-slots';
import { buildWorkweekGrid } from './workweek-grid';

function gridAt(now: Date, busy: Date[] = [], weeks?: number) {
  // The grid knows taken times by their timestamps, not by slot ids.
  const taken = new Set(busy.map((at) => at.getTime()));
  const slots = buildSlots(now, GRID_SLOT_OPTIONS);
  return buildWorkweekGrid(slots, taken, now, undefined, weeks);
}

test('a Saturday shows the two weeks ahead', () => {
  // No time from Monday to Friday is left, so the grid starts on the 9th.
  const grid = gridAt(new Date(2026, 2, 7, 12));
  expect([grid.length, grid[0]?.key, grid[5]?.key, grid.at(-1)?.key]).toEqual([
    ...[10, '2026-03-09', '2026-03-16', '2026-03-20'],
  ]);
  expect(grid.every((day) => day.free === 33 && !day.isToday)).toBe(true);
});

test('within the week times are gone, taken or free', () => {
  // At 14:00 the lead runs to 16:00, which is itself too early. Of the four times after it one is
  // taken, so three are free. Zero weeks still show the first one.
  const grid = gridAt(new Date(2026, 2, 5, 14), [new Date(2026, 2, 5, 16, 30)], 0);
  expect(grid.map((day) => [day.key, day.isToday, day.free])).toEqual([
    ['2026-03-02', false, 0],
    ['2026-03-03', false, 0],
    ['2026-03-04', false, 0],
    ['2026-03-05', true, 3],
    ['2026-03-06', false, 33],
  ]);
  expect(grid[3]?.times.slice(-5).map(({ time, state }) => `${time} ${state}`)).toEqual([
    '16:00 past',
    '16:15 free',
    '16:30 busy',
    '16:45 free',
    '17:00 free',
  ]);
  expect(buildWorkweekGrid([], new Set(), new Date(NaN))).toEqual([]);
});
