/** The room between a segmented track's edge and its cells. */
export const TRACK_INSET = 4;
/** The room on either side of a cell's text. */
const CELL_PADDING = 4;
/** Texts shrink to this share of their size before they are cut. */
export const SMALLEST_TEXT_SCALE = 0.65;

export interface Cell {
  x: number;
  width: number;
}

const sum = (widths: readonly number[]) => widths.reduce((total, width) => total + width, 0);

/**
 * Divides a track among texts of these widths. Cells are equal while every text fits its own;
 * else long texts get the room that short ones leave, and all shrink alike if that isn't enough.
 */
export function segmentedCells(trackWidth: number, textWidths: readonly number[]) {
  const count = textWidths.length;
  const room = trackWidth - 2 * TRACK_INSET - 2 * CELL_PADDING * count;
  const needed = sum(textWidths);
  const fitsEqually = textWidths.every((width) => width <= room / count);
  const squeeze = Math.min(1, room / needed);
  const spare = Math.max(0, room - needed) / count;

  const widths = textWidths.map(
    (width) => 2 * CELL_PADDING + (fitsEqually ? room / count : width * squeeze + spare),
  );
  const cells = widths.map((width, index): Cell => ({ x: sum(widths.slice(0, index)), width }));
  return { cells, textScale: Math.max(squeeze, SMALLEST_TEXT_SCALE) };
}
