/*
 * Draws a small line icon, picked by name from a table of SVG path strings and stroked in the
 * caller's colour.
 */
import { Path, Svg } from 'react-native-svg';

/**
 * Coordinates on a 24 by 24 grid, made to be stroked, not filled. The `h.01` that ends `photo` is
 * a dot: it shows only because the round line cap widens so short a line.
 */
const STROKES = {
  bubble: 'M8 4h8a5 5 0 0 1 5 5v3.5a5 5 0 0 1-5 5h-4.5L7 21v-3.6A5 5 0 0 1 3 12.5V9a5 5 0 0 1 5-5Z',
  photo:
    'M7 4h10a4 4 0 0 1 4 4v8a4 4 0 0 1-4 4H7a4 4 0 0 1-4-4V8a4 4 0 0 1 4-4ZM3.5 17l5-5 4 4 3-3 5 4.5M15.5 8.5h.01',
  send: 'M12 19V5M6 11l6-6 6 6',
  check: 'M5 12.5l4.5 4.5L19 7.5',
  expand: 'M6 9l6 6 6-6',
  open: 'M14 4h6v6M10 20H4v-6M20 4l-6.5 6.5M4 20l6.5-6.5',
  save: 'M12 4v11M7.5 10.5L12 15l4.5-4.5M5 20h14',
  copy: 'M11 8h6a3 3 0 0 1 3 3v6a3 3 0 0 1-3 3h-6a3 3 0 0 1-3-3v-6a3 3 0 0 1 3-3ZM4 14V7a3 3 0 0 1 3-3h7',
  edit: 'M4 20l1-4.5L16 4.5a2.1 2.1 0 0 1 3 0l.5.5a2.1 2.1 0 0 1 0 3L8.5 19 4 20ZM14 6.5l3.5 3.5',
};

/**
 * Taken from the table's keys, so a new path is a new name at once.
 */
export type GlyphName = keyof typeof STROKES;

export function Glyph({ name, color }: { name: GlyphName; color: string }) {
  // The grid of 24 is drawn at 22, so a stroke of 1.9 comes out about 1.74 wide.
  return (
    <Svg width={22} height={22} viewBox="0 0 24 24" fill="none">
      <Path
        d={STROKES[name]}
        stroke={color}
        strokeWidth={1.9}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}
