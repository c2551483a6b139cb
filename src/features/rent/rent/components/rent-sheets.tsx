/*
 * Two sheets over the same rent view: one holds the calendar, the other the terms and price of an
 * extension. Both are controlled from outside, as `visible` comes in and `onClose` is called by
 * the sheet or its footer button. Sums and dates arrive formatted in the view.
 */
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { PrimaryButton, SheetButton, TextButton } from '@/ui/controls/buttons';
import { InfoTable } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { AppSheet } from '@/ui/sheets/sheet';
import type { KnownRentView } from '../rent-tab-view';
import { RentCalendar } from './rent-calendar';

interface RentSheetProps {
  tab: KnownRentView;
  visible: boolean;
  onClose: () => void;
}

export function CalendarSheet({ tab, visible, onClose }: RentSheetProps) {
  return (
    <AppSheet
      visible={visible}
      onClose={onClose}
      scroll
      title={tab.calTitle}
      footer={<SheetButton title={ru.rent.close} onPress={onClose} />}
    >
      <AppText variant="hint" style={styles.subtitle}>
        {tab.calSub}
      </AppText>
      <RentCalendar model={tab.model} />
    </AppSheet>
  );
}

/**
 * Paying is only reported through `onPay`; the sheet doesn't call `onClose` with it, so the caller
 * decides what follows.
 */
export function ExtendSheet({
  tab,
  visible,
  onClose,
  onPay,
}: RentSheetProps & { onPay: () => void }) {
  const { title, bike, rows, total } = tab.extend;
  // A null total means that the price can't be told. The button stays but names no sum, and the
  // total line below is left out, while the rows carry their own words for the unknown price.
  const payTitle = total === null ? ru.rent.extendPayNoPrice : ru.rent.extendPay(total);
  return (
    <AppSheet
      visible={visible}
      onClose={onClose}
      scroll
      title={title}
      footer={
        <View style={styles.buttons}>
          <PrimaryButton title={payTitle} onPress={onPay} />
          <TextButton title={ru.rent.cancel} tone="muted" onPress={onClose} />
        </View>
      }
    >
      <AppText variant="hint" style={styles.subtitle}>
        {bike}
      </AppText>
      <InfoTable rows={rows} />
      {total !== null && (
        <View style={styles.total}>
          <AppText>{ru.rent.extendTotal}</AppText>
          <AppText variant="number">{total}</AppText>
        </View>
      )}
    </AppSheet>
  );
}

const styles = StyleSheet.create({
  subtitle: { marginTop: -8, marginBottom: 14 },
  total: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    marginTop: 16,
    paddingHorizontal: 4,
  },
  buttons: { gap: 8 },
});
