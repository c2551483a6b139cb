/*
 * Lists what stands behind one workshop figure, chosen by `kind` in the route. Today's releases
 * and returns go to TodayList, which has a request for each of the two. The remaining kinds go to
 * UnitList, which loads the workshop's units and filters them on the device. The screen owns the
 * live tick and hands it to whichever list is mounted, and in both a press opens the unit's notes.
 */
import { nskDateTimeText } from '@tavo/domain/park-time';
import { STAFF_TITLE_WORD } from '@tavo/domain/roles';
import { useLocalSearchParams } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useLiveTick } from '@/core/live/ticks';
import { useLoad, useLoadOf } from '@/core/use-load';
import { SettingsHeader } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { ListStatus } from '@/ui/screens/list-status';
import { AppScreen } from '@/ui/screens/screens';
import { SteadyRows } from '@/ui/screens/steady-rows';
import { fetchReleasedToday, fetchReturnedToday, fetchWorkshopUnits } from '../floor/floor-calls';
import { openUnitNotes } from '../notes/open-unit-notes';
import { StageCard, UnitCard } from './components/unit-card';
import {
  isTodayList,
  statListKind,
  statUnitRows,
  type TodayListKind,
  type UnitListKind,
} from './stat-views';

const texts = ru.workshop220;

/**
 * Keeps the request and the wording of a today list together, so that one lookup by kind picks a
 * matching pair. TodayList has no fallback, so each TodayListKind needs an entry here.
 */
const TODAY = {
  releasedToday: { fetch: fetchReleasedToday, line: texts.releasedAt },
  returnedToday: { fetch: fetchReturnedToday, line: texts.returnedAt },
};

/** The list behind one of the workshop's figures. */
export function StaffWorkshopListScreen() {
  // A missing or unknown value becomes 'inWorkshop', so the title lookup and the choice of list
  // work on a known kind: 'openNotes' stays as it is, 'abc' turns into 'inWorkshop'.
  const kind = statListKind(useLocalSearchParams().kind);
  const tick = useLiveTick('workshop.updated');
  return (
    <AppScreen header={<SettingsHeader title={texts.listTitle[kind]} />}>
      <View style={styles.list}>
        {isTodayList(kind) ? (
          <TodayList kind={kind} tick={tick} />
        ) : (
          <UnitList kind={kind} tick={tick} />
        )}
      </View>
    </AppScreen>
  );
}

function UnitList({ kind, tick }: { kind: UnitListKind; tick: number }) {
  const units = useLoad(fetchWorkshopUnits, tick);
  // The request is the same for each of these kinds; only the filter differs.
  const rows = statUnitRows(units.data ?? [], kind);
  return (
    <>
      <ListStatus load={units} rows={rows} emptyText={texts.listEmpty} />
      <SteadyRows>
        {rows.map((row) => (
          <StageCard key={row.unitId} row={row} />
        ))}
      </SteadyRows>
    </>
  );
}

/**
 * A row's key joins the unit's id and the time, so a unit that comes up twice at different times
 * still gets two distinct keys. These cards pass no badge and so have no alert border.
 */
function TodayList({ kind, tick }: { kind: TodayListKind; tick: number }) {
  const { fetch, line } = TODAY[kind];
  // The kind is the key of the load, because this component can stay mounted while the kind
  // changes from 'releasedToday' to 'returnedToday', and the entries then come from another
  // request.
  const entries = useLoadOf(kind, fetch, tick);
  return (
    <>
      <ListStatus load={entries} rows={entries.data} emptyText={texts.listEmpty} />
      <SteadyRows>
        {entries.data?.map(({ unitId, title, at, byTitle }) => (
          <UnitCard
            key={`${unitId} ${at}`}
            title={title}
            lines={[line(nskDateTimeText(at), STAFF_TITLE_WORD[byTitle])]}
            onPress={() => openUnitNotes(unitId, title)}
          />
        ))}
      </SteadyRows>
    </>
  );
}

const styles = StyleSheet.create({ list: { marginTop: 16 } });
