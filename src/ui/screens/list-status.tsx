import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { messageFor } from '@/core/messages';
import { ru } from '@/i18n';
import { TextButton } from '../controls/buttons';
import { ErrorLine } from '../display/error-line';
import { AppText } from '../display/text';

export interface ListStatusProps {
  /** A loader of `useLoad`, or the state of a store. */
  load: { status: 'idle' | 'loading' | 'ready' | 'error'; error?: unknown };
  /** The rows on screen, if there are any yet. */
  rows: readonly unknown[] | null | undefined;
  emptyText: string;
  /** In place of the failure's general text. */
  failureText?: string;
  /** Offers "Повторить" after a failure. */
  onRetry?: () => unknown;
  style?: StyleProp<ViewStyle>;
}

/** The line above a list's rows: it failed, it is loading, or it has loaded and is empty. */
export function ListStatus(props: ListStatusProps) {
  const { load, rows, emptyText, failureText, onRetry, style } = props;
  if (load.status === 'error') {
    return (
      <View style={[styles.line, style]}>
        <ErrorLine text={failureText ?? messageFor(load.error)} />
        {onRetry && (
          <TextButton small inline title={ru.common.retry} onPress={() => void onRetry()} />
        )}
      </View>
    );
  }
  if (rows?.length) return null;
  return (
    <View style={[styles.line, style]}>
      <AppText variant="hint">{load.status === 'ready' ? emptyText : ru.common.loading}</AppText>
    </View>
  );
}

const styles = StyleSheet.create({ line: { paddingVertical: 8 } });
