/*
 * Shows the tips by phone brand, one card each, with an extra line on those that `brandTipsFor`
 * marks as the user's own. Nothing is stored; the maker is asked for on each render.
 */
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { useTheme } from '@/ui/theme/theme';
import { brandTipsFor } from '../help-views';
import { phoneSettings } from '../phone-settings';

export function BrandTips() {
  const { accentInk, textMuted } = useTheme();
  // The brand doubles as the React key, so it has to be unique among the tips.
  return (
    <View style={styles.tips}>
      {brandTipsFor(phoneSettings.phoneMaker()).map(({ brand, text, mine }) => (
        <Card key={brand} style={styles.card}>
          <AppText variant="cardTitle">{brand}</AppText>
          {mine && <AppText color={accentInk}>{ru.push220.brandMine}</AppText>}
          <AppText color={textMuted}>{text}</AppText>
        </Card>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ tips: { gap: 12 }, card: { gap: 6 } });
