/*
 * Draws a cancel button and a confirm button side by side, with the confirm taking the remaining
 * width. It holds no state: the panel that uses it says what is busy or disabled.
 */
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { DangerButton, GhostButton, PrimaryButton } from '@/ui/controls/buttons';

interface PanelButtonsProps {
  title: string;
  onConfirm: () => void;
  onCancel: () => void;
  danger?: boolean;
  busy?: boolean;
  /**
   * Holds back the confirm button only. Cancel goes on working unless cancelDisabled is set as
   * well.
   */
  disabled: boolean;
  cancelDisabled?: boolean;
}

/** The way on and the way out of one of the card's fold-out panels. */
export function PanelButtons(props: PanelButtonsProps) {
  const { title, onConfirm, onCancel, danger, busy, disabled, cancelDisabled } = props;
  // The name needs its capital letter, since JSX takes a lower-case tag for a built-in element and
  // not for this variable.
  const Confirm = danger ? DangerButton : PrimaryButton;
  return (
    <View style={styles.buttons}>
      <GhostButton
        title={ru.staffBatchRiders.cancel}
        disabled={cancelDisabled}
        onPress={onCancel}
      />
      <Confirm
        title={title}
        busy={busy}
        disabled={disabled}
        onPress={onConfirm}
        style={styles.confirm}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 10, marginTop: 12 },
  confirm: { flex: 1, height: 50 },
});
