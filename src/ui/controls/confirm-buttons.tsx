import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { ru } from '@/i18n';

import { useLargeText } from '../display/use-large-text';
import { DangerButton, GhostButton, PrimaryButton } from './buttons';
import { FreshButtons } from './fresh-buttons';

export interface ConfirmButtonsProps {
  confirmTitle: string;
  cancelTitle?: string;
  danger?: boolean;
  busy?: boolean;
  /** There is nothing to confirm yet. */
  disabled?: boolean;
  /** While busy, unless said otherwise. */
  cancelDisabled?: boolean;
  onConfirm: () => void;
  onCancel: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A longer title needs a third line in half of a narrow phone's width. */
const HALF_TITLE_MAX = 24;
/** With large text, a second line already. */
const HALF_LARGE_TITLE_MAX = 9;

/** The way out and the way on: side by side while their titles fit. */
export function ConfirmButtons({
  confirmTitle,
  cancelTitle = ru.common.cancel,
  danger = false,
  busy = false,
  disabled,
  cancelDisabled = busy,
  onConfirm,
  onCancel,
  style,
}: ConfirmButtonsProps) {
  const ConfirmButton = danger ? DangerButton : PrimaryButton;
  const isStacked = confirmTitle.length > (useLargeText() ? HALF_LARGE_TITLE_MAX : HALF_TITLE_MAX);
  const share = !isStacked && styles.half;
  return (
    <FreshButtons style={[isStacked ? styles.stack : styles.row, style]}>
      <GhostButton title={cancelTitle} onPress={onCancel} disabled={cancelDisabled} style={share} />
      <ConfirmButton
        title={confirmTitle}
        onPress={onConfirm}
        busy={busy}
        disabled={disabled}
        style={share}
      />
    </FreshButtons>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  half: { flex: 1 },
  stack: { flexDirection: 'column-reverse', gap: 12 },
});
