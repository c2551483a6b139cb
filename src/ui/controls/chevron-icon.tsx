/*
 * Draws a chevron as one stroked path on a 24-unit grid, which the view box scales to `size`; the
 * keys of `PATHS` are the directions `to` accepts.
 */
import { Path, Svg } from 'react-native-svg';

const PATHS = { left: 'M15 5l-7 7 7 7', right: 'M9 5l7 7-7 7', down: 'M5 9l7 7 7-7' };

interface ChevronIconProps {
  to: keyof typeof PATHS;
  color: string;
  size?: number;
}

export function ChevronIcon({ to, color, size = 16 }: ChevronIconProps) {
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" fill="none">
      <Path
        d={PATHS[to]}
        stroke={color}
        strokeWidth={2.2}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}
