/*
 * Checks `cellWidth` over a range of phone widths, and for a strip that fits whole.
 */
import { expect, it } from 'vitest';
import { cellWidth } from './cell-width';

const DAYS = { count: 14, least: 58, gap: 8, inset: 16 };

// At 320, four cells of 60.4 and half a fifth fill the 304 after the inset.
it('cuts a cell in half at the edge of every phone', () => {
  for (let room = 320; room <= 480; room += 1) {
    const width = cellWidth({ ...DAYS, room });
    const seen = (room - DAYS.inset) / (width + DAYS.gap);
    expect(seen % 1).toBeCloseTo(width / 2 / (width + DAYS.gap));
    expect(width).toBeGreaterThanOrEqual(DAYS.least);
    expect(width).toBeLessThan(DAYS.least * 1.25);
  }
});

// 16 + 5 × 66 − 8 + 16 = 354 fits into 412.
it('leaves the cells as they are when all are seen', () => {
  expect(cellWidth({ ...DAYS, count: 5, room: 412 })).toBe(58);
});
