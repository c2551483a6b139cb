import { ScrollView, StyleSheet } from 'react-native';

import { PanelPick } from './selection';

interface ChipStripProps<Option> {
  options: readonly Option[];
  isChosen: (option: Option) => boolean;
  onChoose: (option: Option) => void;
}

/** One line of choices that scrolls sideways. */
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

const styles = StyleSheet.create({ chips: { gap: 8 } });
