/*
 * Draws a notice for a rider who has a bike but isn't verified yet. It only informs: the card
 * takes no press.
 */
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { IconButton } from '@/ui/controls/icon-button';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { useTheme } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import { CardIcon } from './card-icon';

/**
 * Of the four combinations only one shows the card. Without a bike it stays away even from an
 * unverified rider.
 */
const showUnverifiedCard = (verified: boolean, hasBike: boolean) => !verified && hasBike;

export function VerifyCard({ verified, hasBike }: { verified: boolean; hasBike: boolean }) {
  const { gold } = useTheme();
  if (!showUnverifiedCard(verified, hasBike)) return null;
  return (
    <Card style={styles.card}>
      <IconButton style={styles.badge}>
        <CardIcon name="clock" color={gold} />
      </IconButton>
      <View style={styles.text}>
        <AppText style={fonts.semibold}>{ru.home.unverifiedTitle}</AppText>
        <AppText variant="hint">{ru.batch227.homeUnverifiedText}</AppText>
      </View>
    </Card>
  );
}

/**
 * The text takes the width that the badge leaves, so long lines wrap inside the card.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: 14 },
  badge: { backgroundColor: 'rgba(255,209,102,0.18)' },
  text: { flex: 1, gap: 4 },
});
