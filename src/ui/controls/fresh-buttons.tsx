import { type ReactNode, useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

/** The second half of a double tap comes sooner; whoever has read a question answers later. */
const DOUBLE_TAP_MS = 500;

interface FreshButtonsProps {
  /** How long they take no press. */
  deafMs?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Answers to a question: a double tap on the button that asks it must not press them as well. */
export function FreshButtons({ deafMs = DOUBLE_TAP_MS, style, children }: FreshButtonsProps) {
  const isFresh = useIsFresh(deafMs);
  return (
    // Android would drop the plain view once it hears, and with it a press that has begun.
    <View collapsable={false} style={[style, isFresh && styles.deaf]}>
      {children}
    </View>
  );
}

/** Whether it has been in sight for less than `ms`; starts anew whenever it comes back. */
export function useIsFresh(ms: number, isInSight = true): boolean {
  const [isFresh, setIsFresh] = useState(true);
  useEffect(() => {
    if (!isInSight) return undefined;
    const timer = setTimeout(() => setIsFresh(false), ms);
    return () => {
      clearTimeout(timer);
      setIsFresh(true);
    };
  }, [isInSight, ms]);
  return isFresh;
}

// The view itself takes the touch, or what lies beneath would get it.
const styles = StyleSheet.create({ deaf: { pointerEvents: 'box-only' } });
