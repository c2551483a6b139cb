/*
 * Draws one group of the price form: its title, a switch that shows or hides the line if it has
 * one, and its price fields two to a row. All state lives in the price editor; the fields get
 * their text and marks from it and report typing back by price key. After a save with bad prices
 * the first bad field brings itself into view.
 */
import type { PriceItem } from '@tavo/contract/schemas/finance';
import type { PriceGroup } from '@tavo/domain/price-fields';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { SettingsGroup } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { AppField } from '@/ui/controls/field';
import { Toggle } from '@/ui/controls/selection';
import { AppText } from '@/ui/display/text';
import { KeepInView } from '@/ui/screens/keep-in-view';
import { useTheme } from '@/ui/theme/theme';
import { priceHint, priceProblem } from '../price-views';
import type { PriceEditor } from '../use-price-editor';

export function PriceGroupFields({ group, editor }: { group: PriceGroup; editor: PriceEditor }) {
  // The switch appears only if the loaded list has a line matching the group's `toggleLine`. A
  // group without one, or a list still loading, gives undefined and just the fields are drawn.
  const line = editor.list.data?.lines?.find((known) => known.line === group.toggleLine);
  return (
    <View style={styles.group}>
      <SettingsGroup>{group.title}</SettingsGroup>
      {line && (
        <LineToggle
          title={group.title}
          shown={!line.hidden}
          busy={editor.switchingLine === line.line}
          onChange={(shown) => editor.showLine(line.line, group.title, shown)}
        />
      )}
      <View style={styles.grid}>
        {group.fields.map(({ key, label }) => {
          // The groups are fixed while the items come with the list, so a field whose key has no
          // item is left out.
          const item = editor.items.find((known) => known.key === key);
          return (
            item && (
              <PriceField
                key={key}
                item={item}
                title={group.title}
                label={label}
                text={editor.texts[key] ?? ''}
                isBad={editor.badKeys.includes(key)}
                isFirstBad={editor.badKeys[0] === key}
                onType={editor.type}
              />
            )
          );
        })}
      </View>
    </View>
  );
}

interface LineToggleProps {
  title: string;
  /**
   * The opposite of the stored `hidden`. Switching off gives `onChange(false)`, and the editor
   * turns that back into `hidden` true for the call.
   */
  shown: boolean;
  /**
   * True only while this very line is being switched; the switches of other groups stay usable.
   */
  busy: boolean;
  onChange: (shown: boolean) => void;
}

function LineToggle({ title, shown, busy, onChange }: LineToggleProps) {
  return (
    <View style={styles.line}>
      <View style={styles.lineTexts}>
        <AppText>{ru.u9.lineShow}</AppText>
        <AppText variant="hint">{ru.u9.lineShowHint}</AppText>
      </View>
      <Toggle
        value={shown}
        disabled={busy}
        onChange={onChange}
        accessibilityLabel={`${title}, ${ru.u9.lineShow}`}
      />
    </View>
  );
}

interface PriceFieldProps {
  item: PriceItem;
  title: string;
  label: string;
  text: string;
  isBad: boolean;
  /** Comes into view: the button that found it out stands below all the fields. */
  isFirstBad: boolean;
  /**
   * Takes the key as an argument, so all fields can share one function. A closure made for each
   * field in `PriceGroupFields` would be new on every render, and `memo` would then skip nothing.
   */
  onType: (key: string, text: string) => void;
}

// There are over thirty of them, and a key press changes one.
const PriceField = memo(function PriceField(props: PriceFieldProps) {
  const { item, title, label, text, isBad, isFirstBad, onType } = props;
  const { danger } = useTheme();
  // `isBad` dates from the last save, but the message is worked out from the text as it is now.
  // Once the text reads as a price, the message gives way to the hint, while the coloured border
  // stays until the next save.
  const problem = isBad ? priceProblem(text) : undefined;
  return (
    <View style={styles.cell}>
      <KeepInView message={isFirstBad ? problem : null}>
        <AppField
          label={label}
          accessibilityLabel={`${title}, ${label}`}
          value={text}
          onChangeText={(typed) => onType(item.key, typed)}
          keyboardType="numeric"
          error={problem}
          hint={problem ? undefined : priceHint(item)}
          style={isBad && { borderColor: danger }}
        />
      </KeepInView>
    </View>
  );
});

const styles = StyleSheet.create({
  group: { marginTop: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 10 },
  lineTexts: { flex: 1 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -5 },
  cell: { width: '50%', paddingHorizontal: 5 },
});
