/*
 * Shows the button for booking another bike with one line of text under it. A reason that blocks
 * booking comes before a failure to load the orders, and the usual hint shows when there is
 * neither.
 */
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { OutlineButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { useAreOrdersKnown, useOrdersFailure } from './orders';

interface MoreBikeProps {
  onPick: () => void;
  /** Why the rider can't book now. */
  blockedHint: string | null;
}

export function MoreBike({ onPick, blockedHint }: MoreBikeProps) {
  // The hook stands first in the condition so that it runs on every render; behind a false operand
  // it would be skipped, which breaks React's order of hooks. A load failure alone doesn't disable
  // the button.
  const isOpen = useAreOrdersKnown() && blockedHint === null;
  const failure = useOrdersFailure();
  return (
    <View style={styles.room}>
      <OutlineButton title={ru.moreBike.button} disabled={!isOpen} onPress={onPick} />
      <AppText variant="hint" style={styles.hint}>
        {blockedHint ?? failure ?? ru.moreBike.hint}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({ room: { gap: 10 }, hint: { textAlign: 'center' } });
