/*
 * Two cards of fixed strings for a rider without a rent to show, the first with a button whose
 * press goes straight to the caller's callback. Neither takes any rent data, so the caller has to
 * choose which one applies.
 */
import { StyleSheet } from 'react-native';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';

export function NoRentCard({ onPickBike }: { onPickBike: () => void }) {
  return (
    <Card style={styles.card}>
      <AppText variant="eyebrow">{ru.rent.noRentEyebrow}</AppText>
      <AppText variant="cardTitle">{ru.rent.noRentTitle}</AppText>
      <AppText variant="hint">{ru.rent.noRentText}</AppText>
      <PrimaryButton title={ru.rent.pickBike} onPress={onPickBike} style={styles.button} />
    </Card>
  );
}

export function UnknownRentCard() {
  return (
    <Card style={styles.card}>
      <AppText variant="eyebrow">{ru.rent.termEyebrow}</AppText>
      <AppText variant="cardTitle">{ru.rent.unknownTitle}</AppText>
      <AppText variant="hint">{ru.rent.unknownText}</AppText>
    </Card>
  );
}

/**
 * The margin comes on top of the card's gap, so the button stands further from the text than the
 * texts do from each other.
 */
const styles = StyleSheet.create({ card: { gap: 8 }, button: { marginTop: 8 } });
