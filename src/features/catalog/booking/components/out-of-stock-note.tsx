/*
 * Shows a fixed hint in the theme's danger colour; it takes no props, so the caller decides when
 * it appears.
 */
import { StyleSheet } from 'react-native';
import { ru } from '@/i18n';
import { AppText } from '@/ui/display/text';
import { useTheme } from '@/ui/theme/theme';

export function OutOfStockNote() {
  return (
    <AppText variant="hint" color={useTheme().danger} style={styles.note}>
      {ru.stock11.note}
    </AppText>
  );
}

const styles = StyleSheet.create({ note: { marginTop: 8, marginLeft: 4 } });
