/*
 * Draws a card with a round button for each social network and a note beneath. The slots are
 * worked out from the `look` in the content store, so a change there changes the row. A tap goes
 * through `socialTap`, which either opens the network's link or says that there is none yet.
 */
import { StyleSheet, View } from 'react-native';
import { openDocument } from '@/features/account/consents/open-document';
import { socialName } from '@/features/content/look/social-buttons';
import { useContent } from '@/features/content/publications/content';
import { ru } from '@/i18n';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { showToast } from '@/ui/sheets/toast-store';
import { type SocialSlot, socialSlots } from '../profile-views';
import { SocialFace } from './social-face';

/**
 * A slot without a link is still drawn and can be pressed; a null `url` leads to the toast instead
 * of an attempt to open it.
 */
const socialTap = ({ url }: SocialSlot) =>
  url === null ? showToast(ru.clientFix5.socialSoon) : openDocument(url);

export function SocialCard() {
  const look = useContent((state) => state.look);
  return (
    <Card style={styles.card}>
      <AppText variant="eyebrow">{ru.profile.socialLabel}</AppText>
      <View style={styles.row}>
        {socialSlots(look).map((slot) => (
          <PressableScale
            key={slot.kind}
            onPress={() => socialTap(slot)}
            scaleTo={0.94}
            accessibilityLabel={socialName(slot.kind)}
          >
            <SocialFace kind={slot.kind} size={50} />
          </PressableScale>
        ))}
      </View>
      <AppText variant="hint" style={styles.note}>
        {ru.social.metaNote}
      </AppText>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 9 },
  note: { fontSize: 11.5, lineHeight: 16 },
});
