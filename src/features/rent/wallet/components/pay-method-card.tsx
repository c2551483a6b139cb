/*
 * Lets the rider switch between paying by card and by cash, and shows what each way needs. The
 * choice lives only in this component's state: each press sets the method, payMethodView turns it
 * into flags, an address and links, and the markup follows the flags. For cash the pickup drawing
 * can also open a map layer, provided the app has a map to show.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MAP_TILES_KEY } from '@/config';
import { ru } from '@/i18n';
import { GhostButton } from '@/ui/controls/buttons';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { Chip } from '@/ui/controls/selection';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { openMapLink } from '../../pickup/open-map-link';
import { PickupMapLayer } from '../../pickup/pickup-map-layer';
import { PickupScheme } from '../../pickup/pickup-scheme';
import { inAppMapAvailable } from '../../pickup/tiles';
import { DEFAULT_PAY_METHOD, type PayMethod, payMethodView } from '../pay-method';

/**
 * Worked out once, when the module loads. It guards both the pressable drawing and the layer, so
 * isMapOpen can become true only where a PickupMapLayer exists to show it.
 */
const HAS_MAP = inAppMapAvailable(MAP_TILES_KEY);

const texts = ru.wallet;

export function PayMethodCard() {
  // Nothing here saves or sends the choice, so a remounted card starts again from
  // DEFAULT_PAY_METHOD.
  const [method, setMethod] = useState<PayMethod>(DEFAULT_PAY_METHOD);
  const [isMapOpen, setIsMapOpen] = useState(false);
  // The two flags are opposites, so exactly one chip is selected and one of the two blocks below
  // is drawn. The address and links are filled only for cash, which is also the only branch that
  // uses them.
  const { showCard, showCash, address, yandexUrl, twoGisUrl } = payMethodView(method);

  return (
    <Card style={styles.card}>
      <AppText variant="eyebrow">{texts.methodLabel}</AppText>
      <View style={styles.row}>
        <Chip
          label={texts.methodCard}
          selected={showCard}
          onPress={() => setMethod('card')}
          style={styles.half}
        />
        <Chip
          label={texts.methodCash}
          selected={showCash}
          onPress={() => setMethod('cash')}
          style={styles.half}
        />
      </View>
      {showCard && <AppText variant="hint">{texts.cardInfo}</AppText>}
      {showCash && (
        <>
          <AppText>{address}</AppText>
          <View style={styles.row}>
            <GhostButton
              title={texts.yandex}
              onPress={() => openMapLink(yandexUrl)}
              style={styles.half}
            />
            <GhostButton
              title={texts.twoGis}
              onPress={() => openMapLink(twoGisUrl)}
              style={styles.half}
            />
          </View>
          {HAS_MAP ? (
            <PressableScale
              onPress={() => setIsMapOpen(true)}
              scaleTo={0.98}
              accessibilityLabel={ru.walletMap.openMap}
            >
              <PickupScheme />
            </PressableScale>
          ) : (
            <PickupScheme />
          )}
        </>
      )}
      {HAS_MAP && <PickupMapLayer visible={isMapOpen} onClose={() => setIsMapOpen(false)} />}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  row: { flexDirection: 'row', gap: 10 },
  half: { flex: 1, paddingHorizontal: 8 },
});
