import { StyleSheet, Text, View } from 'react-native';
import { ru } from '@/i18n';
import { PrimaryButton, TextButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { AppSheet } from '@/ui/sheets/sheet';
import { themedStyles } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import type { ConfirmView } from '../confirm-view';
import { ConfirmTable } from './confirm-table';

interface ConfirmBookingSheetProps {
  visible: boolean;
  view: ConfirmView | null;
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
  const styles = useStyles();
  const { orders, clientWave3 } = ru;
  return (
    <AppSheet
      visible={visible}
      onClose={onClose}
      locked={sending}
      scroll
      title={orders.confirmTitle}
      footer={
        <View style={layout.footer}>
          {error !== null && (
            <Text accessibilityRole="alert" style={styles.error}>
              {error}
            </Text>
          )}
          <PrimaryButton
            large
            title={sending ? clientWave3.confirm.sending : orders.confirmYes}
            busy={sending}
            onPress={onConfirm}
          />
          <TextButton title={orders.confirmNo} tone="muted" disabled={sending} onPress={onClose} />
        </View>
      }
    >
      <View style={layout.body}>
        {view && (
          <>
            <ConfirmTable rows={view.what} />
            <ConfirmTable rows={view.money} />
          </>
        )}
        <AppText variant="hint">{orders.confirmText}</AppText>
      </View>
    </AppSheet>
  );
}

const layout = StyleSheet.create({
  body: { gap: 12 },
  footer: { gap: 8 },
});

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    error: {
      ...fonts.medium,
      fontSize: 14,
      lineHeight: 20,
      textAlign: 'center',
      color: palette.danger,
    },
  }),
);
