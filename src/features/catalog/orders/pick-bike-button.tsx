/*
 * Opens the catalog from a button, or disables it and writes the reason beneath. Both follow one
 * value derived from the listed orders, so button and hint can't disagree.
 */
import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { pickBikeBlockedHint } from './order-views';
import { useOrders } from './orders';

/** The way to the catalog, or why there is none now. */
export function PickBikeButton() {
  // Selects the hint and not the orders: a store update that leaves the text the same causes no
  // new render.
  const blockedHint = useOrders((state) => pickBikeBlockedHint(state.orders));
  return (
    <View style={styles.room}>
      <PrimaryButton
        title={ru.rent.pickBike}
        disabled={blockedHint !== null}
        onPress={() => router.push('/catalog')}
      />
      {blockedHint !== null && (
        <AppText variant="hint" style={styles.hint}>
          {blockedHint}
        </AppText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ room: { gap: 10 }, hint: { textAlign: 'center' } });
