import { useMemo } from 'react';
import { View } from 'react-native';
import { Path, Rect, Svg } from 'react-native-svg';
import { encode } from 'uqr';

import { brand, palettes } from '../theme/palettes';

/** Scanners want dark on light in either theme, and a margin of this colour around the code. */
export const QR_PAPER = palettes.light.surface;

export interface QrCodeProps {
  value: string;
  /** The side of the code itself: its frame gives the margin. */
  size: number;
  accessibilityLabel?: string;
}

export function QrCode({ value, size, accessibilityLabel }: QrCodeProps) {
  const { side, outline } = useMemo(() => drawingOf(value), [value]);
  return (
    <View
      accessible={accessibilityLabel !== undefined}
      accessibilityRole={accessibilityLabel === undefined ? undefined : 'image'}
      accessibilityLabel={accessibilityLabel}
      style={{ width: size, height: size }}
    >
      <Svg width={size} height={size} viewBox={`0 0 ${side} ${side}`}>
        <Rect width={side} height={side} fill={QR_PAPER} />
        <Path d={outline} fill={brand.onAccent} />
      </Svg>
    </View>
  );
}

/** Any pattern reads well. To weigh all eight would keep a cheap phone busy for a noticeable time. */
const MASK_PATTERN = 2;

/** One path for all modules: separate squares would be a thousand views, with seams between them. */
function drawingOf(value: string) {
  const { size: side, data } = encode(value, { ecc: 'M', border: 0, maskPattern: MASK_PATTERN });
  const squares = data.flatMap((row, y) =>
    row.map((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : '')),
  );
  return { side, outline: squares.join('') };
}
