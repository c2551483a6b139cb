/*
 * Renders the side rents of an already computed tab view as a run of cards, battery rents first
 * and parallel rents after them. It holds no state and works out no dates or sums: the words, the
 * overdue flag and the unit totals come ready in the view.
 */
import { StyleSheet } from 'react-native';
import { ru } from '@/i18n';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { brand } from '@/ui/theme/tokens';
import type { KnownRentView } from '../rent-tab-view';
import { UnitsList } from '../units-list';

/** A card for each rent beside the main one: another bike, or a battery on its own. */
export function OtherRents({ tab }: { tab: KnownRentView }) {
  // The fragment leaves the space between cards to the parent. A battery rent marks a missing line
  // with an empty string, a parallel rent marks a missing term with null, so the two checks
  // differ.
  return (
    <>
      {tab.batteryRents.map(({ key, title, line }) => (
        <Card key={key} style={styles.card}>
          <AppText variant="eyebrow">{ru.buyout226.batteryRentEyebrow}</AppText>
          <AppText variant="cardTitle">{title}</AppText>
          {line !== '' && <AppText variant="hint">{line}</AppText>}
        </Card>
      ))}
      {tab.parallelRents.map((rent) => (
        <Card key={rent.key} style={styles.card}>
          <AppText variant="eyebrow">{ru.batch227.parallelEyebrow}</AppText>
          {rent.term !== null && (
            <AppText variant="cardTitle" color={rent.overdue ? brand.overdue : undefined}>
              {rent.term}
            </AppText>
          )}
          <UnitsList plates={rent.plates} totals={rent} style={styles.units} />
        </Card>
      ))}
    </>
  );
}

const styles = StyleSheet.create({ card: { gap: 6 }, units: { marginTop: 6 } });
