/*
 * Draws one of four line icons in the caller's colour, scaled from a 24-unit grid down to 20
 * points.
 */
import { Path, Svg } from 'react-native-svg';

/**
 * The keys are the names that CardIcon accepts. The paths are stroked and not filled, so a new one
 * must read as lines.
 */
const PATHS = {
  arrow: 'M7 17 17 7M9 7h8v8',
  battery:
    'M5 7h11a2 2 0 0 1 2 2v6a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V9a2 2 0 0 1 2-2ZM21 11v2M7 10.5v3M10.5 10.5v3',
  clock: 'M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18ZM12 7.5V12l3 2',
  wrench:
    'M14.5 3.5a5.5 5.5 0 0 0-5 7.5L4 16.5a2.4 2.4 0 0 0 3.5 3.5l5.5-5.5a5.5 5.5 0 0 0 7.5-6.5l-3.5 3.5-3.5-1-1-3.5L16 3.7Z',
} as const;

export function CardIcon({ name, color }: { name: keyof typeof PATHS; color: string }) {
  return (
    <Svg width={20} height={20} viewBox="0 0 24 24">
      <Path
        d={PATHS[name]}
        fill="none"
        stroke={color}
        strokeWidth={1.9}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}
