import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaFrame, useSafeAreaInsets } from 'react-native-safe-area-context';
import { ErrorLine } from '@/ui/display/error-line';
import { KeepInView } from '@/ui/screens/keep-in-view';
import { AuthShell, type AuthShellProps } from '../auth-shell';
import type { Key } from '../digit-entry';
import { keypadLayout } from '../keypad-layout';
import { Keypad } from './keypad';

export interface KeypadScreenProps extends Omit<AuthShellProps, 'bottom' | 'compact'> {
  /** Shows what is typed. */
  display: ReactNode;
  error: string | null;
  onKey: (key: Key) => void;
  /** The buttons under the keys. */
  actions: ReactNode;
}

/** The two rows of links that follow an error: they are the ways on from it. */
const LINKS_HEIGHT = 88;

/**
 * The frame of the screens with a keypad. On a short screen what is typed stays right above the
 * keys, and the other texts scroll behind it; on a low one all of it scrolls.
 */
export function KeypadScreen({
  display,
  error,
  onKey,
  actions,
  children,
  ...shell
}: KeypadScreenProps) {
  const { fontScale } = useWindowDimensions();
  // The window's own height lacks the system's bars on some versions of Android.
  const { height } = useSafeAreaFrame();
  const insets = useSafeAreaInsets();
  const { isShort, isLow, ...sizes } = keypadLayout(height - insets.top - insets.bottom, fontScale);

  const bottom = (
    <View style={isShort ? styles.shortBottom : styles.bottom}>
      {isShort && display}
      <Keypad onKey={onKey} {...sizes} />
      <View style={styles.actions}>{actions}</View>
    </View>
  );
  return (
    <AuthShell {...shell} compact={isShort} bottom={isLow ? null : bottom}>
      {!isShort && display}
      <KeepInView message={error} roomBelow={LINKS_HEIGHT}>
        <ErrorLine text={error} style={styles.error} />
      </KeepInView>
      {children}
      {isLow && <View style={styles.scrolled}>{bottom}</View>}
    </AuthShell>
  );
}

const styles = StyleSheet.create({
  error: { marginTop: 12 },
  bottom: { gap: 12 },
  shortBottom: { gap: 8 },
  scrolled: { marginTop: 12 },
  actions: { gap: 10 },
});
