/*
 * Shows the rider's QR code small on a card and large in a sheet that a press opens, both from one
 * value. clubQrValue works that value out from the rider's code and the settled card, and it is
 * called with a null card too, while loading or after a failure. A public link changes the hint
 * and adds sharing and opening to the sheet. The card model belongs to this component, apart from
 * the one of the management panel.
 */
import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { openDocumentOrTell } from '@/features/account/consents/open-document';
import { ru } from '@/i18n';
import { shareText } from '@/platform/share/share';
import { TextButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { QR_PAPER, QrCode } from '@/ui/display/qr-code';
import { AppText } from '@/ui/display/text';
import { useLargeText } from '@/ui/display/use-large-text';
import { AppSheet } from '@/ui/sheets/sheet';
import { showToast } from '@/ui/sheets/toast-store';
import { radii } from '@/ui/theme/tokens';
import { useClubCard } from '../club-card';
import { clubQrValue, sharedClubUrl } from '../club-card-rules';
import { settledCard } from '../club-card-views';
import { QrFrame } from './qr-frame';

const texts = ru.clubCard;

/**
 * A rejected share ends in a toast here, so the caller can drop the promise.
 */
const share = (url: string) => shareText(url).catch(() => showToast(texts.shareFailed, 'error'));

/** The QR code that a rider shows to staff; a press enlarges it. */
export function PersonalClubCard({ riderCode }: { riderCode: string }) {
  // Just the state is taken: loading on focus and retrying run inside the hook.
  const card = settledCard(useClubCard().state);
  const stacks = useLargeText();
  const [isEnlarged, setIsEnlarged] = useState(false);
  // A sheet would come back with its screen.
  useFocusEffect(useCallback(() => () => setIsEnlarged(false), []));

  // The hint and the sheet's two buttons both hang on url, so the public hint can't appear without
  // them.
  const url = sharedClubUrl(card);
  const value = clubQrValue(riderCode, card);
  const hint = url === null ? texts.internalHint : texts.publicHint;
  // In a row the texts get flex and fill the width that the code leaves. Stacked for large text
  // they go without it, as flex would then act on the height.
  return (
    <>
      <Card accessibilityLabel={texts.enlarge} onPress={() => setIsEnlarged(true)}>
        <AppText variant="cardTitle">{texts.title}</AppText>
        <View style={[styles.body, stacks ? styles.column : styles.row]}>
          <View style={styles.paper}>
            <QrCode value={value} size={100} accessibilityLabel={texts.qrLabel} />
          </View>
          <View style={[styles.texts, !stacks && styles.beside]}>
            <AppText variant="eyebrow">{texts.personalCode}</AppText>
            <AppText variant="cardTitle">{riderCode}</AppText>
            <AppText variant="hint">{hint}</AppText>
            <AppText variant="hint">{texts.enlarge}</AppText>
          </View>
        </View>
      </Card>
      <AppSheet
        visible={isEnlarged}
        title={texts.title}
        onClose={() => setIsEnlarged(false)}
        scroll
      >
        <QrFrame value={value} maxWidth={288} />
        <View style={styles.below}>
          <AppText variant="eyebrow">{texts.personalCode}</AppText>
          <AppText variant="number">{riderCode}</AppText>
          <AppText variant="hint" style={styles.centred}>
            {hint}
          </AppText>
        </View>
        {url !== null && (
          <>
            <TextButton title={texts.share} onPress={() => void share(url)} />
            <TextButton title={texts.open} onPress={() => void openDocumentOrTell(url)} />
          </>
        )}
      </AppSheet>
    </>
  );
}

/**
 * The paper adds 12 on each side of the small code: 100 becomes 124.
 */
const styles = StyleSheet.create({
  body: { marginTop: 14, gap: 14 },
  row: { flexDirection: 'row', alignItems: 'center' },
  column: { alignItems: 'flex-start' },
  paper: { padding: 12, borderRadius: radii.m, backgroundColor: QR_PAPER },
  texts: { gap: 4 },
  beside: { flex: 1 },
  below: { marginTop: 16, marginBottom: 8, alignItems: 'center', gap: 4 },
  centred: { textAlign: 'center' },
});
