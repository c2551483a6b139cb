/*
 * Lists what the calendar's colours and marks mean, drawing each swatch with the same `MarkedBox`
 * and `Dot` as a day cell.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/display/text';
import { useTheme } from '@/ui/theme/theme';
import { buyoutLegendSwatches, legendSwatches } from '../calendar-looks';
import type { RentModel } from '../rent-model';
import { Dot, MarkedBox } from './day-marks';

export function CalendarLegend({ model: { weekly, state } }: { model: RentModel }) {
  const { textMuted } = useTheme();
  // The choice must follow the one in `calendarMonth`: a contract there switches the days to the
  // buyout rules, so it needs the buyout legend. A weekly rent without a contract keeps the plain
  // legend with its own wording for the end.
  const swatches = weekly?.contract
    ? buyoutLegendSwatches()
    : legendSwatches({ withOverdue: state.status === 'overdue', weekly: weekly !== null });
  return (
    <View style={styles.legend}>
      {swatches.map((swatch) => (
        <View key={swatch.key} style={styles.entry}>
          <MarkedBox marks={swatch} style={styles.swatch}>
            <Dot marks={swatch} size={8} />
          </MarkedBox>
          <AppText variant="hint" color={textMuted} style={styles.label}>
            {swatch.label}
          </AppText>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  legend: { gap: 6, marginTop: 16 },
  entry: { flexDirection: 'row', gap: 10 },
  swatch: { width: 16, height: 16, marginTop: 2, borderRadius: 5 },
  label: { flex: 1 },
});
