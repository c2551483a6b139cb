import { StyleSheet, View } from 'react-native';

import { ru } from '@/i18n';

import { DangerButton, GhostButton, PrimaryButton } from '../controls/buttons';
import { ErrorLine } from '../display/error-line';
import { AppText } from '../display/text';
import { useLargeText } from '../display/use-large-text';
import { AppSheet, SheetActions } from './sheet';

export interface ConfirmSheetProps {
  visible: boolean;
  title: string;
  text?: string;
  /** Why the last confirmation failed: the screen behind is covered. */
  error?: string | null;
  confirmTitle: string;
  cancelTitle?: string;
  danger?: boolean;
  busy?: boolean;
  onConfirm: () => void;
  onCancel: () => void;
}

/** A longer title needs a third line in half of a narrow phone's width. */
const HALF_TITLE_MAX = 24;
/** With large text, a second line already. */
const HALF_LARGE_TITLE_MAX = 9;

export function ConfirmSheet({
  visible,
  title,
  text,
  error,
  confirmTitle,
  cancelTitle = ru.common.cancel,
  danger = false,
  busy = false,
  onConfirm,
  onCancel,
}: ConfirmSheetProps) {
  const ConfirmButton = danger ? DangerButton : PrimaryButton;
  const isStacked = confirmTitle.length > (useLargeText() ? HALF_LARGE_TITLE_MAX : HALF_TITLE_MAX);
  const share = !isStacked && styles.half;
  const buttons = (
    <>
      <GhostButton title={cancelTitle} onPress={onCancel} disabled={busy} style={share} />
      <ConfirmButton title={confirmTitle} onPress={onConfirm} busy={busy} style={share} />
    </>
  );
  return (
    <AppSheet visible={visible} title={title} onClose={onCancel} locked={busy} scroll>
      {text !== undefined && <AppText style={styles.text}>{text}</AppText>}
      <ErrorLine text={error} style={styles.text} />
      {isStacked ? (
        <View style={styles.stack}>{buttons}</View>
      ) : (
        <SheetActions>{buttons}</SheetActions>
      )}
    </AppSheet>
  );
}

const styles = StyleSheet.create({
  text: { marginBottom: 18 },
  half: { flex: 1 },
  stack: { flexDirection: 'column-reverse', gap: 12 },
});
