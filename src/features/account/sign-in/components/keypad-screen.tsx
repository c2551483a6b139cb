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

/**
 * The frame of the screens with a keypad. On a short screen what is typed stays right above the
 * keys, and the other texts scroll behind it.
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
  const { isShort, ...sizes } = keypadLayout(height - insets.top - insets.bottom, fontScale);

  return (
    <AuthShell
      {...shell}
      compact={isShort}
      bottom={
        <View style={isShort ? styles.shortBottom : styles.bottom}>
          {isShort && display}
          <Keypad onKey={onKey} {...sizes} />
          <View style={styles.actions}>{actions}</View>
        </View>
      }
    >
      {!isShort && display}
      <KeepInView message={error}>
        <ErrorLine text={error} style={styles.error} />
      </KeepInView>
      {children}
    </AuthShell>
  );
}

const styles = StyleSheet.create({
  error: { marginTop: 12 },
  bottom: { gap: 12 },
  shortBottom: { gap: 8 },
  actions: { gap: 10 },
});
