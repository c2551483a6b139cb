/*
 * Fills the screen with the seconds left before an emergency call goes out, and offers to cancel
 * while they run. The number comes from the shared sos store; this component runs no timer and
 * changes no phase, it just passes the cancel press to its parent. The voice calls stay on the
 * screen after the countdown ends.
 */
import { StatusBar } from 'expo-status-bar';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ru } from '@/i18n';
import { FreshButtons } from '@/ui/controls/fresh-buttons';
import { AppText } from '@/ui/display/text';
import { brand, fonts } from '@/ui/theme/tokens';
import { useSos } from '../sos';
import { SHADE_ON_RED, SosActionButton } from './sos-call-button';
import { VoiceCalls } from './voice-calls';

export function SosCountdown({ onCancel }: { onCancel: () => void }) {
  // Null in any phase but counting: the figure then turns into "…" and the cancel button goes. The
  // checks are for null and not for falsy values, so a count of 0 still shows as 0 and can still
  // be cancelled.
  const count = useSos((state) => (state.phase === 'counting' ? state.count : null));
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.screen, { paddingTop: top, paddingBottom: bottom + 24 }]}>
      <StatusBar style="light" />
      <View style={styles.middle}>
        <AppText variant="eyebrow" color={brand.onSos}>
          {ru.sos.title}
        </AppText>
        <Text aria-live="assertive" maxFontSizeMultiplier={1} style={styles.count}>
          {count ?? '…'}
        </Text>
        <AppText variant="heading" color={brand.onSos} style={styles.centred}>
          {ru.sos.sending}
        </AppText>
        <AppText color={brand.onSos} style={styles.centred}>
          {ru.sos.countdownHint}
        </AppText>
      </View>
      <VoiceCalls onRed />
      {/* Keeps its room when it goes: the calls above must not move under the finger. */}
      <View style={styles.cancel}>
        {count !== null && (
          <FreshButtons style={styles.fill}>
            <SosActionButton
              title={ru.sos.cancel}
              ground={SHADE_ON_RED}
              ink={brand.onSos}
              onPress={onCancel}
            />
          </FreshButtons>
        )}
      </View>
    </View>
  );
}

/**
 * The middle takes what height is left and clips its overflow, so a small screen cuts the big
 * figure before it pushes the buttons off. The 58 of the cancel room equals the height of
 * SosActionButton; change them together.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, gap: 10, paddingHorizontal: 16, backgroundColor: brand.sos },
  middle: { flex: 1, overflow: 'hidden', alignItems: 'center', justifyContent: 'center', gap: 12 },
  count: { ...fonts.bold, fontSize: 140, lineHeight: 160, color: brand.onSos },
  centred: { textAlign: 'center' },
  cancel: { height: 58 },
  fill: { flex: 1 },
});
