import type { Me } from '@tavo/contract/schemas/me';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { useLargeText } from '@/ui/display/use-large-text';
import { fonts } from '@/ui/theme/tokens';
import { sinceShort } from '../profile-views';

const texts = ru.profile;

export function ProfileTiles({ me: { bikeTitle, clientSince } }: { me: Me }) {
  const stacks = useLargeText();
  return (
    <View style={[styles.tiles, !stacks && styles.row]}>
      {bikeTitle === null ? (
        <Tile label={texts.bikeLabel} value={texts.noBike} sub={texts.noBikeSub} />
      ) : (
        <Tile label={texts.bikeLabel} value={unitDisplayTitle(bikeTitle)} />
      )}
      <Tile label={texts.sinceLabel} value={sinceShort(clientSince)} sub={texts.city} />
    </View>
  );
}

/**
 * Asks for the text size itself, so that it takes an equal share of the width only when the parent
 * lays the tiles out in a row. Without `sub` no empty line is drawn.
 */
function Tile({ label, value, sub }: { label: string; value: string; sub?: string }) {
  return (
    <Card style={[styles.tile, !useLargeText() && styles.half]}>
      <AppText variant="eyebrow">{label}</AppText>
      <AppText style={styles.value}>{value}</AppText>
      {sub !== undefined && <AppText variant="hint">{sub}</AppText>}
    </Card>
  );
}

const styles = StyleSheet.create({
  tiles: { gap: 12 },
  row: { flexDirection: 'row' },
  tile: { gap: 4 },
  half: { flex: 1 },
  value: { ...fonts.semibold, fontSize: 17, lineHeight: 22 },
});
