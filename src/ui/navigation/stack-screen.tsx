import { useFocusEffect } from 'expo-router';
import { type ReactNode, useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/** As long as Android waits for the second half of a double press. */
const DOUBLE_PRESS_MS = 300;

/**
 * Around each screen of a stack. One that comes back to the front takes no press at first: the
 * second half of a double press on "Back" would land on it, and leave it or change something.
 */
export function StackScreen({ children }: { children: ReactNode }) {
  const [isReady, setIsReady] = useState(true);
  useFocusEffect(
    useCallback(() => {
      const timer = setTimeout(() => setIsReady(true), DOUBLE_PRESS_MS);
      return () => {
        clearTimeout(timer);
        setIsReady(false);
      };
    }, []),
  );
  return (
    // Flattened, the view would have to be built around the screen at each change.
    <View collapsable={false} style={[styles.fill, !isReady && styles.deaf]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, deaf: { pointerEvents: 'none' } });
