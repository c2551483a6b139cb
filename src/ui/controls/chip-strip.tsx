import { ScrollView, StyleSheet } from 'react-native';

import { PanelPick } from './selection';

interface ChipStripProps<Option> {
  options: readonly Option[];
  isChosen: (option: Option) => boolean;
  onChoose: (option: Option) => void;
}

/** One line of choices that scrolls sideways, up to the screen's edges. */
export function ChipStrip<Option extends { label: string }>({
  options,
  isChosen,
  onChoose,
}: ChipStripProps<Option>) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.strip}
      contentContainerStyle={styles.chips}
    >
      {options.map((option) => (
        <PanelPick
          key={option.label}
          label={option.label}
          selected={isChosen(option)}
          onPress={() => onChoose(option)}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, marginHorizontal: -16 },
  chips: { gap: 8, paddingHorizontal: 16 },
});
