/*
 * Shows the current toast from `toastStore` and asks the store to hide it once its time is up. The
 * store holds the text, tone and id; this component owns only the timer and the animation.
 */
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { Keyframe } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStore } from 'zustand';

import { nativeOnly, reduceMotion } from './motion';
import { TAB_BAR_SPACE } from './tab-bar-layout';
import { themedStyles } from './theme';
import { hideToast, toastStore } from './toast-store';
import { fonts } from './tokens';

const SHOWN_MS = 2600;
const SLIDE = 12;

const shown = { opacity: 1, transform: [{ translateY: 0 }] };
const sunk = { opacity: 0, transform: [{ translateY: SLIDE }] };

/**
 * Belongs above everything but the theme fade. A full-screen native modal covers it and needs a
 * host of its own.
 */
export function ToastHost() {
  const styles = useStyles();
  const insets = useSafeAreaInsets();
  const { text, tone, id } = useStore(toastStore);

  // A new id or text clears the old timer and starts a full one: a toast replaced after 2000 ms
  // gives way to one that stays until 4600 ms.
  useEffect(() => {
    if (text === null) return undefined;
    const timer = setTimeout(() => hideToast(id), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [text, id]);

  // The live region stays mounted while empty, so only its content changes when a toast arrives.
  // The id as key remounts the toast, so even a repeated text slides in again. With a bottom inset
  // of 34, the layer sits at `TAB_BAR_SPACE` + 4.
  return (
    <View aria-live="polite" style={[styles.layer, { bottom: TAB_BAR_SPACE - 30 + insets.bottom }]}>
      {text !== null && (
        <Animated.View
          key={id}
          entering={nativeOnly(
            new Keyframe({ from: sunk, to: shown }).duration(220).reduceMotion(reduceMotion()),
          )}
          exiting={nativeOnly(
            new Keyframe({ from: shown, to: sunk }).duration(180).reduceMotion(reduceMotion()),
          )}
          style={styles.toast}
        >
          <Text style={[styles.text, tone === 'error' && styles.error]}>{text}</Text>
        </Animated.View>
      )}
    </View>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    layer: { position: 'absolute', left: 16, right: 16, pointerEvents: 'none' },
    toast: {
      paddingVertical: 14,
      paddingHorizontal: 18,
      borderRadius: 18,
      backgroundColor: palette.surface2,
      boxShadow: palette.shadowRaised,
    },
    text: { ...fonts.medium, fontSize: 14.5, textAlign: 'center', color: palette.text },
    error: { color: palette.danger },
  }),
);
