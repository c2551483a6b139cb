/*
 * Lists the rows of a price calculation with the total last and a note on the deposit under them.
 * With a discount the list splits into two tables, so that the discount line stands between the
 * rows and the total.
 */
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { InfoTable, SectionLabel } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import type { calcView } from '../booking-texts';
import { DiscountLine } from './discount-line';

/**
 * Derived from `calcView`, so its result can be spread into the props and there is no second shape
 * to keep in step.
 */
type CalculationProps = ReturnType<typeof calcView>;

export function Calculation({ rows, discount, total }: CalculationProps) {
  return (
    <View>
      <SectionLabel>{ru.orders.calcLabel}</SectionLabel>
      <View style={styles.sums}>
        {discount ? (
          <>
            <InfoTable rows={rows} />
            <DiscountLine {...discount} />
            <InfoTable rows={[total]} />
          </>
        ) : (
          <InfoTable rows={[...rows, total]} />
        )}
        <AppText variant="hint" style={styles.note}>
          {ru.prices5.depositNote}
        </AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ sums: { gap: 8 }, note: { marginHorizontal: 4 } });
