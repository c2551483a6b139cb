/*
 * Loads the workshop's reminders, turns them into text lines and shows them in one alert card. The
 * outer component owns the load and hands ready lines to the inner one, which draws nothing when
 * there are none. A line tied to a unit becomes a button that opens that unit's notes, and a line
 * without a unit is plain text.
 */
import { StyleSheet } from 'react-native';
import { useLiveTick } from '@/core/live/ticks';
import { useLoad } from '@/core/use-load';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { SteadyRows } from '@/ui/screens/steady-rows';
import { useTheme } from '@/ui/theme/theme';
import { useAlertBorder } from '../../floor/alert-border';
import { fetchWorkshopReminders } from '../../floor/floor-calls';
import { openUnitNotes } from '../../notes/open-unit-notes';
import { type ReminderLine, reminderLines } from '../workshop-views';

/** Says nothing of its own failures: the blocks below it do. */
export function RemindersBanner() {
  const tick = useLiveTick('workshop.reminder', 'fine.updated', 'workshop.updated');
  // No data yet counts as no reminders, so the banner stays absent instead of showing a loading
  // state.
  const reminders = useLoad(fetchWorkshopReminders, tick).data ?? [];
  return (
    <SteadyRows>
      <Reminders key="reminders" lines={reminderLines(reminders)} />
    </SteadyRows>
  );
}

function Reminders({ lines }: { lines: readonly ReminderLine[] }) {
  const { danger } = useTheme();
  const border = useAlertBorder(true);
  // The hooks above have to run before this return: leaving earlier on an empty list would change
  // the hook order once lines arrive.
  if (lines.length === 0) return null;
  return (
    <Card style={[styles.banner, border]}>
      <AppText variant="cardTitle" color={danger}>
        {ru.staffBatchWorkshop.remindersTitle}
      </AppText>
      {lines.map(({ key, text, unitId }) =>
        unitId === null ? (
          <AppText key={key}>{text}</AppText>
        ) : (
          <TextButton key={key} inline title={text} onPress={() => openUnitNotes(unitId, '')} />
        ),
      )}
    </Card>
  );
}

const styles = StyleSheet.create({ banner: { marginTop: 14, gap: 8 } });
