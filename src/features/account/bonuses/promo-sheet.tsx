/*
 * Shows one promotion in a bottom sheet: title and badge, lead, the invitation where the promotion
 * has one, and its points. The parent owns the state: it passes a view to open the sheet and null
 * to close it, and `onClose` asks it for the latter.
 */
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { SheetButton } from '@/ui/controls/buttons';
import { AccentDot } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { AppSheet } from '@/ui/sheets/sheet';
import { useLastShown } from '@/ui/sheets/use-last-shown';
import { InviteCard } from './components/invite-card';
import { PromoBadge } from './components/promo-badge';
import type { PromoSheetView } from './promo-views';

export interface PromoSheetProps {
  /** Null closes the sheet. */
  sheet: PromoSheetView | null;
  /** The rider's own code, for the invitation. */
  code: string;
  onClose: () => void;
}

/**
 * Points use their own text as the React key, so a promotion must not list the same point twice.
 * The invitation comes without its hint, since the lead above it already explains the offer.
 */
export function PromoSheet({ sheet, code, onClose }: PromoSheetProps) {
  // Whether the sheet is open goes by `sheet`, what it contains goes by `shown`. That one can be
  // null too, and then the sheet has neither label nor contents.
  const shown = useLastShown(sheet);
  return (
    <AppSheet visible={sheet !== null} onClose={onClose} scroll label={shown?.title}>
      {shown && (
        <View style={styles.content}>
          <View style={styles.head}>
            <AppText variant="heading" style={styles.fill}>
              {shown.title}
            </AppText>
            <PromoBadge label={shown.badge} large />
          </View>
          <AppText>{shown.lead}</AppText>
          {shown.invite && <InviteCard code={code} hint={false} />}
          {shown.points.map((point) => (
            <View key={point} style={styles.point}>
              <View style={styles.bullet}>
                <AccentDot size={6} />
              </View>
              <AppText style={[styles.fill, styles.pointText]}>{point}</AppText>
            </View>
          ))}
          <SheetButton title={ru.common.close} onPress={onClose} style={styles.close} />
        </View>
      )}
    </AppSheet>
  );
}

const styles = StyleSheet.create({
  content: { gap: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  fill: { flex: 1 },
  point: { flexDirection: 'row', gap: 10 },
  bullet: { paddingTop: 8 },
  pointText: { fontSize: 14.5 },
  close: { marginTop: 6 },
});
