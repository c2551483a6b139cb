/*
 * Shows the fleet's units with their count lines, a search, a filter by kind and a sheet for the
 * picked unit. The search text goes into the request, while the kind is filtered from the units
 * already loaded. The matches are then shown in portions, and a change made in the sheet reloads
 * the list.
 */
import type { UnitItem } from '@tavo/contract/schemas/staff-metrics';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SCREEN_EVENTS } from '@/core/live/events';
import { useLiveTick } from '@/core/live/ticks';
import { useLoad } from '@/core/use-load';
import { ru } from '@/i18n';
import { GhostButton } from '@/ui/controls/buttons';
import { SearchField } from '@/ui/controls/search-field';
import { Segmented } from '@/ui/controls/segmented';
import { AppText } from '@/ui/display/text';
import { ListStatus } from '@/ui/screens/list-status';
import { useProgressive } from '@/ui/screens/progressive';
import { SteadyRows } from '@/ui/screens/steady-rows';
import { fleetFormulaLines, pickUnit, unitRepairBadge } from '../fleet-views';
import { UNIT_FILTERS, type UnitFilter, unitMeta } from '../unit-meta';
import { fetchUnits } from '../units-calls';
import { UnitCard } from './unit-card';
import { UnitSheet } from './unit-sheet';

export function FleetList() {
  const [query, setQuery] = useState('');
  const [filter, setFilter] = useState<UnitFilter>('bike');
  // A copy from the moment of the press. The sheet prefers the unit with the same id in the
  // current list, and falls back to this copy when a new search no longer holds it.
  const [picked, setPicked] = useState<UnitItem | null>(null);
  const tick = useLiveTick(...SCREEN_EVENTS.fleet);
  // The answer keeps the query it was made for, so the rows below are keyed by the search they
  // belong to and not by one still loading. A live tick or a new query changes the key and loads
  // again.
  const list = useLoad(async () => ({ ...(await fetchUnits(query)), query }), `${tick} ${query}`);

  const units = list.data?.items ?? [];
  const matching = units.filter(({ kind }) => filter === 'all' || kind === filter);
  // The key joins kind and search, so a change of either counts as a new list for the portions.
  const { visible, rest, more } = useProgressive(matching, `${filter} ${query}`);

  return (
    <>
      <View style={styles.formulas}>
        {fleetFormulaLines(list.data?.counts).map((line) => (
          <AppText key={line} variant="hint">
            {line}
          </AppText>
        ))}
      </View>
      <SearchField placeholder={ru.staffMore.workshopSearch} onQuery={setQuery} />
      <Segmented options={UNIT_FILTERS} value={filter} onChange={setFilter} style={styles.filter} />
      <ListStatus load={list} rows={matching} emptyText={ru.staffMore.workshopEmpty} />
      <SteadyRows filter={`${filter} ${list.data?.query}`}>
        {visible.map((unit) => (
          <UnitRow key={unit.id} unit={unit} onPick={setPicked} />
        ))}
      </SteadyRows>
      {rest > 0 && <GhostButton title={ru.lists220.more(rest)} onPress={more} />}
      <UnitSheet
        unit={picked && (pickUnit(units, picked.id) ?? picked)}
        onClose={() => setPicked(null)}
        onChanged={list.reload}
      />
    </>
  );
}

interface UnitRowProps {
  unit: UnitItem;
  onPick: (unit: UnitItem) => void;
}

/**
 * memo skips a row while its unit and onPick stay the same objects. The list passes the state
 * setter itself, whose identity is stable; an inline function there would redraw all rows each
 * time.
 */
const UnitRow = memo(function UnitRow({ unit, onPick }: UnitRowProps) {
  const title = unitDisplayTitle(unit.title);
  return (
    <UnitCard
      title={title}
      accessibilityLabel={title}
      badge={unitRepairBadge(unit)}
      tone="gold"
      lines={[unitMeta(unit)]}
      onPress={() => onPick(unit)}
    />
  );
});

const styles = StyleSheet.create({
  formulas: { marginTop: 22, gap: 4 },
  filter: { marginTop: 10, marginBottom: 14 },
});
