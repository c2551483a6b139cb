interface StripOfCells {
  /** What is seen of the strip at once. */
  room: number;
  count: number;
  /** What a cell needs. */
  least: number;
  gap: number;
  /** Before the first cell and after the last. */
  inset: number;
}

/**
 * How wide the cells of a strip are, so that its edge cuts one in half: a strip that ends between
 * two cells looks like the whole of it.
 */
export function cellWidth({ room, count, least, gap, inset }: StripOfCells): number {
  const whole = Math.floor((room - inset - least / 2) / (least + gap));
  const isAllSeen = inset + count * (least + gap) - gap + inset <= room;
  return isAllSeen ? least : (room - inset - whole * gap) / (whole + 0.5);
}
