/*
 * Shows staff the rents that a client still has out. `ActiveRents` derives the rows anew on each
 * render from the rents and the current time, and `ActiveRent` draws one row. The rows already
 * hold finished texts, so the components just decide which parts to draw.
 */
import type { MirrorRent } from '@tavo/contract/schemas/staff';
import { MINUTE_MS } from '@tavo/domain/park-time';
import { StyleSheet, View } from 'react-native';
import { useNow } from '@/core/use-now';
import { ru } from '@/i18n';
import { Inset } from '@/ui/display/cards';
import { SectionLabel, StatusBadge } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { useTheme } from '@/ui/theme/theme';
import { type ActiveRentRow, activeRents } from './active-rent-rows';
import { UnitsList } from './units-list';

/** For the staff: what a client has out right now. */
export function ActiveRents({ rents }: { rents: readonly MirrorRent[] }) {
  // The time is an input of the rows, so a rent can become overdue on screen without new data from
  // the server.
  const rows = activeRents(rents, useNow(MINUTE_MS));
  return (
    <View style={[styles.section, { borderTopColor: useTheme().border }]}>
      <SectionLabel style={styles.label}>{ru.rents221.title}</SectionLabel>
      {rows.length === 0 && <AppText variant="hint">{ru.rents221.empty}</AppText>}
      {rows.map((row) => (
        <ActiveRent key={row.key} row={row} />
      ))}
    </View>
  );
}

/**
 * A null `what` means that the units list below names the items. The head is left out when there
 * is no overdue badge either, because an empty view would still take up a gap of the inset.
 */
function ActiveRent({ row }: { row: ActiveRentRow }) {
  return (
    <Inset style={styles.rent}>
      {(row.what !== null || row.overdue) && (
        <View style={styles.head}>
          {row.what !== null && <AppText style={styles.what}>{row.what}</AppText>}
          {row.overdue && <StatusBadge tone="danger">{ru.rents221.overdue}</StatusBadge>}
        </View>
      )}
      {row.period !== null && <AppText variant="hint">{row.period}</AppText>}
      {row.paid !== null && <AppText variant="hint">{row.paid}</AppText>}
      <UnitsList plates={row.units} totals={row.totals} style={styles.units} />
    </Inset>
  );
}

/**
 * `what` takes the free width of the head, which keeps a long title beside the badge.
 */
const styles = StyleSheet.create({
  section: { gap: 8, marginTop: 16, paddingTop: 14, borderTopWidth: StyleSheet.hairlineWidth },
  label: { marginTop: 0, marginBottom: 0, marginLeft: 0 },
  rent: { gap: 4, padding: 14 },
  head: { flexDirection: 'row', gap: 10 },
  what: { flex: 1 },
  units: { marginTop: 4 },
});
