/*
 * Draws the logo from vector paths at a given height and has it read out as one image with the
 * app's name.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { G, Path, Svg } from 'react-native-svg';

import { ru } from '@/i18n/first';

import { useTheme } from '../theme/theme';
import { LOGO_ORIGIN, LOGO_PATHS, LOGO_RATIO, LOGO_VIEW_BOX } from './logo-art';

export interface TavoLogoProps {
  /**
   * The width follows from it, as height times LOGO_RATIO, rounded to a whole number.
   */
  height: number;
  /** The theme's text colour when left out. */
  color?: string;
}

/**
 * Unchanged props cause no new drawing, but a change reported by useTheme still does, since the
 * hook runs inside the memo.
 */
export const TavoLogo = memo(function TavoLogo({ height, color }: TavoLogoProps) {
  const { text } = useTheme();
  return (
    <View accessible accessibilityRole="image" accessibilityLabel={ru.common.appName}>
      <Svg
        width={Math.round(height * LOGO_RATIO)}
        height={height}
        viewBox={`0 0 ${LOGO_VIEW_BOX.width} ${LOGO_VIEW_BOX.height}`}
      >
        <G x={LOGO_ORIGIN.x} y={LOGO_ORIGIN.y} fill={color ?? text}>
          {LOGO_PATHS.map((path) => (
            <Path key={path} d={path} fillRule="evenodd" />
          ))}
        </G>
      </Svg>
    </View>
  );
});
