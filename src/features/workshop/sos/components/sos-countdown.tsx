import { StatusBar } from 'expo-status-bar';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ru } from '@/i18n';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { AppText } from '@/ui/display/text';
import { brand, CONTROL_TEXT_SCALE, fonts, radii } from '@/ui/theme/tokens';
import { useSos } from '../sos';

export function SosCountdown({ onCancel }: { onCancel: () => void }) {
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
      <View style={styles.foot}>
        {count !== null && (
          <PressableScale
            onPress={onCancel}
            accessibilityLabel={ru.sos.cancel}
            style={styles.cancel}
          >
            <Text maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={styles.cancelTitle}>
              {ru.sos.cancel}
            </Text>
          </PressableScale>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, paddingHorizontal: 24, backgroundColor: brand.sos },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12 },
  count: { ...fonts.bold, fontSize: 140, lineHeight: 160, color: brand.onSos },
  centred: { textAlign: 'center' },
  foot: { height: 58 },
  cancel: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radii.primaryButton,
    backgroundColor: brand.onSos,
  },
  cancelTitle: { ...fonts.semibold, fontSize: 17, color: brand.sos },
});
