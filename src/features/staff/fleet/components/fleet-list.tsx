/*
 * Renders a loaded fleet for the chosen view: the battery view is a flat list of batteries, the
 * other views list bikes under model headings. Filtering, grouping, sorting and wording come from
 * fleet-views, and the components here lay out the results. Both branches end in the same Row, fed
 * with FleetSheetRow objects.
 */
import type { FleetBike, FleetResponse } from '@tavo/contract/schemas/staff-metrics';
import { fmtDayMonthTime } from '@tavo/domain/calendar';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { Inset } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { useTheme } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import {
  batteryRows,
  bikeRow,
  filterFleet,
  fleetGroups,
  type FleetSheetRow,
  type FleetView,
  fleetWorkshopLine,
} from '../fleet-views';

const texts = ru.staff;

/**
 * Null `bikes` means there is no data, unlike an empty array, and it hides the batteries as well.
 * The time line depends on `at` alone, so it can stand beside the no-data hint.
 */
export function FleetList({ fleet, view }: { fleet: FleetResponse; view: FleetView }) {
  const { bikes, at } = fleet;
  return (
    <>
      {bikes === null && <AppText variant="hint">{texts.fleetNoData}</AppText>}
      {at !== null && (
        <AppText variant="hint">{texts.fleetAt(fmtDayMonthTime(new Date(at)))}</AppText>
      )}
      {bikes !== null &&
        (view === 'battery' ? (
          <Batteries rows={batteryRows(fleet)} />
        ) : (
          <Bikes bikes={bikes} view={view} />
        ))}
    </>
  );
}

function Batteries({ rows }: { rows: FleetSheetRow[] }) {
  if (rows.length === 0) return <AppText variant="hint">{texts.fleetEmpty.battery}</AppText>;
  return rows.map((row) => <Row key={row.id} {...row} />);
}

function Bikes({ bikes, view }: { bikes: FleetBike[]; view: FleetView }) {
  const { accentInk } = useTheme();
  // Filtering comes before grouping, so the counts in the group titles are those of the view and
  // not of the whole fleet.
  const groups = fleetGroups(filterFleet(bikes, view));
  if (groups.length === 0) return <AppText variant="hint">{texts.fleetEmpty[view]}</AppText>;

  // Takes the unfiltered bikes, since fleetWorkshopLine picks out those in repair itself. It can
  // still be null here, when a bike in repair has no stage.
  const workshopLine = view === 'repair' ? fleetWorkshopLine(bikes) : null;
  // The group titles appear twice: first together in the box as a summary by model, then each as
  // the heading over its own bikes.
  return (
    <>
      {workshopLine !== null && <AppText>{workshopLine}</AppText>}
      <Inset style={styles.box}>
        <AppText variant="hint">{ru.fleet221.byModel}</AppText>
        {groups.map(({ key, title }) => (
          <AppText key={key}>{title}</AppText>
        ))}
      </Inset>
      {groups.map((group) => (
        <Fragment key={group.key}>
          <AppText color={accentInk} style={styles.group}>
            {group.title}
          </AppText>
          {group.bikes.map((bike) => (
            <Row key={bike.id} {...bikeRow(bike)} />
          ))}
        </Fragment>
      ))}
    </>
  );
}

/**
 * An empty `meta` draws no second line, so a row without facts is just its title.
 */
function Row({ title, overdue, meta }: FleetSheetRow) {
  const { danger } = useTheme();
  return (
    <View role="article">
      <View style={styles.head}>
        <AppText style={styles.title}>{title}</AppText>
        {overdue && (
          <AppText variant="hint" color={danger}>
            {texts.chipOverdue}
          </AppText>
        )}
      </View>
      {meta !== '' && <AppText variant="hint">{meta}</AppText>}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: 2, padding: 14 },
  group: { ...fonts.semibold, marginTop: 8 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
  title: { ...fonts.semibold, flexShrink: 1 },
});
