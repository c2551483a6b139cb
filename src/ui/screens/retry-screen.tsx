/*
 * Offers another try in the middle of a screen, with any other ways on below the button. It does
 * no loading and tracks no progress itself: a press only calls `onRetry`, and the caller must
 * replace the screen once that succeeds.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n/first';
import { PrimaryButton } from '../controls/buttons';
import { AppText } from '../display/text';
import { AppScreen } from './screens';

export interface RetryScreenProps {
  header?: ReactNode;
  title: string;
  hint: string;
  onRetry: () => void;
  /** Other ways on. */
  children?: ReactNode;
}

/** Stands where a whole part of the app could not be loaded. */
export function RetryScreen({ header, title, hint, onRetry, children }: RetryScreenProps) {
  // Without scrolling the body is a view of fixed height, which gives the content's `flex: 1` room
  // to centre in.
  return (
    <AppScreen scroll={false} header={header}>
      <View style={styles.content}>
        <AppText variant="title">{title}</AppText>
        <AppText variant="hint">{hint}</AppText>
        <PrimaryButton title={ru.common.retry} onPress={onRetry} style={styles.button} />
        {children}
      </View>
    </AppScreen>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, justifyContent: 'center', gap: 12 },
  button: { marginTop: 12 },
});
