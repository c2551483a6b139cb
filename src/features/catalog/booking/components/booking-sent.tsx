/*
 * Renders the closing screen of a booking: a round check mark, a title with a lead, the recap rows
 * and one large button. `isEarlier` picks the texts and the button together, so the two cases
 * never mix: when true the button opens `/rent` through `openInstead`, otherwise it calls
 * `onDone`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { type InfoRow, InfoTable } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { openInstead } from '@/ui/navigation/open-screen';
import { brand, fonts } from '@/ui/theme/tokens';

interface BookingSentProps {
  /**
   * May be empty: the table is then left out, so the column doesn't spend its gap of 24 on an
   * empty block.
   */
  recap: readonly InfoRow[];
  /** Without the rider's last corrections, which can be made to the booking itself. */
  isEarlier: boolean;
  /**
   * Called only by the button of a fresh booking; with `isEarlier` the button navigates by itself.
   */
  onDone: () => void;
}

export function BookingSent({ recap, isEarlier, onDone }: BookingSentProps) {
  return (
    <View style={styles.column}>
      <View style={styles.mark}>
        <Text allowFontScaling={false} style={styles.check}>
          ✓
        </Text>
      </View>
      <View style={styles.words}>
        <AppText variant="title" style={styles.centred}>
          {isEarlier ? ru.orders.earlierTitle : ru.orders.sentTitle}
        </AppText>
        <AppText variant="hint" style={styles.centred}>
          {isEarlier ? ru.orders.earlierLead : ru.orders.sentLead}
        </AppText>
      </View>
      {recap.length > 0 && <InfoTable rows={recap} />}
      {isEarlier ? (
        <PrimaryButton large title={ru.orders.earlierOpen} onPress={() => openInstead('/rent')} />
      ) : (
        <PrimaryButton large title={ru.orders.done} onPress={onDone} />
      )}
    </View>
  );
}

/**
 * The mark is a circle because its radius of 42 is half of its side of 84, so change them
 * together. The check ignores the system text size and so can't outgrow the circle.
 */
const styles = StyleSheet.create({
  column: { gap: 24, paddingTop: 56 },
  mark: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: 84,
    height: 84,
    borderRadius: 42,
    backgroundColor: brand.accent,
    boxShadow: brand.shadowClay,
  },
  check: { ...fonts.bold, fontSize: 38, lineHeight: 46, color: brand.onAccent },
  words: { gap: 8 },
  centred: { textAlign: 'center' },
});
