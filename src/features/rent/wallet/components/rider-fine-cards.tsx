/*
 * Draws one card for each view that riderFineViews makes of the fines in the shared store. Until
 * the store's outcome is known it shows a hint instead, so that an empty list isn't taken for
 * having no fines. Once the outcome is known, an empty list of views draws nothing.
 */
import { StyleSheet, View } from 'react-native';
import { outcomeOf, useUnknown } from '@/core/use-unknown';
import { riderFineViews } from '@/features/workshop/fines/rider-fine-views';
import { ru } from '@/i18n';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { useFresh } from '@/ui/navigation/use-fresh';
import { useTheme } from '@/ui/theme/theme';
import { riderFines, useRiderFines } from '../rider-fines';

export function RiderFineCards() {
  const { danger } = useTheme();
  // Holds paid fines too; they are passed on as they are to riderFineViews.
  const fines = useRiderFines((state) => state.items);
  const isUnknown = useUnknown(useRiderFines(outcomeOf));
  // Has to stay above the early return: hooks must run in the same order on every render, and the
  // unknown state needs the store kept fresh as well.
  useFresh(riderFines);

  if (isUnknown) return <AppText variant="hint">{ru.wallet.finesUnknown}</AppText>;

  // Returns a bare array, so the cards become direct children of the parent's layout and take
  // their spacing from it.
  return riderFineViews(fines).map(({ id, unitText, items, totalText, statusText }) => (
    <Card key={id} style={[styles.card, { borderColor: danger }]}>
      <AppText variant="cardTitle" color={danger}>
        {ru.staffBatchWorkshop.riderFineTitle}
      </AppText>
      {unitText !== null && <AppText variant="hint">{unitText}</AppText>}
      {items.map(({ text, amountText }, index) => (
        <View key={index} style={styles.item}>
          <AppText style={styles.what}>{text}</AppText>
          <AppText>{amountText}</AppText>
        </View>
      ))}
      <AppText variant="cardTitle">{totalText}</AppText>
      <AppText color={danger}>{statusText}</AppText>
      <AppText variant="hint">{ru.staffBatchWorkshop.riderFineHint}</AppText>
    </Card>
  ));
}

const styles = StyleSheet.create({
  card: { gap: 6, borderWidth: 1.5 },
  item: { flexDirection: 'row', gap: 12 },
  what: { flex: 1 },
});
