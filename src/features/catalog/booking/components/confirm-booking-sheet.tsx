/*
 * Shows a sheet where the rider checks the booking and its cost before sending it. The owner holds
 * the state: the sheet draws `view`, the error and the sending flag, and reports back through
 * `onConfirm` and `onClose`. Confirming needs known prices, so its button stays disabled until
 * `view.money` is there.
 */
import { StyleSheet, View } from 'react-native';
import { PricesStatus } from '@/features/catalog/prices/prices-status';
import { ru } from '@/i18n';
import { PrimaryButton, TextButton } from '@/ui/controls/buttons';
import { ErrorLine } from '@/ui/display/error-line';
import { AppText } from '@/ui/display/text';
import { AppSheet } from '@/ui/sheets/sheet';
import type { ConfirmView } from '../confirm-view';
import { ConfirmTable } from './confirm-table';

interface ConfirmBookingSheetProps {
  visible: boolean;
  /**
   * Null leaves only the hint in the body and keeps the confirm button disabled, as does a view
   * whose `money` is null; in that case `PricesStatus` takes the place of the sums.
   */
  view: ConfirmView | null;
  /**
   * Locks the sheet, marks the confirm button busy and disables the cancel button.
   */
  sending: boolean;
  error: string | null;
  onConfirm: () => void;
  onClose: () => void;
}

export function ConfirmBookingSheet({
  visible,
  view,
  sending,
  error,
  onConfirm,
  onClose,
}: ConfirmBookingSheetProps) {
  const { orders, clientWave3 } = ru;
  return (
    <AppSheet
      visible={visible}
      onClose={onClose}
      locked={sending}
      scroll
      title={orders.confirmTitle}
      footer={
        <View style={styles.footer}>
          <ErrorLine text={error} />
          <PrimaryButton
            large
            title={sending ? clientWave3.confirm.sending : orders.confirmYes}
            disabled={!view?.money}
            busy={sending}
            onPress={onConfirm}
          />
          <TextButton title={orders.confirmNo} tone="muted" disabled={sending} onPress={onClose} />
        </View>
      }
    >
      <View style={styles.body}>
        {view && (
          <>
            <ConfirmTable rows={view.what} />
            {view.money ? <ConfirmTable rows={view.money} /> : <PricesStatus />}
          </>
        )}
        <AppText variant="hint">{orders.confirmText}</AppText>
      </View>
    </AppSheet>
  );
}

const styles = StyleSheet.create({
  body: { gap: 12 },
  footer: { gap: 8 },
});
