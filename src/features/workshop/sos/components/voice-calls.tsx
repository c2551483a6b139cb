import { telLink } from '@tavo/domain/phones';
import { StyleSheet, View } from 'react-native';
import { useParkPhone } from '@/features/content/publications/content';
import { ru } from '@/i18n';
import { inkAlpha, useTheme } from '@/ui/theme/theme';
import { brand } from '@/ui/theme/tokens';
import { dial } from './outside';
import { SHADE_ON_RED, SosActionButton, SosCallButton } from './sos-call-button';

/**
 * A voice call may get through where the signal doesn't. These stand at the foot of every state of
 * a call for help, outside of what scrolls.
 */
export function VoiceCalls({ onRed = false }: { onRed?: boolean }) {
  const palette = useTheme();
  const parkPhone = useParkPhone();
  return (
    <View style={styles.row}>
      <SosCallButton onRed={onRed} onPress={() => dial('tel:112')} />
      {parkPhone !== null && (
        <SosActionButton
          title={ru.offline.callPark}
          ground={onRed ? SHADE_ON_RED : inkAlpha(palette, 0.1)}
          ink={onRed ? brand.onSos : palette.text}
          onPress={() => dial(telLink(parkPhone))}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 10 } });
