/*
 * Wraps React Native's Pressable so that it shrinks while a finger is down and grows back on
 * release. One shared value drives the scale: press-in and press-out set it, and the animated
 * style reads it without another React render. The accessibility state goes out as separate aria
 * props.
 */
import { type ReactNode } from 'react';
import {
  type AccessibilityRole,
  type AccessibilityState,
  Pressable,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { haptics } from '@/platform/haptics';

import { timing } from './motion';

const AnimatedPressable = Animated.createAnimatedComponent(Pressable);

export interface PressableScaleProps {
  children?: ReactNode;
  onPress?: () => void;
  disabled?: boolean;
  scaleTo?: number;
  haptic?: boolean;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  accessibilityRole?: AccessibilityRole;
  accessibilityState?: AccessibilityState;
  'aria-expanded'?: boolean;
  'aria-checked'?: boolean | 'mixed';
  hitSlop?: PressableProps['hitSlop'];
}

const PRESS_MS = 150;

export function PressableScale({
  children,
  onPress,
  disabled,
  scaleTo = 0.97,
  haptic,
  style,
  accessibilityLabel,
  accessibilityRole = 'button',
  accessibilityState,
  'aria-expanded': expanded,
  'aria-checked': checked,
  hitSlop,
}: PressableScaleProps) {
  const scale = useSharedValue(1);
  // Stands after the caller's `style` in the array, so a `transform` given there is replaced, not
  // combined with the scale.
  const scaled = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  // `disabled` is a plain false when the prop is left out. The spread comes second, so a
  // `disabled` inside `accessibilityState` wins for what is read out, while the press itself still
  // follows the prop.
  const state = { disabled: disabled === true, ...accessibilityState };

  return (
    <AnimatedPressable
      onPress={() => {
        if (haptic) haptics.selection();
        onPress?.();
      }}
      onPressIn={() => {
        scale.set(withTiming(scaleTo, timing(PRESS_MS)));
      }}
      onPressOut={() => {
        scale.set(withTiming(1, timing(PRESS_MS)));
      }}
      disabled={disabled}
      hitSlop={hitSlop}
      style={[style, scaled]}
      accessibilityRole={accessibilityRole}
      accessibilityLabel={accessibilityLabel}
      // Browsers know states only by these names; phones read them as well.
      aria-disabled={state.disabled}
      aria-selected={state.selected}
      aria-checked={checked ?? state.checked}
      aria-expanded={expanded ?? state.expanded}
      aria-busy={state.busy}
    >
      {children}
    </AnimatedPressable>
  );
}
