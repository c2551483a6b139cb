/*
 * Lists the promotions in one card and opens a sheet about the row that was pressed. The look from
 * the content store feeds both the rows and the sheet, so a text that staff change in a story
 * reaches the list through `promoRows`. The tab's own state is the id of the open promotion: a
 * press sets it, closing sets it back to null.
 */
import type { Promotion } from '@tavo/domain/promotions';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useProfile } from '@/features/account/profile/profile';
import { content, useContent } from '@/features/content/publications/content';
import { ClientHeader } from '@/features/rent/header/client-header';
import { ru } from '@/i18n';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { useFresh } from '@/ui/navigation/use-fresh';
import { AppScreen } from '@/ui/screens/screens';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import { PromoBadge } from './components/promo-badge';
import { PromoSheet } from './promo-sheet';
import { promoRows, promoSheet } from './promo-views';

export function BonusesTab() {
  const styles = useStyles();
  const me = useProfile((state) => state.me);
  const look = useContent((state) => state.look);
  // The id is kept rather than the row, so each render looks the sheet up anew in the current
  // look. Null, or an id that no promotion has, leaves it closed.
  const [openId, setOpenId] = useState<string | null>(null);
  useFresh(content);
  // Stands below the hooks, which React needs in the same order on every render. Past it the
  // rider's code is there for the invitation.
  if (!me) return null;

  return (
    <AppScreen tabBar header={<ClientHeader />}>
      <AppText variant="title" style={styles.title}>
        {ru.bonuses.titleTwoLines}
      </AppText>
      <Card style={styles.card}>
        <AppText variant="eyebrow">{ru.bonuses.promosLabel}</AppText>
        {promoRows(look).map((row, index) => (
          <PromoRow key={row.id} row={row} ruled={index > 0} onPress={() => setOpenId(row.id)} />
        ))}
      </Card>
      <PromoSheet
        sheet={promoSheet(look, openId)}
        code={me.riderCode}
        onClose={() => setOpenId(null)}
      />
    </AppScreen>
  );
}

/**
 * The whole row is the press target, so the "more" line is plain text without a handler. `ruled`
 * draws the line above a row: the list leaves it off for index 0, so three rows get two lines.
 */
function PromoRow({
  row,
  ruled,
  onPress,
}: {
  row: Promotion;
  ruled: boolean;
  onPress: () => void;
}) {
  const styles = useStyles();
  return (
    <PressableScale
      onPress={onPress}
      scaleTo={0.985}
      accessibilityLabel={ru.bonuses.open(row.title)}
      style={[styles.row, ruled && styles.ruled]}
    >
      <View style={styles.texts}>
        <AppText style={fonts.semibold}>{row.title}</AppText>
        <AppText variant="hint">{row.text}</AppText>
        <Text style={styles.more}>{ru.bonuses.more}</Text>
      </View>
      <PromoBadge label={row.badge} />
    </PressableScale>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    title: { marginTop: 16 },
    card: { marginTop: 18, paddingBottom: 4 },
    row: { flexDirection: 'row', alignItems: 'flex-start', gap: 12, paddingVertical: 14 },
    ruled: { borderTopWidth: 1, borderTopColor: inkAlpha(palette, 0.07) },
    texts: { flex: 1, gap: 4 },
    more: { ...fonts.medium, fontSize: 13.5, color: palette.accentInk },
  }),
);
