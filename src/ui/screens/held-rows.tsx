import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { createStore, type StoreApi, useStore } from 'zustand';

import { movedRows } from './moved-rows';

/** As long as a hand that has already set out needs to arrive, and an eye to follow. */
const HOLD_MS = 1200;

type HeldKeys = StoreApi<ReadonlySet<string>>;

function createHold() {
  const held: HeldKeys = createStore(() => new Set<string>());
  let release: ReturnType<typeof setTimeout> | undefined;

  function hold(keys: readonly string[]): void {
    if (keys.length === 0) return;
    clearTimeout(release);
    held.setState(new Set([...held.getState(), ...keys]), true);
    release = setTimeout(() => held.setState(new Set(), true), HOLD_MS);
  }
  return { held, hold };
}

/**
 * Holds the buttons of rows that have moved: the press was meant for what stood there before.
 * `keptRow` tells the row that the list itself keeps in place on the screen. Rows of another
 * `subject` are a list of their own.
 */
export function useHeldRows(
  keys: readonly string[],
  keptRow?: () => string | undefined,
  subject?: string,
): HeldKeys {
  const [{ held, hold }] = useState(createHold);
  const shown = useRef({ keys, subject });
  useLayoutEffect(() => {
    const was = shown.current;
    if (was.keys === keys) return;
    if (was.subject === subject) hold(movedRows(was.keys, keys, keptRow?.()));
    shown.current = { keys, subject };
  });
  return held;
}

interface HeldRowProps {
  rowKey: string;
  held: HeldKeys;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export function HeldRow({ rowKey, held, style, children }: HeldRowProps) {
  const isHeld = useStore(held, (keys) => keys.has(rowKey));
  return (
    // Android would drop the plain view, and move all that is in it when the hold needs it back.
    <View collapsable={false} style={[style, isHeld && styles.held]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ held: { pointerEvents: 'none' } });
