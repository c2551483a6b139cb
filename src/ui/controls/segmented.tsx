import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { slideEasing, timing } from '../motion/motion';
import { themedStyles } from '../theme/theme';
import { brand, CONTROL_TEXT_SCALE, fonts, GLOSS, radii } from '../theme/tokens';
import { PressableScale } from './pressable-scale';
import { TRACK_INSET, thumbPlace } from './segmented-thumb';

export interface SegmentedOption<K extends string = string> {
  key: K;
  label: string;
  sub?: string;
}

export interface SegmentedProps<K extends string = string> {
  options: readonly SegmentedOption<K>[];
  value: K;
  onChange: (key: K) => void;
  style?: StyleProp<ViewStyle>;
}

/** One line that shrinks before it is cut. */
const oneLine = {
  numberOfLines: 1,
  adjustsFontSizeToFit: true,
  minimumFontScale: 0.65,
  maxFontSizeMultiplier: CONTROL_TEXT_SCALE,
} as const;

export function Segmented<K extends string>({
  options,
  value,
  onChange,
  style,
}: SegmentedProps<K>) {
  const styles = useStyles();
  const [trackWidth, setTrackWidth] = useState(0);
  const thumb = thumbPlace(
    trackWidth,
    options.length,
    options.findIndex((option) => option.key === value),
  );
  const tall = options.some((option) => option.sub !== undefined);

  return (
    <View
      accessibilityRole="radiogroup"
      onLayout={(event) => setTrackWidth(event.nativeEvent.layout.width)}
      style={[styles.track, style]}
    >
      {thumb !== null && <Thumb {...thumb} />}
      {options.map(({ key, label, sub }) => {
        const selected = key === value;
        return (
          <PressableScale
            key={key}
            onPress={() => onChange(key)}
            accessibilityRole="radio"
            accessibilityLabel={label}
            accessibilityState={{ selected }}
            aria-checked={selected}
            style={[layout.cell, tall && layout.tall]}
          >
            <Text {...oneLine} style={[styles.label, selected && layout.onAccent]}>
              {label}
            </Text>
            {sub !== undefined && (
              <Text {...oneLine} style={[styles.sub, selected && layout.onAccent]}>
                {sub}
              </Text>
            )}
          </PressableScale>
        );
      })}
    </View>
  );
}

function Thumb({ x, width }: { x: number; width: number }) {
  const offset = useSharedValue(0);
  useEffect(() => {
    offset.set(withTiming(x, timing(300, slideEasing)));
  }, [offset, x]);
  const moved = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));
  return <Animated.View style={[layout.thumb, { width }, moved]} />;
}

const layout = StyleSheet.create({
  cell: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: 6,
    borderRadius: 20,
  },
  tall: { minHeight: 60 },
  onAccent: { color: brand.onAccent },
  thumb: {
    position: 'absolute',
    top: TRACK_INSET,
    bottom: TRACK_INSET,
    left: TRACK_INSET,
    borderRadius: 20,
    backgroundColor: brand.accent,
    boxShadow: brand.shadowClay,
    ...GLOSS,
  },
});

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    track: {
      flexDirection: 'row',
      padding: TRACK_INSET,
      borderRadius: radii.l,
      backgroundColor: palette.surface2,
      boxShadow: palette.shadowInset,
    },
    label: { ...fonts.semibold, fontSize: 15, color: palette.text },
    sub: {
      ...fonts.regular,
      fontSize: 13,
      fontVariant: ['tabular-nums'],
      marginTop: 2,
      color: palette.textMuted,
    },
  }),
);
