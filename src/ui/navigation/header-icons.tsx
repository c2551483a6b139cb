/*
 * Draws the header's icons as lines: an icon supplies only its paths, and Strokes adds the frame,
 * the round line ends and the colour. Paths are written on a 24 by 24 grid shown at 20 points, so
 * a stroke of 1.8 comes out 1.5 points wide.
 */
import { type ReactNode } from 'react';
import { Path, Svg } from 'react-native-svg';

import { useTheme } from '../theme/theme';

export function BellIcon() {
  return (
    <Strokes>
      <Path d="M6 10a6 6 0 0 1 12 0c0 4.5 1.6 6 2.2 6.8a.7.7 0 0 1-.6 1.2H4.4a.7.7 0 0 1-.6-1.2C4.4 16 6 14.5 6 10Z" />
      <Path d="M9.8 21a2.5 2.5 0 0 0 4.4 0" />
    </Strokes>
  );
}

/**
 * The three dots are lines only 0.01 long: it is the round line caps that make them visible.
 */
export function ChatIcon() {
  return (
    <Strokes>
      <Path d="M8 4h8a5 5 0 0 1 5 5v3.5a5 5 0 0 1-5 5h-4.5L7 21v-3.6A5 5 0 0 1 3 12.5V9a5 5 0 0 1 5-5Z" />
      <Path d="M8.5 10.8h.01M12 10.8h.01M15.5 10.8h.01" />
    </Strokes>
  );
}

/** The frame of an icon that is drawn in lines, in the colour of texts unless it names another. */
export function Strokes({ color, children }: { color?: string; children: ReactNode }) {
  const { text } = useTheme();
  return (
    <Svg
      width={20}
      height={20}
      viewBox="0 0 24 24"
      fill="none"
      stroke={color ?? text}
      strokeWidth={1.8}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      {children}
    </Svg>
  );
}
