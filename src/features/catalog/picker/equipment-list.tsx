/*
 * Lists equipment as bulleted rows in a titled panel, and shows nothing, not even the title, for
 * an empty list. The text of a row is also its key, so the texts of one list have to differ.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ru } from '@/i18n';
import { Inset } from '@/ui/display/cards';
import { SectionLabel } from '@/ui/display/labels';
import { themedStyles } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';

export const EquipmentList = memo(function EquipmentList({ items }: { items: readonly string[] }) {
  const styles = useStyles();
  // Stands after the hook, which has to run on each render, with items or without.
  if (items.length === 0) return null;
  return (
    <View>
      <SectionLabel>{ru.bikeEquipment.title}</SectionLabel>
      <Inset style={styles.panel}>
        {items.map((item) => (
          <Item key={item} text={item} />
        ))}
      </Inset>
    </View>
  );
});

/** The bikes share much of their equipment: those rows stay as they are from one to the next. */
const Item = memo(function Item({ text }: { text: string }) {
  const styles = useStyles();
  // The row is read out as one element by its text, without the bullet.
  return (
    <View accessible accessibilityLabel={text} style={styles.row}>
      <Text style={styles.bullet}>•</Text>
      <Text style={styles.text}>{text}</Text>
    </View>
  );
});

/**
 * Bullet and text share font size and line height, so the bullet stays level with the first line
 * when a long text wraps.
 */
const useStyles = themedStyles((palette) => {
  const text = { ...fonts.regular, fontSize: 14.5, lineHeight: 20 };
  return StyleSheet.create({
    panel: { paddingHorizontal: 16, paddingVertical: 12, gap: 6 },
    row: { flexDirection: 'row', gap: 10 },
    bullet: { ...text, color: palette.accentInk },
    text: { ...text, flex: 1, color: palette.text },
  });
});
