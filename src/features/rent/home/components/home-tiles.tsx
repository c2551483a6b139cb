/*
 * Draws two tiles side by side, one for the maintenance and one for the promotions. The kind of
 * the maintenance decides both the look of its tile and its words. Both tiles end in TileText,
 * which sets either a large figure or a bold title above a hint.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { IconButton } from '@/ui/controls/icon-button';
import { Card, stripesStyle } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { BonusIcon } from '@/ui/navigation/tab-icons';
import { useTheme } from '@/ui/theme/theme';
import { brand, fonts } from '@/ui/theme/tokens';
import type { HomeModel, MaintenanceTile } from '../home-model';
import { CardIcon } from './card-icon';

interface HomeTilesProps {
  model: HomeModel;
  onBooking: () => void;
  onBonuses: () => void;
}

const texts = ru.home;

export function HomeTiles({
  model: { to, promoCount, promoWord },
  onBooking,
  onBonuses,
}: HomeTilesProps) {
  const { surface, stripe, textMuted } = useTheme();
  // Only a pending maintenance is dim and plain. One that isn't needed is an answer too, so it
  // gets the same stripes and accent as a date.
  const isPending = to.kind === 'pending';
  return (
    <View style={styles.row}>
      <Card
        onPress={onBooking}
        accessibilityLabel={texts.toLabel}
        style={[styles.tile, !isPending && stripesStyle(surface, stripe)]}
      >
        <IconButton tone={isPending ? 'dim' : 'accent'}>
          <CardIcon name="wrench" color={isPending ? textMuted : brand.onAccent} />
        </IconButton>
        <MaintenanceText to={to} />
      </Card>
      <Card
        onPress={onBonuses}
        accessibilityLabel={`${promoCount} ${promoWord} ${texts.promosTail}`}
        style={styles.tile}
      >
        <IconButton>
          <BonusIcon color={textMuted} />
        </IconButton>
        <TileText figure={promoCount}>{`${promoWord}\n${texts.promosTail}`}</TileText>
      </Card>
    </View>
  );
}

/**
 * There is no default case: a kind added to MaintenanceTile needs a case here, or its tile has an
 * icon and no words.
 */
function MaintenanceText({ to }: { to: MaintenanceTile }) {
  switch (to.kind) {
    case 'pending':
      return <TileText title={texts.toLabel}>{to.text}</TileText>;
    case 'notNeeded':
      return <TileText title={texts.toNotNeeded}>{texts.toNotNeededSub}</TileText>;
    // Three days ahead, for example, the figure is "15 сен" and the second line under it is "через
    // 3 дн."
    case 'shown':
      return <TileText figure={to.date}>{`${to.label}\n${to.sub}`}</TileText>;
  }
}

/**
 * The title decides: when it is given, the figure isn't drawn, so callers pass one or the other.
 * The test is for undefined and not for a missing figure, so a count of 0 still shows.
 */
function TileText({
  figure,
  title,
  children,
}: {
  figure?: ReactNode;
  title?: string;
  /**
   * One string, in which a line feed separates the two lines of the hint.
   */
  children: string;
}) {
  return (
    <View style={styles.text}>
      {title === undefined ? (
        <AppText variant="number">{figure}</AppText>
      ) : (
        <AppText style={fonts.semibold}>{title}</AppText>
      )}
      <AppText variant="hint">{children}</AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  tile: { flex: 1, gap: 16, padding: 16 },
  text: { gap: 2 },
});
