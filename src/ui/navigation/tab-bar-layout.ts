/** The bottom room that a screen under the tab bar keeps free below its content. */
export const TAB_BAR_SPACE = 108;

/** A cell's place, counted from the inner left edge of the bar. */
export interface Slot {
  x: number;
  width: number;
}

function sum(values: readonly number[]): number {
  return values.reduce((total, value) => total + value, 0);
}

/** Cells that need more than an even share keep what they need; the others share the rest. */
export function fitWidths(total: number, minimums: readonly number[]): number[] {
  const fixed = minimums.map(() => false);
  for (;;) {
    const taken = sum(minimums.filter((_minimum, index) => fixed[index]));
    const free = fixed.filter((isFixed) => !isFixed).length;
    const share = free === 0 ? 0 : (total - taken) / free;
    if (share <= 0) return scaleToFit(total, minimums);
    const wide = minimums.findIndex((minimum, index) => !fixed[index] && minimum > share);
    if (wide < 0) return minimums.map((minimum, index) => (fixed[index] ? minimum : share));
    fixed[wide] = true;
  }
}

function scaleToFit(total: number, minimums: readonly number[]): number[] {
  const needed = sum(minimums);
  if (needed <= 0) return minimums.map(() => total / minimums.length);
  return minimums.map((minimum) => (minimum / needed) * total);
}

export function tabSlots(width: number, gap: number, minimums: readonly number[]): Slot[] {
  if (minimums.length === 0 || width <= 0) return [];
  const widths = fitWidths(Math.max(0, width - gap * (minimums.length - 1)), minimums);
  let x = 0;
  return widths.map((cell) => {
    const slot = { x, width: cell };
    x += cell + gap;
    return slot;
  });
}
