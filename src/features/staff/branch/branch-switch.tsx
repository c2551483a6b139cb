/*
 * Shows the branch in force as a pressable row and opens a sheet to choose another. The list and
 * the saved id come from the shared branch store; only the sheet's open state is local. A pick
 * goes to the store, whose change then redraws the row.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SCREEN_EVENTS } from '@/core/live/events';
import { useLiveTick } from '@/core/live/ticks';
import { ru } from '@/i18n';
import { SheetButton } from '@/ui/controls/buttons';
import { PanelPick } from '@/ui/controls/selection';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { AppSheet } from '@/ui/sheets/sheet';
import { fonts, radii } from '@/ui/theme/tokens';
import { currentPointId, isEmptyPoint, shortPointTitle, showBranchSwitch } from './branch-points';
import { branches, useBranchStore } from './branches';

const texts = ru.branch226;

export function BranchSwitch() {
  const { list, saved } = useBranchStore((state) => state);
  const [isOpen, setOpen] = useState(false);
  const tick = useLiveTick(...SCREEN_EVENTS.crm);
  // Loads on mount and again whenever the tick of CRM events changes. The void keeps the promise
  // from being returned to React, which would take it for a cleanup function.
  useEffect(() => void branches.loadBranches(), [tick]);
  // With one branch or none there is nothing to choose. The return has to stay below the hooks,
  // which must run in the same order on each render.
  if (list === null || !showBranchSwitch(list)) return null;

  // Stays undefined if the default id isn't among the items; the title is then blank and the hint
  // about an empty branch is left out.
  const current = list.items.find(({ id }) => id === currentPointId(list, saved));
  const title = shortPointTitle(current?.title ?? '');
  const close = () => setOpen(false);

  // Closes the sheet even when the store ignores the id.
  function pick(id: string) {
    branches.selectBranch(id);
    close();
  }

  return (
    <View style={styles.stack}>
      <Card
        accessibilityLabel={texts.rowA11y(title)}
        onPress={() => setOpen(true)}
        style={styles.row}
      >
        <AppText numberOfLines={1} style={styles.title}>
          {title}
        </AppText>
        <AppText variant="hint">▾</AppText>
      </Card>
      {isEmptyPoint(current) && <AppText variant="hint">{texts.empty}</AppText>}
      <AppSheet
        visible={isOpen}
        onClose={close}
        title={texts.sheetTitle}
        scroll
        footer={<SheetButton title={ru.common.close} onPress={close} />}
      >
        <View style={styles.points}>
          <AppText variant="hint">{texts.sheetHint}</AppText>
          {list.items.map((point) => (
            <View key={point.id} style={styles.stack}>
              <PanelPick
                label={shortPointTitle(point.title)}
                selected={point === current}
                onPress={() => pick(point.id)}
              />
              <AppText variant="hint">
                {isEmptyPoint(point) ? texts.countsEmpty : texts.counts(point.units, point.rents)}
              </AppText>
            </View>
          ))}
        </View>
      </AppSheet>
    </View>
  );
}

const styles = StyleSheet.create({
  stack: { gap: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 14, borderRadius: radii.l },
  title: { ...fonts.semibold, flex: 1 },
  points: { gap: 14 },
});
