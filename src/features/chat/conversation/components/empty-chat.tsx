/*
 * Fills the middle of an empty chat with a spinner, a load error or a hint, checked in that order.
 * Loading comes first, so an error that is still set stays hidden while a new attempt runs. The
 * button to retry appears only with an error and a given onRetry.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { ErrorLine } from '@/ui/display/error-line';
import { AppText } from '@/ui/display/text';
import { useTheme } from '@/ui/theme/theme';

interface EmptyChatProps {
  isLoading: boolean;
  /**
   * Tested for truth: an empty string counts as no error, like null, and emptyText is shown.
   */
  loadError: string | null;
  emptyText: string;
  /** Absent where it can't help. */
  onRetry?(): unknown;
}

/** Stands in place of the list while there are no messages. */
export function EmptyChat({ isLoading, loadError, emptyText, onRetry }: EmptyChatProps) {
  const { accentInk } = useTheme();
  return (
    <View style={styles.middle}>
      {isLoading ? (
        <ActivityIndicator size="large" color={accentInk} />
      ) : loadError ? (
        <>
          <ErrorLine text={loadError} style={styles.text} />
          {onRetry && <TextButton title={ru.common.retry} onPress={() => void onRetry()} />}
        </>
      ) : (
        <AppText variant="hint" style={styles.text}>
          {emptyText}
        </AppText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 32 },
  text: { textAlign: 'center' },
});
