/*
 * Shows a client's invite code as a QR code, as selectable text and behind a button that shares
 * it. The QR code holds inviteLink(code), and crmShareText builds its message around the same
 * link, so both ways lead a friend to one place.
 */
import { StyleSheet, Text, View } from 'react-native';
import { inviteLink } from '@/features/account/bonuses/invite';
import { ru } from '@/i18n';
import { shareText } from '@/platform/share/share';
import { IconButton } from '@/ui/controls/icon-button';
import { QR_PAPER, QrCode } from '@/ui/display/qr-code';
import { AppText } from '@/ui/display/text';
import { showToast } from '@/ui/sheets/toast-store';
import { themedStyles } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import { crmShareText } from '../crm-views';
import { ShareIcon } from './icons';

const texts = ru.staffCards2;

/** The code that a client brings friends with: to scan, to read out and to send. */
export function InviteCode({ code }: { code: string }) {
  const styles = useStyles();
  // Nothing awaits the share, so its rejection has to be caught here, where it becomes an error
  // toast. Without the catch it would be an unhandled rejection.
  const share = () =>
    void shareText(crmShareText(code)).catch(() => showToast(texts.shareFailed, 'error'));

  return (
    <View style={styles.block}>
      <View style={styles.paper}>
        <QrCode value={inviteLink(code)} size={124} accessibilityLabel={texts.qrLabel(code)} />
      </View>
      <View style={styles.beside}>
        <AppText variant="hint">{ru.staff.rowInvite}</AppText>
        <Text selectable style={styles.code}>
          {code}
        </Text>
        <IconButton size={44} accessibilityLabel={texts.shareInvite} onPress={share}>
          <ShareIcon />
        </IconButton>
      </View>
    </View>
  );
}

/**
 * The paper behind the QR code takes QR_PAPER and not a palette colour, so it does not change with
 * the theme.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    block: { flexDirection: 'row', alignItems: 'center', gap: 16, marginTop: 4, marginBottom: 14 },
    paper: { padding: 4, borderRadius: 8, backgroundColor: QR_PAPER },
    beside: { flex: 1, gap: 6 },
    code: { ...fonts.bold, fontSize: 24, fontVariant: ['tabular-nums'], color: palette.text },
  }),
);
