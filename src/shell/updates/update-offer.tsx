/*
 * Shows a card over the screens when the update decision is 'optional' and has not been dismissed.
 * One button dismisses it, the other opens the update's link through openUpdate. The component
 * keeps no state of its own: the card goes when the update store says so, and opening the link
 * does not dismiss it here.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { dismissUpdate, useUpdate } from '@/core/updates/updates';
import { ru } from '@/i18n/first';
import { TextButton } from '@/ui/controls/buttons';
import { FreshButtons } from '@/ui/controls/fresh-buttons';
import { Raised } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { BESIDE_FIRST_BUTTON } from '@/ui/navigation/header-layout';
import { HOLD_MS } from '@/ui/screens/steady-places';
import { openTitle, openUpdate } from './open-update';

/** Tells of a newer version, which a user may put off. */
export function UpdateOffer() {
  const insets = useSafeAreaInsets();
  const decision = useUpdate((state) => state.decision);
  const dismissed = useUpdate((state) => state.dismissed);
  // A required update is left to UpdateGate, so the two never show for the same decision.
  if (decision.kind !== 'optional' || dismissed) return null;
  return (
    <View style={[styles.layer, { top: insets.top + 8 }]}>
      <Raised style={styles.card}>
        <AppText>{ru.update225.optionalText(decision.name)}</AppText>
        <FreshButtons deafMs={HOLD_MS} style={styles.choices}>
          <TextButton title={ru.update225.later} tone="muted" onPress={dismissUpdate} />
          <TextButton title={openTitle(decision)} onPress={() => void openUpdate(decision)} />
        </FreshButtons>
      </Raised>
    </View>
  );
}

/**
 * With 'box-none' the layer takes no touches itself, only its children do, so the screen beneath
 * stays usable around the card.
 */
const styles = StyleSheet.create({
  layer: { position: 'absolute', left: BESIDE_FIRST_BUTTON, right: 12, pointerEvents: 'box-none' },
  card: { paddingTop: 16, paddingBottom: 6, paddingHorizontal: 18 },
  choices: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', columnGap: 20 },
});
