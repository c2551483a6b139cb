/*
 * Lets staff search for app clients and build up the list of riders that a broadcast goes to. The
 * typed text settles, is trimmed and becomes the key of a load, whose rows are shown as pickable
 * names. The chosen riders belong to the parent: each press hands a new array to onChange, and the
 * list below the results is drawn from what comes back.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { messageFor } from '@/core/messages';
import { useLoadOf } from '@/core/use-load';
import { useSettled } from '@/core/use-settled';
import { searchAppClients } from '@/features/staff/clients/clients-calls';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { PickRow } from '@/ui/controls/pick-row';
import { PanelPick } from '@/ui/controls/selection';
import { ErrorLine } from '@/ui/display/error-line';
import { AppText } from '@/ui/display/text';
import { useLastShown } from '@/ui/sheets/use-last-shown';
import { type ChosenRider, withRider } from '../broadcast-form';

/**
 * A request waits until typing has paused for this long, rather than going out on each letter.
 */
const SEARCH_DELAY_MS = 350;
/**
 * Counted after trimming, so one letter with a space doesn't start a search.
 */
const QUERY_MIN = 2;
const RESULTS_MAX = 12;

const texts = ru.broadcasts220;

/**
 * A query that is too short gives an empty list without a request. Rows past the twelfth are
 * dropped, and a client without a name is labelled by phone, or by the fallback text if that is
 * missing too.
 */
async function search(query: string): Promise<ChosenRider[]> {
  const rows = query.length < QUERY_MIN ? [] : await searchAppClients(query);
  return rows
    .slice(0, RESULTS_MAX)
    .map(({ riderId, name, phone }) => ({ id: riderId, name: name ?? phone ?? ru.staff.noName }));
}

interface RidersPickerProps {
  riders: readonly ChosenRider[];
  onChange: (riders: ChosenRider[]) => void;
}

/**
 * Results and chosen riders are different objects even for the same person, so a result is marked
 * as selected by id. The remove button compares by reference instead, which works because its
 * rider comes from the very array that is filtered.
 */
export function RidersPicker({ riders, onChange }: RidersPickerProps) {
  const [typed, setTyped] = useState('');
  // Trimmed after settling, so a space added at the end leaves the key as it was and causes no new
  // load.
  const query = useSettled(typed, SEARCH_DELAY_MS).trim();
  const { status, data, error } = useLoadOf(query, () => search(query));
  // Those of the query before stay while a search runs.
  const found = useLastShown(data) ?? [];
  // Looks at data and not at found, which may still hold the rows of an earlier query. The length
  // check keeps the empty answer to a short query from reading as "nobody found".
  const foundNobody = query.length >= QUERY_MIN && data?.length === 0;

  return (
    <View style={styles.picker}>
      <AppField
        value={typed}
        onChangeText={setTyped}
        placeholder={texts.ridersSearch}
        accessibilityLabel={texts.ridersSearch}
        maxLength={60}
        autoCorrect={false}
      />
      {status === 'error' && <ErrorLine text={messageFor(error)} />}
      {foundNobody && <AppText variant="hint">{texts.ridersNone}</AppText>}
      {found.length > 0 && (
        <PickRow>
          {found.map((rider) => (
            <PanelPick
              key={rider.id}
              label={rider.name}
              selected={riders.some(({ id }) => id === rider.id)}
              onPress={() => onChange(withRider(riders, rider))}
              style={styles.result}
            />
          ))}
        </PickRow>
      )}
      {riders.length > 0 && (
        <View>
          <AppText variant="hint">{texts.ridersChosen(riders.length)}</AppText>
          {riders.map((rider) => (
            <View key={rider.id} style={styles.chosen}>
              <AppText style={styles.name}>{rider.name}</AppText>
              <TextButton
                small
                tone="muted"
                title={texts.remove}
                onPress={() => onChange(riders.filter((other) => other !== rider))}
              />
            </View>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  picker: { gap: 10 },
  result: { maxWidth: '100%' },
  chosen: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 4 },
  name: { flex: 1 },
});
