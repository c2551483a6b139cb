import { Pressable, StyleSheet, View } from 'react-native';
import { useCan } from '@/features/staff/panel/panel';
import { PhoneButton } from '@/features/staff/panel/phone-button';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { openScreen } from '@/ui/navigation/open-screen';
import { useTheme } from '@/ui/theme/theme';
import { useAlertBorder } from '../../floor/alert-border';
import { checklistTitle, type MaintenanceRow } from '../maintenance-views';

function openChecklist(row: MaintenanceRow) {
  const { riderId, unitId } = row;
  const params = { riderId, title: checklistTitle(row), ...(unitId !== null && { unitId }) };
  openScreen({ pathname: '/staff-maintenance/[riderId]', params });
}

export function DueCard({ row, canMark }: { row: MaintenanceRow; canMark: boolean }) {
  const { danger, text } = useTheme();
  const { title, phone, bikeLine, whenText, overdue, note } = row;
  const border = useAlertBorder(overdue);
  return (
    <View role="group" aria-label={title}>
      <Card style={[styles.card, border]}>
        <RiderName row={row} />
        {phone !== null && <PhoneButton phone={phone} />}
        <AppText variant="hint">{bikeLine}</AppText>
        <AppText variant="hint" color={overdue ? danger : undefined}>
          {whenText}
        </AppText>
        {canMark && (
          <PrimaryButton
            title={ru.staffBatchMaintenance.done}
            onPress={() => openChecklist(row)}
            style={styles.below}
          />
        )}
        {note !== null && (
          <AppText variant="hint" color={text} style={styles.below}>
            {ru.maintenance220.noteShown(note)}
          </AppText>
        )}
      </Card>
    </View>
  );
}

/** Leads to as much of the client's card as the viewer may see. */
function RiderName({ row: { title, riderId } }: { row: MaintenanceRow }) {
  const { accentInk } = useTheme();
  const [seesAll, seesBasics] = [useCan('viewRiders'), useCan('viewRiderBasic')];
  if (!seesAll && !seesBasics) return <AppText variant="cardTitle">{title}</AppText>;
  const pathname = seesAll ? '/staff-client/[id]' : '/staff-rider/[id]';
  return (
    <Pressable
      role="link"
      aria-label={ru.maintenance220.openCard(title)}
      onPress={() => openScreen({ pathname, params: { id: riderId } })}
    >
      <AppText variant="cardTitle" color={accentInk}>
        {title}
      </AppText>
    </Pressable>
  );
}

const styles = StyleSheet.create({ card: { gap: 2 }, below: { marginTop: 10 } });
