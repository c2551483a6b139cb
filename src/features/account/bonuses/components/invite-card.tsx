/*
 * Draws a rider's invitation: a QR code of the link, the code as selectable text, and a button
 * that shares them as a message. The picture and the message both take their address from
 * `inviteLink`, so scanning and tapping lead to the same place.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ru } from '@/i18n';
import { shareText } from '@/platform/share/share';
import { PrimaryButton } from '@/ui/controls/buttons';
import { QR_PAPER, QrCode } from '@/ui/display/qr-code';
import { AppText } from '@/ui/display/text';
import { showToast } from '@/ui/sheets/toast-store';
import { brand, fonts, radii } from '@/ui/theme/tokens';
import { inviteLink } from '../invite';
import { inviteShareText } from '../promo-views';

/**
 * A rejected share ends here as a toast that is given the code as well, which is why the button
 * can drop the promise with `void`.
 */
const share = (code: string) =>
  shareText(inviteShareText(code), ru.bonuses.shareTitle).catch(() =>
    showToast(ru.bonuses.shareFailed(code), 'error'),
  );

/**
 * The promotion's sheet turns `hint` off, as it has a lead and points of its own.
 */
export function InviteCard({ code, hint = true }: { code: string; hint?: boolean }) {
  return (
    <View style={styles.card}>
      <View style={styles.paper}>
        <QrCode value={inviteLink(code)} size={180} accessibilityLabel={ru.bonuses.qrLabel} />
        <AppText variant="eyebrow" color={brand.onAccent} style={styles.label}>
          {ru.bonuses.yourCode}
        </AppText>
        <Text selectable style={styles.code}>
          {code}
        </Text>
      </View>
      <PrimaryButton title={ru.bonuses.share} onPress={() => void share(code)} />
      {hint && <AppText variant="hint">{ru.bonuses.inviteHint}</AppText>}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  paper: { alignItems: 'center', padding: 24, borderRadius: radii.l, backgroundColor: QR_PAPER },
  label: { marginTop: 18, opacity: 0.5 },
  code: { ...fonts.semibold, fontSize: 28, letterSpacing: 3, color: brand.onAccent },
});
