/*
 * Draws a row of options of which one is chosen, with a thumb that slides beneath the chosen one.
 * Layout comes first: the track reports its width, segmentedCells divides it by estimated text
 * widths, and the resulting cells size both the options and the thumb. Until that width is known
 * the options share the row equally and no thumb is drawn. The choice itself is held by the
 * parent: a tap calls onChange, and the thumb moves once a new value comes back.
 */
import { useEffect, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { textEm } from '../display/text-width';
import { slideEasing, timing } from '../motion/motion';
import { themedStyles } from '../theme/theme';
import { brand, CONTROL_TEXT_SCALE, fonts, GLOSS, radii } from '../theme/tokens';
import { PressableScale } from './pressable-scale';
import { type Cell, segmentedCells, SMALLEST_TEXT_SCALE, TRACK_INSET } from './segmented-cells';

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

const LABEL_SIZE = 15;
const SUB_SIZE = 13;

/**
 * The wider of the two lines decides, as they are stacked. For the label "Tip" and the sub "5 min"
 * that is max(1.66 × 15, 2.72 × 13), so 35.36 from the sub.
 */
const textWidthOf = ({ label, sub = '' }: SegmentedOption) =>
  Math.max(textEm(label) * LABEL_SIZE, textEm(sub) * SUB_SIZE);

/** One line that shrinks before it is cut. */
const oneLine = {
  numberOfLines: 1,
  adjustsFontSizeToFit: true,
  minimumFontScale: SMALLEST_TEXT_SCALE,
  maxFontSizeMultiplier: CONTROL_TEXT_SCALE,
} as const;

const UNMEASURED = { cells: [] as Cell[], textScale: 1 };

export function Segmented<K extends string>({
  options,
  value,
  onChange,
  style,
}: SegmentedProps<K>) {
  const styles = useStyles();
  const [trackWidth, setTrackWidth] = useState(0);
  // Capped just as oneLine caps the drawn text; with a different cap the estimated widths would no
  // longer match what appears.
  const fontScale = Math.min(useWindowDimensions().fontScale, CONTROL_TEXT_SCALE);
  const textWidths = options.map((option) => textWidthOf(option) * fontScale);
  const { cells, textScale } = trackWidth > 0 ? segmentedCells(trackWidth, textWidths) : UNMEASURED;
  // No thumb comes of an unmeasured track, whose cells are empty, nor of a value that matches no
  // option: findIndex then gives -1, and cells[-1] is undefined.
  const thumb = cells[options.findIndex((option) => option.key === value)];
  const tall = options.some((option) => option.sub !== undefined);

  return (
    <View
      accessibilityRole="radiogroup"
      onLayout={(event) => setTrackWidth(event.nativeEvent.layout.width)}
      style={[styles.track, style]}
    >
      {thumb && <Thumb {...thumb} />}
      {options.map(({ key, label, sub }, index) => {
        const selected = key === value;
        return (
          <PressableScale
            key={key}
            onPress={() => onChange(key)}
            accessibilityRole="radio"
            accessibilityLabel={label}
            accessibilityState={{ selected }}
            aria-checked={selected}
            style={[layout.cell, { flex: cells[index]?.width ?? 1 }, tall && layout.tall]}
          >
            <Text
              {...oneLine}
              style={[
                styles.label,
                { fontSize: LABEL_SIZE * textScale },
                selected && layout.onAccent,
              ]}
            >
              {label}
            </Text>
            {sub !== undefined && (
              <Text
                {...oneLine}
                style={[
                  styles.sub,
                  { fontSize: SUB_SIZE * textScale },
                  selected && layout.onAccent,
                ]}
              >
                {sub}
              </Text>
            )}
          </PressableScale>
        );
      })}
    </View>
  );
}

/**
 * Its x counts from the first cell, since the style's left already skips the track's inset. The
 * width changes at once, while the position glides there over 300 ms.
 */
function Thumb({ x, width }: Cell) {
  const offset = useSharedValue(0);
  useEffect(() => {
    offset.set(withTiming(x, timing(300, slideEasing)));
  }, [offset, x]);
  const moved = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));
  return <Animated.View style={[layout.thumb, { width }, moved]} />;
}

/**
 * The thumb's insets repeat the track's padding, so both must use TRACK_INSET for the thumb to
 * cover its cell exactly.
 */
const layout = StyleSheet.create({
  cell: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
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
    label: { ...fonts.semibold, color: palette.text },
    sub: {
      ...fonts.regular,
      fontVariant: ['tabular-nums'],
      marginTop: 2,
      color: palette.textMuted,
    },
  }),
);
