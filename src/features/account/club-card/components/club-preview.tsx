/*
 * Draws the club card from its public data, with a QR code when a link is given. The title is
 * drawn in any case, since previewTitle has a substitute for a missing name. The editor passes a
 * null url, the management panel its link.
 */
import type { PublicClubCard } from '@tavo/contract/schemas/club-card';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { AppText } from '@/ui/display/text';
import { brand, radii } from '@/ui/theme/tokens';
import { previewTitle } from '../club-card-views';
import { QrFrame } from './qr-frame';

/** The card as visitors of the site see it. */
export function ClubPreview({ data, url }: { data: PublicClubCard; url: string | null }) {
  // The tests are for null, not for truth: an empty bike or code would still take a line.
  return (
    <View style={styles.card}>
      <AppText variant="eyebrow" style={styles.text}>
        {ru.clubCard.brandedTitle}
      </AppText>
      <AppText variant="cardTitle" style={styles.text}>
        {previewTitle(data)}
      </AppText>
      {data.bike !== null && <AppText style={styles.text}>{data.bike}</AppText>}
      {url !== null && <QrFrame value={url} maxWidth={246} />}
      {data.code !== null && (
        <AppText variant="number" style={styles.text}>
          {data.code}
        </AppText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10, padding: 20, borderRadius: radii.l, backgroundColor: brand.accent },
  text: { textAlign: 'center', color: brand.onAccent },
});
