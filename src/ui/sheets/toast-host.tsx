import { useEffect, useState } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStore } from 'zustand';

import { move } from '../motion/basic-motion';
import { TAB_BAR_SPACE } from '../navigation/tab-bar-layout';
import { shadowFloating } from '../theme/palettes';
import { themedStyles } from '../theme/theme';
import { fonts } from '../theme/tokens';
import { hideToast, toastStore } from './toast-store';

const SHOWN_MS = 2600;
const SLIDE = 12;

/**
 * Belongs above everything but the theme fade. A full-screen native modal covers it and needs a
 * host of its own.
 */
export function ToastHost() {
  const styles = useStyles();
  const insets = useSafeAreaInsets();
  const current = useStore(toastStore);
  // Stays for as long as it sinks, while the store is empty again.
  const [seen, setSeen] = useState(current);
  const [rise] = useState(() => new Animated.Value(0));
  const { text, id } = current;

  useEffect(() => {
    if (text === null) {
      move(rise, 0, 180, () => setSeen(toastStore.getState()));
      return undefined;
    }
    setSeen(toastStore.getState());
    rise.setValue(0);
    move(rise, 1, 220);
    const timer = setTimeout(() => hideToast(id), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [text, id, rise]);

  const translateY = rise.interpolate({ inputRange: [0, 1], outputRange: [SLIDE, 0] });
  return (
    <View aria-live="polite" style={[styles.layer, { bottom: TAB_BAR_SPACE - 30 + insets.bottom }]}>
      {seen.text !== null && (
        <Animated.View
          key={seen.id}
          style={[styles.toast, { opacity: rise, transform: [{ translateY }] }]}
        >
          <Text style={[styles.text, seen.tone === 'error' && styles.error]}>{seen.text}</Text>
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
