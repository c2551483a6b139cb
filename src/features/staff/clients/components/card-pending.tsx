/*
 * Fills the place of a card with a loading text, or with the reason why loading failed and a
 * button to try again.
 */
import { StyleSheet, View } from 'react-native';
import { isGone } from '@/core/http/api-error';
import { messageFor } from '@/core/messages';
import type { Loader } from '@/core/use-load';
import { ru } from '@/i18n';
import { PanelButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';

/** Stands in for a card that has not loaded. */
export function CardPending({ load }: { load: Omit<Loader<unknown>, 'updateData'> }) {
  // Retry is left out when the error says the record is gone, since asking again would not bring
  // it back.
  const hasFailed = load.status === 'error';
  return (
    <View style={styles.pending}>
      <AppText variant="hint">{hasFailed ? messageFor(load.error) : ru.common.loading}</AppText>
      {hasFailed && !isGone(load.error) && (
        <PanelButton title={ru.common.retry} onPress={() => void load.reload()} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ pending: { gap: 12, paddingVertical: 16 } });
