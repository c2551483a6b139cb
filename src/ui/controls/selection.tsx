/*
 * Controls for choosing: a switch, two kinds of selectable button and a row with a check box. None
 * of them keeps the choice: each draws the value it is given and reports a tap, so nothing changes
 * on screen until the parent passes a new value. The switch alone animates, with one progress
 * number from 0 to 1 that drives its colours and its knob together. Themed looks come from
 * useStyles, fixed ones from layout.
 */
import { useEffect } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import Animated, {
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { Path, Svg } from 'react-native-svg';

import { slideEasing, timing } from '../motion/motion';
import { inkAlpha, themedStyles } from '../theme/theme';
import { brand, CONTROL_TEXT_SCALE, fonts } from '../theme/tokens';
import { PressableScale } from './pressable-scale';

export interface ToggleProps {
  value: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
  accessibilityLabel?: string;
}

/**
 * What the track leaves the knob: 58 wide, less 4 of padding on either side and the knob's own 26,
 * makes 24. Change it along with any of those sizes.
 */
const KNOB_TRAVEL = 24;

/**
 * The track is 34 high, and the hit slop of 7 above and below makes a target of 48. onChange gets
 * the opposite of the value last passed in, so a parent that ignores the call leaves the switch as
 * it was.
 */
export function Toggle({ value, onChange, disabled = false, accessibilityLabel }: ToggleProps) {
  return (
    <PressableScale
      onPress={() => onChange(!value)}
      disabled={disabled}
      scaleTo={0.96}
      hitSlop={{ top: 7, bottom: 7 }}
      accessibilityRole="switch"
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ checked: value }}
      style={[layout.toggle, disabled && layout.dimmed]}
    >
      <ToggleMark value={value} />
    </PressableScale>
  );
}

/** The look of a toggle, for a row that is the switch as a whole. */
export function ToggleMark({ value }: { value: boolean }) {
  const styles = useStyles();
  // Starts at the end that matches the value, so a switch that is on when it first appears doesn't
  // slide there.
  const progress = useSharedValue(value ? 1 : 0);
  useEffect(() => {
    progress.set(withTiming(value ? 1 : 0, timing(250, slideEasing)));
  }, [progress, value]);

  // Taken out of the styles first, so that the worklets below capture just these two colours and
  // not the whole record with its style sheet.
  const { trackOff, knobOff } = styles.toggle;
  const track = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(progress.get(), [0, 1], [trackOff, brand.accent]),
  }));
  // Halfway through, at progress 0.5, the knob stands 12 points to the right and its colour is
  // midway between the two.
  const knob = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(progress.get(), [0, 1], [knobOff, brand.onAccent]),
    transform: [{ translateX: KNOB_TRAVEL * progress.get() }],
  }));

  return (
    <Animated.View style={[styles.sheet.track, track]}>
      <Animated.View style={[styles.sheet.knob, knob]} />
    </Animated.View>
  );
}

export interface ChipProps {
  label: string;
  selected: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Makes a target of 44 points of a chip with its line of text. */
const chipRoom = { top: 2, bottom: 2 };

/**
 * The caller's style comes last and so wins over the selected look as well. The text has no cap on
 * its scale here, unlike that of PanelPick.
 */
export function Chip({ label, selected, onPress, style }: ChipProps) {
  const styles = useStyles().sheet;
  return (
    <PressableScale
      onPress={onPress}
      scaleTo={0.95}
      hitSlop={chipRoom}
      accessibilityLabel={label}
      accessibilityState={{ selected }}
      style={[styles.chip, selected && styles.chipSelected, style]}
    >
      <Text style={[styles.chipText, selected && styles.onAccent]}>{label}</Text>
    </PressableScale>
  );
}

export interface PanelPickProps extends ChipProps {
  disabled?: boolean;
}

/**
 * Shows its selection by border, inset shadow and text colour, and keeps its fill, where a Chip is
 * filled with the accent. Being disabled is handed to PressableScale; no style here changes for
 * it.
 */
export function PanelPick({ label, selected, onPress, style, disabled = false }: PanelPickProps) {
  const styles = useStyles().sheet;
  return (
    <PressableScale
      onPress={onPress}
      disabled={disabled}
      scaleTo={0.96}
      accessibilityLabel={label}
      accessibilityState={{ selected }}
      style={[styles.pick, selected && styles.pickSelected, style]}
    >
      <Text
        maxFontSizeMultiplier={CONTROL_TEXT_SCALE}
        style={[styles.pickText, selected && styles.pickTextSelected]}
      >
        {label}
      </Text>
    </PressableScale>
  );
}

export interface CheckRowProps {
  label: string;
  checked: boolean;
  onChange: (checked: boolean) => void;
}

/**
 * The whole row is the target, label included, and it is announced as one checkbox. The box is
 * aligned to the top, so it stays beside the first line when the label wraps.
 */
export function CheckRow({ label, checked, onChange }: CheckRowProps) {
  const styles = useStyles().sheet;
  return (
    <PressableScale
      onPress={() => onChange(!checked)}
      scaleTo={0.99}
      accessibilityRole="checkbox"
      accessibilityLabel={label}
      accessibilityState={{ checked }}
      style={layout.checkRow}
    >
      <View style={[styles.box, checked && styles.boxChecked]}>{checked && <CheckMark />}</View>
      <Text style={styles.checkLabel}>{label}</Text>
    </PressableScale>
  );
}

/**
 * Drawn on a grid of 24 units but shown at 16 points, so the stroke of 3 comes out 2 points thick.
 */
function CheckMark() {
  return (
    <Svg width={16} height={16} viewBox="0 0 24 24" fill="none">
      <Path
        d="M5 12.5l4.5 4.5L19 7.5"
        stroke={brand.onAccent}
        strokeWidth={3}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}

/**
 * In checkRow the padding of 11 above and below the 22 point box adds up to the minimum height of
 * 44, which centres the box in a row of one line.
 */
const layout = StyleSheet.create({
  toggle: { borderRadius: 17 },
  dimmed: { opacity: 0.45 },
  checkRow: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 11,
    minHeight: 44,
    paddingVertical: 11,
  },
});

/**
 * The toggle's two colours stand beside the sheet as plain values because interpolateColor needs
 * the colours themselves, not a style that holds them.
 */
const useStyles = themedStyles((palette) => ({
  toggle: { trackOff: palette.surface2, knobOff: palette.textMuted },
  sheet: StyleSheet.create({
    track: {
      width: 58,
      height: 34,
      borderRadius: 17,
      padding: 4,
      boxShadow: palette.shadowInset,
      overflow: 'hidden',
    },
    knob: { width: 26, height: 26, borderRadius: 13, boxShadow: palette.shadowRaised },
    chip: {
      alignItems: 'center',
      justifyContent: 'center',
      paddingVertical: 12,
      paddingHorizontal: 16,
      borderRadius: 18,
      backgroundColor: inkAlpha(palette, 0.07),
    },
    chipSelected: { backgroundColor: brand.accent },
    chipText: { ...fonts.medium, fontSize: 13.5, color: palette.text },
    onAccent: { color: brand.onAccent },
    pick: {
      alignItems: 'center',
      justifyContent: 'center',
      minHeight: 44,
      paddingHorizontal: 12,
      paddingVertical: 6,
      borderRadius: 18,
      borderWidth: 1,
      borderColor: inkAlpha(palette, 0.07),
      backgroundColor: palette.surface2,
    },
    pickSelected: { borderColor: brand.accent, boxShadow: palette.shadowInset },
    pickText: { ...fonts.regular, fontSize: 14, textAlign: 'center', color: palette.text },
    pickTextSelected: { color: palette.accentInk },
    box: {
      width: 22,
      height: 22,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 4,
      borderWidth: 1.5,
      borderColor: inkAlpha(palette, 0.28),
      backgroundColor: inkAlpha(palette, 0.18),
    },
    boxChecked: { borderColor: brand.accent, backgroundColor: brand.accent },
    checkLabel: {
      ...fonts.regular,
      flex: 1,
      fontSize: 13,
      lineHeight: 19,
      color: inkAlpha(palette, 0.65),
    },
  }),
}));
