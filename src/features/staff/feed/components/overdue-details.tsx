/*
 * Loads and lists what is overdue for one kind. ListStatus stands for the state of the load and
 * for an empty list, and each item becomes a box with a name, a bike, a due day and the days
 * overdue. For maintenance a count for today and a heading come before the list.
 */
import type { StaffOverdueKind, StaffOverdueList } from '@tavo/contract/schemas/staff-feed';
import { plural } from '@tavo/domain/calendar';
import { nskDayText } from '@tavo/domain/park-time';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { StyleSheet, View } from 'react-native';
import { useLoadOf } from '@/core/use-load';
import { ru } from '@/i18n';
import { SectionLabel } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { ListStatus } from '@/ui/screens/list-status';
import { useTheme } from '@/ui/theme/theme';
import { EntryBox } from '../../panel/entry-box';
import { fetchStaffOverdue } from '../feed-calls';

const texts = ru.staffOverdue;

export function StaffOverdueDetails({ kind }: { kind: StaffOverdueKind }) {
  const load = useLoadOf(kind, () => fetchStaffOverdue(kind));
  // Undefined or null until the load succeeds, so the hint, the headings and the items each check
  // it for themselves.
  const { data } = load;
  return (
    <View style={styles.list}>
      {data && <AppText variant="hint">{texts.current}</AppText>}
      {data && kind === 'maintenance' && (
        <>
          {data.todayCount !== undefined && <AppText>{texts.today(data.todayCount)}</AppText>}
          <SectionLabel style={styles.heading}>{texts.late}</SectionLabel>
        </>
      )}
      <ListStatus load={load} rows={data?.items} emptyText={texts.empty[kind]} />
      {data?.items.map((item) => (
        <Overdue key={item.id} kind={kind} item={item} />
      ))}
    </View>
  );
}

interface OverdueProps {
  kind: StaffOverdueKind;
  /**
   * Taken from the list's own type, so the item follows the contract without a second declaration.
   */
  item: StaffOverdueList['items'][number];
}

function Overdue({ kind, item: { name, bikeTitle, dueAt, overdueDays } }: OverdueProps) {
  const { danger } = useTheme();
  // A null title gets a text of its own, so the first line of the box is there for each item.
  const bike = bikeTitle === null ? texts.unknownBike : unitDisplayTitle(bikeTitle);
  // A missing number of days counts as 0, and 0 draws no red line: 3 gives a line, while null and
  // 0 give none.
  const days = overdueDays ?? 0;
  return (
    <EntryBox
      title={name ?? texts.unknownName}
      lines={dueAt === null ? [bike] : [bike, texts.due[kind](nskDayText(dueAt))]}
    >
      {days > 0 && (
        <AppText variant="hint" color={danger}>
          {texts.days(days, plural(days, ...texts.dayWords))}
        </AppText>
      )}
    </EntryBox>
  );
}

const styles = StyleSheet.create({ list: { gap: 8 }, heading: { marginTop: 8, marginBottom: 0 } });
