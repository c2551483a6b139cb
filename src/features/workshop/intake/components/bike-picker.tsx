/*
 * Searches the units by a typed query, keeps the bikes, and turns the tapped one into an intake
 * suggestion for the parent. Typing changes the query, which is also the key of the load, and the
 * loaded rows fill a scroll box of limited height. A tap starts a second request, and its answer
 * reaches the parent only while the picker is still mounted.
 */
import type { IntakeSuggestion } from '@tavo/contract/schemas/intake';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useAction } from '@/core/use-action';
import { useLoad } from '@/core/use-load';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { SearchField } from '@/ui/controls/search-field';
import { PanelPick } from '@/ui/controls/selection';
import { AppText } from '@/ui/display/text';
import { ListStatus } from '@/ui/screens/list-status';
import { toastFailure } from '@/ui/sheets/toast-failure';
import { fetchIntakeSuggestion } from '../../floor/floor-calls';
import { fetchUnits } from '../../units/units-calls';
import { intakeBikes } from '../intake-views';

interface BikePickerProps {
  onPick: (suggestion: IntakeSuggestion) => void;
  onCancel: () => void;
}

/**
 * With these numbers the box is at most 5 × (44 + 6) − 6 = 244 high: the last row has no gap below
 * it. The row height is only assumed here and not passed to the rows, so it has to follow the real
 * height of a pick.
 */
const BOX = { rows: 5, rowHeight: 44, gap: 6 };
const texts = ru.staffBatchWorkshop;

export function BikePicker({ onPick, onCancel }: BikePickerProps) {
  const [query, setQuery] = useState('');
  const search = useLoad(async () => intakeBikes((await fetchUnits(query)).items), query);
  // Holds the id of the bike being fetched, because the id is given to the action as its name. The
  // row with that id is drawn as selected.
  const { running: loadingId, run, isMounted } = useAction();
  const bikes = search.data ?? [];

  async function pick(id: string) {
    // The user may cancel while the request runs, and a picker that is gone should not raise a
    // toast.
    const onFailure = (error: unknown) => isMounted() && toastFailure(error);
    const suggestion = await run(() => fetchIntakeSuggestion(id), { name: id, onFailure });
    // A missing suggestion leaves the list open for another tap. The mounted check keeps a late
    // answer from opening a form after a cancel.
    if (suggestion && isMounted()) onPick(suggestion);
  }

  return (
    <View style={styles.picker}>
      <View>
        <AppText variant="hint">{texts.intakeHint}</AppText>
        <SearchField placeholder={texts.intakeSearch} onQuery={setQuery} />
      </View>
      <ListStatus load={search} rows={bikes} emptyText={texts.intakeNoBikes} />
      {loadingId !== null && <AppText variant="hint">{texts.intakeLoading}</AppText>}
      <ScrollView
        nestedScrollEnabled
        keyboardShouldPersistTaps="handled"
        style={styles.box}
        contentContainerStyle={styles.rows}
      >
        {bikes.map(({ id, title }) => (
          <PanelPick
            key={id}
            label={unitDisplayTitle(title)}
            selected={id === loadingId}
            onPress={() => void pick(id)}
          />
        ))}
      </ScrollView>
      {bikes.length > BOX.rows && (
        <AppText variant="hint">{ru.workshop220.bikesMore(bikes.length - BOX.rows)}</AppText>
      )}
      <TextButton tone="muted" title={texts.intakeCancel} onPress={onCancel} />
    </View>
  );
}

const styles = StyleSheet.create({
  picker: { gap: 8 },
  box: { flexGrow: 0, maxHeight: BOX.rows * (BOX.rowHeight + BOX.gap) - BOX.gap },
  rows: { gap: BOX.gap },
});
