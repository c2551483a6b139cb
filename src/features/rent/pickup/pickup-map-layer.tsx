/*
 * Shows the pickup map in a modal, with the address above and the state of the rider's position
 * below. One `position` drives it all: `locate` takes it through loading to a result, and the pin,
 * the footer line and the button are derived from it. The first opening starts the lookup, later
 * ones reuse the result, and the button runs the same lookup again.
 */
import { PARK_ADDRESS } from '@tavo/domain/park-location';
import { useCallback, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAction } from '@/core/use-action';
import { locateForSos } from '@/features/workshop/sos/locate';
import { ru } from '@/i18n';
import { GhostButton } from '@/ui/controls/buttons';
import { CrossIcon } from '@/ui/controls/cross-icon';
import { IconButton } from '@/ui/controls/icon-button';
import { AppText } from '@/ui/display/text';
import { AppModal } from '@/ui/sheets/app-modal';
import { useTheme } from '@/ui/theme/theme';
import { PickupMap } from './components/pickup-map';
import { mapFooter, type Position, userFix } from './map-views';

const texts = ru.walletMap;

/** Keeps the rider's position while it is closed: only the first opening asks for it by itself. */
export function PickupMapLayer({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const { bg, text, textMuted } = useTheme();
  const insets = useSafeAreaInsets();
  const [position, setPosition] = useState<Position>({ status: 'idle' });
  // Gives the map the same object until the position changes; a fresh one on each render would
  // reset the camera.
  const user = useMemo(() => userFix(position), [position]);
  const { run } = useAction();

  const locate = useCallback(() => {
    void run(async () => {
      // Leaving 'idle' at once keeps the effect below from asking again and brings up the loading
      // line in the footer.
      setPosition({ status: 'loading' });
      setPosition(await locateForSos());
    });
  }, [run]);

  useEffect(() => {
    // Only 'idle' starts a lookup. After a refusal the status is 'denied', so reopening asks
    // nothing and the rider has to press retry.
    if (visible && position.status === 'idle') locate();
  }, [visible, position.status, locate]);

  // The hooks above keep their state while this returns null, so a lookup begun before closing can
  // still deliver its result. The map itself is unmounted and measures its frame anew at the next
  // opening.
  if (!visible) return null;
  // `action` is also the key of the button's text, so a new action needs a text of the same name.
  const { line, action } = mapFooter(position);
  return (
    <AppModal label={texts.title} animation="fade" onClose={onClose}>
      <View
        style={[
          styles.fill,
          { backgroundColor: bg, paddingTop: insets.top, paddingBottom: insets.bottom },
        ]}
      >
        <View style={styles.head}>
          <View style={styles.fill}>
            <AppText variant="cardTitle">{texts.title}</AppText>
            <AppText variant="hint">{PARK_ADDRESS}</AppText>
          </View>
          <IconButton onPress={onClose} accessibilityLabel={texts.close}>
            <CrossIcon color={text} />
          </IconButton>
        </View>
        <PickupMap user={user} />
        <View style={styles.foot}>
          {line !== null && (
            <AppText color={position.status === 'loading' ? textMuted : text}>{line}</AppText>
          )}
          {action !== null && <GhostButton title={texts[action]} onPress={locate} />}
        </View>
      </View>
    </AppModal>
  );
}

/**
 * `fill` also serves the column of title and address, which takes the free width and pushes the
 * close button to the edge.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  foot: { gap: 12, padding: 16 },
});
