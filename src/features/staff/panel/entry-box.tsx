/*
 * Draws a titled box with lines of hint text and optional content below them. The same content
 * goes into a pressable or a plain wrapper, depending on whether there is a handler.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { AppText } from '@/ui/display/text';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { fonts, radii } from '@/ui/theme/tokens';

interface EntryBoxProps {
  title: string;
  lines: readonly string[];
  /**
   * Passed on together with `onPress`; a box without a handler does not use it.
   */
  accessibilityLabel?: string;
  onPress?: () => void;
  children?: ReactNode;
}

/** A row of a plain list; its fill shows on a screen and in a sheet alike. */
export function EntryBox({ title, lines, children, ...press }: EntryBoxProps) {
  const styles = useStyles();
  const content = (
    <>
      <AppText style={fonts.semibold}>{title}</AppText>
      {lines.map((line, index) => (
        <AppText key={index} variant="hint">
          {line}
        </AppText>
      ))}
      {children}
    </>
  );
  // Without a handler the box is a plain view, so it neither shrinks under a finger nor takes
  // presses.
  if (!press.onPress) return <View style={styles.box}>{content}</View>;
  return (
    <PressableScale {...press} scaleTo={0.99} style={styles.box}>
      {content}
    </PressableScale>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    box: {
      gap: 2,
      paddingVertical: 11,
      paddingHorizontal: 14,
      borderRadius: radii.l,
      backgroundColor: inkAlpha(palette, 0.06),
    },
  }),
);
