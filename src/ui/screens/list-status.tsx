import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { messageFor } from '@/core/messages';
import { ru } from '@/i18n';
import { TextButton } from '../controls/buttons';
import { ErrorLine } from '../display/error-line';
import { AppText } from '../display/text';

export interface LoadFailureProps {
  /** A loader of `useLoad`, or the state of a store. */
  load: {
    status: 'idle' | 'loading' | 'ready' | 'error';
    error?: unknown;
    reload?: () => unknown;
  };
  /** In place of the failure's general text. */
  failureText?: string;
  /** What "Повторить" does, when the load can't tell by itself. */
  onRetry?: () => unknown;
  style?: StyleProp<ViewStyle>;
}

/** Says why a load failed, above whatever an earlier one has brought. */
export function LoadFailure({
  load,
  failureText = messageFor(load.error),
  onRetry = load.reload,
  style,
}: LoadFailureProps) {
  if (load.status !== 'error') return null;
  return (
    <View style={[styles.line, style]}>
      <ErrorLine text={failureText} />
      {onRetry && (
        <TextButton small inline title={ru.common.retry} onPress={() => void onRetry()} />
      )}
    </View>
  );
}

export interface ListStatusProps extends LoadFailureProps {
  /** The rows on screen, if there are any yet. */
  rows: readonly unknown[] | null | undefined;
  emptyText: string;
}

/** The line above a list's rows: it failed, it is loading, or it has loaded and is empty. */
export function ListStatus({ rows, emptyText, ...failure }: ListStatusProps) {
  const { load, style } = failure;
  if (load.status === 'error') return <LoadFailure {...failure} />;
  if (rows?.length) return null;
  return (
    <View style={[styles.line, style]}>
      <AppText variant="hint">{load.status === 'ready' ? emptyText : ru.common.loading}</AppText>
    </View>
  );
}

const styles = StyleSheet.create({ line: { paddingVertical: 8 } });
