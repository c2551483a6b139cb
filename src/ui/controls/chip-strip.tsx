import { ScrollView, StyleSheet } from 'react-native';

import { PanelPick } from './selection';

interface ChipStripProps<Option> {
  options: readonly Option[];
  isChosen: (option: Option) => boolean;
  onChoose: (option: Option) => void;
  disabled?: boolean;
  /** The screen's margin: the strip runs over it up to the edges. None inside a card. */
  margin?: number;
}

/** One line of choices that scrolls sideways. */
export function ChipStrip<Option extends { label: string }>({
  options,
  isChosen,
  onChoose,
  disabled,
  margin = 16,
}: ChipStripProps<Option>) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={[styles.strip, { marginHorizontal: -margin }]}
      contentContainerStyle={[styles.chips, { paddingHorizontal: margin }]}
    >
      {options.map((option) => (
        <PanelPick
          key={option.label}
          label={option.label}
          selected={isChosen(option)}
          disabled={disabled}
          onPress={() => onChoose(option)}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  chips: { gap: 8 },
});
