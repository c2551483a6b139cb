/*
 * Puts the form for a new broadcast above the list of recent ones, which chips filter by state.
 * The chosen state is the key of the load, so picking another chip fetches another list. The form
 * and the rows get the same reload, and through it a send or a cancel shows up in the list.
 */
import type { BroadcastState } from '@tavo/contract/schemas/broadcasts';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLiveTick } from '@/core/live/ticks';
import { useLoadOf } from '@/core/use-load';
import { closeSettings, SettingsHeader } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { SheetButton } from '@/ui/controls/buttons';
import { ChipStrip } from '@/ui/controls/chip-strip';
import { AppText } from '@/ui/display/text';
import { ListStatus } from '@/ui/screens/list-status';
import { AppScreen } from '@/ui/screens/screens';
import { SteadyRows } from '@/ui/screens/steady-rows';
import { BROADCAST_FILTERS } from './broadcast-options';
import { fetchBroadcasts } from './broadcasts-calls';
import { BroadcastRow } from './components/broadcast-row';
import { NewBroadcast } from './components/new-broadcast';

const texts = ru.staffSettings2;

export function StaffBroadcastsScreen() {
  // Null stands for no particular state and is passed to the fetch as it is.
  const [state, setState] = useState<BroadcastState | null>(null);
  // The live tick is the third input next to the key and the loader, so the list follows
  // broadcast.sent events as well as the chips and the reloads.
  const list = useLoadOf(state, () => fetchBroadcasts(state), useLiveTick('broadcast.sent'));
  // Undefined until there is data, hence the optional map below; ListStatus gets the same value to
  // tell that apart from an empty list.
  const items = list.data?.items;

  return (
    <AppScreen header={<SettingsHeader title={texts.broadcastTitle} />}>
      <NewBroadcast onChanged={list.reload} />
      <View style={styles.recent}>
        <AppText variant="cardTitle">{texts.recent}</AppText>
        <ChipStrip
          options={BROADCAST_FILTERS}
          isChosen={(filter) => filter.state === state}
          onChoose={(filter) => setState(filter.state)}
        />
        <ListStatus load={list} rows={items} emptyText={texts.empty} />
        <SteadyRows filter={state ?? ''}>
          {items?.map((item) => (
            <BroadcastRow key={item.id} item={item} onChanged={list.reload} />
          ))}
        </SteadyRows>
      </View>
      <SheetButton title={ru.common.close} onPress={closeSettings} style={styles.close} />
    </AppScreen>
  );
}

const styles = StyleSheet.create({
  recent: { marginTop: 24, gap: 10 },
  close: { marginTop: 22 },
});
