/*
 * Checks how the bar's width is shared out among cells and how the resulting slots line up,
 * including bars too narrow for their labels or not measured yet.
 */
import { describe, expect, it } from 'vitest';

import { fitWidths, tabSlots } from './tab-bar-layout';

const rounded = (values: readonly number[]) => values.map((value) => Number(value.toFixed(2)));

describe('tab widths', () => {
  // Second case: an even share of 298 / 5 = 59.6 is less than 100, so that cell is fixed and the
  // other four get 198 / 4 = 49.5. In the third, fixing cell after cell uses up the room, so all
  // are scaled by 298 / 360.
  it.each([
    ['icons only', 298, [0, 0, 0, 0, 0], [59.6, 59.6, 59.6, 59.6, 59.6]],
    ['one long label', 298, [40, 100, 40, 40, 40], [49.5, 100, 49.5, 49.5, 49.5]],
    ['too many long labels', 298, [60, 120, 60, 60, 60], [49.67, 99.33, 49.67, 49.67, 49.67]],
    // Fixing the widest leaves so little that the next one needs its minimum too.
    ['one long label pushes another', 100, [50, 26, 0], [50, 26, 24]],
    ['no room at all', 0, [0, 0], [0, 0]],
  ])('%s', (_case, total, minimums, widths) => {
    expect(rounded(fitWidths(total, minimums))).toEqual(widths);
  });
});

// Four gaps of 4 take 16 of the 314, which leaves the 298 of the second case above; the second
// slot starts at 49.5 + 4 = 53.5.
it('slots stand side by side with the gap between them', () => {
  const slots = tabSlots(314, 4, [40, 100, 40, 40, 40]);
  expect(slots.map((slot) => slot.x)).toEqual([0, 53.5, 157.5, 211, 264.5]);
});

// -14 is what the bar passes before its first layout: a width of 0 less 7 at both ends.
it('an unmeasured bar has no slots', () => {
  expect(tabSlots(0, 4, [40, 40])).toEqual([]);
  expect(tabSlots(-14, 4, [40, 40])).toEqual([]);
});
