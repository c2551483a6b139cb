/*
 * Gives pressable controls a shared touch response: they shrink while held, can give a haptic
 * tick, and report their state to assistive technology. Press in and press out drive one animated
 * scale, while the press itself runs the tick and then the handler.
 */
import { type ReactNode, useState } from 'react';
import {
  type AccessibilityRole,
  type AccessibilityState,
  Animated,
  Pressable,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { haptics } from '@/platform/haptics/haptics';

import { move } from '../motion/basic-motion';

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
  // The lazy initialiser creates the value once, so a render in the middle of a press does not
  // reset the scale.
  const [scale] = useState(() => new Animated.Value(1));
  // `accessibilityState` is spread last, so a `disabled` in it would win over the prop; one that
  // carries just `busy` leaves the prop's value standing.
  const state = { disabled: disabled === true, ...accessibilityState };

  return (
    <AnimatedPressable
      onPress={() => {
        // A disabled `Pressable` does not call this, so neither tick nor handler runs.
        if (haptic) haptics.selection();
        onPress?.();
      }}
      onPressIn={() => move(scale, scaleTo, PRESS_MS)}
      onPressOut={() => move(scale, 1, PRESS_MS)}
      disabled={disabled}
      hitSlop={hitSlop}
      style={[style, { transform: [{ scale }] }]}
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
