import { useCallback, useEffect, useState } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStore } from 'zustand';

import { move } from '../motion/basic-motion';
import { TAB_BAR_SPACE } from '../navigation/tab-bar-layout';
import { useKeyboardCover } from '../screens/keyboard-inset';
import { shadowFloating } from '../theme/palettes';
import { themedStyles } from '../theme/theme';
import { fonts } from '../theme/tokens';
import { hideToast, type Toast, toastStore } from './toast-store';

const SHOWN_MS = 2600;
const SLIDE = 12;
const ABOVE_KEYBOARD = 12;

/**
 * Belongs above everything but the theme fade. A full-screen native modal covers it and needs a
 * host of its own.
 */
export function ToastHost() {
  const styles = useStyles();
  const insets = useSafeAreaInsets();
  const covered = useKeyboardCover();
  const current = useStore(toastStore);
  // Stays for as long as it sinks, while the store is empty again.
  const [seen, setSeen] = useState(current);
  if (current.text !== null && current !== seen) setSeen(current);

  const forget = useCallback(() => setSeen(toastStore.getState()), []);

  const { text, id } = current;
  useEffect(() => {
    if (text === null) return undefined;
    const timer = setTimeout(() => hideToast(id), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [text, id]);

  const bottom = covered > 0 ? covered + ABOVE_KEYBOARD : TAB_BAR_SPACE - 30 + insets.bottom;
  return (
    <View aria-live="polite" style={[styles.layer, { paddingBottom: bottom }]}>
      {seen.text !== null && (
        <ToastView key={seen.id} toast={seen} isLeaving={text === null} onGone={forget} />
      )}
    </View>
  );
}

interface ToastViewProps {
  toast: Toast;
  isLeaving: boolean;
  onGone: () => void;
}

function ToastView({ toast, isLeaving, onGone }: ToastViewProps) {
  const styles = useStyles();
  // Its own: a view that goes stops the value that it was drawn by.
  const [rise] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (isLeaving) move(rise, 0, 180, onGone);
    else move(rise, 1, 220);
  }, [isLeaving, rise, onGone]);

  const translateY = rise.interpolate({ inputRange: [0, 1], outputRange: [SLIDE, 0] });
  return (
    <Animated.View style={[styles.toast, { opacity: rise, transform: [{ translateY }] }]}>
      <Text style={[styles.text, toast.tone === 'error' && styles.error]}>{toast.text}</Text>
    </Animated.View>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    layer: {
      ...StyleSheet.absoluteFill,
      justifyContent: 'flex-end',
      paddingHorizontal: 16,
      pointerEvents: 'none',
    },
    toast: {
      paddingVertical: 14,
      paddingHorizontal: 18,
      borderRadius: 18,
      // Over a card or a sheet the fill alone shows no edge.
      borderWidth: StyleSheet.hairlineWidth,
      borderColor: palette.border,
      backgroundColor: palette.surface2,
      boxShadow: shadowFloating(palette),
    },
    text: { ...fonts.medium, fontSize: 14.5, textAlign: 'center', color: palette.text },
    error: { color: palette.danger },
  }),
);
