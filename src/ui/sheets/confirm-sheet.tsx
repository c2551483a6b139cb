/*
 * Puts a question into an `AppSheet`: optional text, the last error, then the confirming buttons.
 * The props are split between the sheet and the buttons, with `busy` and `onCancel` serving both.
 */
import { StyleSheet } from 'react-native';

import { ConfirmButtons, type ConfirmButtonsProps } from '../controls/confirm-buttons';
import { ErrorLine } from '../display/error-line';
import { AppText } from '../display/text';
import { AppSheet, type AppSheetProps } from './sheet';

export interface ConfirmSheetProps
  extends Omit<ConfirmButtonsProps, 'style'>, Pick<AppSheetProps, 'subject' | 'unasked'> {
  visible: boolean;
  title: string;
  text?: string;
  /** Why the last confirmation failed: the screen behind is covered. */
  error?: string | null;
}

/**
 * Closing the sheet by any of its own ways counts as cancelling. While `busy` is true the sheet is
 * locked, so it can't be closed in the middle of the confirmed action.
 */
export function ConfirmSheet(props: ConfirmSheetProps) {
  // What isn't named here goes on to the buttons, so a new prop meant for the sheet must be taken
  // out by name.
  const { visible, title, subject, unasked, text, error, ...buttons } = props;
  return (
    <AppSheet
      visible={visible}
      title={title}
      subject={subject}
      unasked={unasked}
      onClose={buttons.onCancel}
      locked={buttons.busy}
      scroll
    >
      {text !== undefined && <AppText style={styles.text}>{text}</AppText>}
      <ErrorLine text={error} style={styles.text} />
      <ConfirmButtons {...buttons} />
    </AppSheet>
  );
}

const styles = StyleSheet.create({ text: { marginBottom: 18 } });
