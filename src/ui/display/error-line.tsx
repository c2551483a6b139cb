/*
 * Shows an error message in the danger colour, or nothing when the text is null, undefined or
 * empty.
 */
import { keepSumsWhole } from '@tavo/domain/money';
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { themedStyles } from '../theme/theme';
import { fonts } from '../theme/tokens';
import { useFirstSaid } from './use-first-said';

/** What went wrong; screen readers say it at once. */
export function ErrorLine({ text, style }: { text?: string | null; style?: StyleProp<TextStyle> }) {
  const styles = useStyles();
  // The live region is on just while the text equals what useFirstSaid returns for it. This hook
  // has to stay above the early return, as hooks must run on every render.
  const isNews = useFirstSaid(text) === text;
  if (!text) return null;
  return (
    <Text
      accessibilityRole="alert"
      accessibilityLiveRegion={isNews ? 'polite' : 'none'}
      style={[styles.error, style]}
    >
      {keepSumsWhole(text)}
    </Text>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    error: { ...fonts.regular, fontSize: 14, lineHeight: 20, color: palette.danger },
  }),
);
