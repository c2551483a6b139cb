/*
 * Shows the parts in stock with a search, a model filter and, for those who may manage them, a
 * button to add one. The live tick is passed to the load, while search and model narrow the loaded
 * items on the device, without a request. A press on a card opens the part's page, and so does
 * adding a part, once its form sheet has gone.
 */
import { memo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLiveTick } from '@/core/live/ticks';
import { useLoad } from '@/core/use-load';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { PickRow } from '@/ui/controls/pick-row';
import { PanelPick } from '@/ui/controls/selection';
import { Card } from '@/ui/display/cards';
import { StatusBadge } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { ListStatus } from '@/ui/screens/list-status';
import { useTheme } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import { openPart } from '../open-part';
import { ALL_MODELS, partModelFilters, type PartRow, partRows } from '../part-views';
import { fetchParts } from '../parts-calls';
import { PartFormSheet } from './part-form-sheet';

const texts = ru.parts224;

export function PartsList() {
  const list = useLoad(fetchParts, useLiveTick('parts.updated'));
  const [search, setSearch] = useState('');
  const [model, setModel] = useState(ALL_MODELS);
  // Empty until the first load, so the code below needs no null checks.
  const items = list.data?.items ?? [];
  const rows = partRows(items, search, model);
  // Built from all the items, not from the found rows, so typing a search doesn't take the model
  // filters away.
  const filters = partModelFilters(items);

  return (
    <>
      {list.data?.canManage && <AddPart onAdded={list.reload} />}
      <AppField
        value={search}
        onChangeText={setSearch}
        placeholder={texts.search}
        accessibilityLabel={texts.search}
        autoCorrect={false}
      />
      <View style={styles.rows}>
        {filters.length > 0 && (
          <PickRow>
            {filters.map(({ key, label }) => (
              <PanelPick
                key={key}
                label={label}
                selected={key === model}
                onPress={() => setModel(key)}
              />
            ))}
          </PickRow>
        )}
        <ListStatus
          load={list}
          rows={rows}
          emptyText={items.length === 0 ? texts.empty : texts.emptyFound}
        />
        {rows.map((row) => (
          <PartCard key={row.id} {...row} />
        ))}
      </View>
    </>
  );
}

/**
 * Saving and opening the new part's page are two steps: done notes the id and closes the sheet,
 * and the page opens from onDismissed.
 */
function AddPart({ onAdded }: { onAdded: () => unknown }) {
  const [isOpen, setIsOpen] = useState(false);
  // A ref, as nothing drawn depends on it.
  const addedId = useRef<string | null>(null);

  function done(partId: string) {
    addedId.current = partId;
    setIsOpen(false);
    onAdded();
  }

  // After a cancel the id is null and nothing opens. Clearing it keeps a later cancel from opening
  // the same part again.
  function openAdded() {
    if (addedId.current !== null) openPart(addedId.current);
    addedId.current = null;
  }

  return (
    <>
      <PrimaryButton title={texts.add} onPress={() => setIsOpen(true)} style={styles.add} />
      <PartFormSheet
        visible={isOpen}
        part={null}
        onClose={() => setIsOpen(false)}
        onDone={done}
        onDismissed={openAdded}
      />
    </>
  );
}

/**
 * The row comes as separate props, so memo compares their values; partRows builds new row objects
 * on each render, which would defeat it.
 */
const PartCard = memo(function PartCard({ id, name, meta, qtyText, low }: PartRow) {
  const { gold } = useTheme();
  return (
    <Card
      onPress={() => openPart(id)}
      accessibilityLabel={`${name}, ${qtyText}`}
      style={[styles.card, low && { borderColor: gold }]}
    >
      <View style={styles.words}>
        <AppText variant="cardTitle">{name}</AppText>
        {meta !== '' && <AppText variant="hint">{meta}</AppText>}
      </View>
      <View style={styles.stock}>
        <AppText color={low ? gold : undefined} style={styles.qty}>
          {qtyText}
        </AppText>
        {low && <StatusBadge tone="gold">{texts.low}</StatusBadge>}
      </View>
    </Card>
  );
});

/**
 * The card has its border in either case, transparent by default, so turning it gold doesn't shift
 * the content.
 */
const styles = StyleSheet.create({
  add: { marginTop: 8 },
  rows: { marginTop: 12, gap: 10 },
  card: { flexDirection: 'row', gap: 12, borderWidth: 1, borderColor: 'transparent' },
  words: { flex: 1, gap: 4 },
  stock: { alignItems: 'flex-end', gap: 6 },
  qty: { ...fonts.semibold, fontVariant: ['tabular-nums'] },
});
