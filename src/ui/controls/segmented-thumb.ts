/** The room between a segmented track's edge and its cells. */
export const TRACK_INSET = 4;

/** Where the thumb lies; null before the track is measured and when no option is the value. */
export function thumbPlace(trackWidth: number, cells: number, selected: number) {
  if (trackWidth <= 0 || selected < 0 || selected >= cells) return null;
  const width = (trackWidth - 2 * TRACK_INSET) / cells;
  return { x: selected * width, width };
}
