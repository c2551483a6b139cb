/*
 * Draws a cross as two round-ended diagonal strokes on a 24-unit grid scaled to `size`.
 */
import { Path, Svg } from 'react-native-svg';

export function CrossIcon({ color, size = 22 }: { color: string; size?: number }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" fill="none">
      <Path d="M6 6l12 12M18 6L6 18" stroke={color} strokeWidth={2.2} strokeLinecap="round" />
    </Svg>
  );
}
