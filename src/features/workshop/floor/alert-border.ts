import { StyleSheet } from 'react-native';
import { themedStyles } from '@/ui/theme/theme';

const useStyles = themedStyles(({ danger }) =>
  StyleSheet.create({
    calm: { borderWidth: 1, borderColor: 'transparent' },
    alert: { borderWidth: 1, borderColor: danger },
  }),
);

/** The border of a card that may call for attention; its content stays put when it does. */
export const useAlertBorder = (isAlert: boolean) => useStyles()[isAlert ? 'alert' : 'calm'];
