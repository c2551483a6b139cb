import { ORDER_LIMITS } from '@tavo/domain/orders';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { DangerButton, GhostButton, PrimaryButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { SheetActions } from '@/ui/sheets/sheet';

interface TextProps {
  value: string;
  onChangeText: (text: string) => void;
}

function LongField(props: TextProps & { placeholder: string; maxLength: number }) {
  return <AppField multiline accessibilityLabel={props.placeholder} {...props} />;
}

export function ClientNoteField(props: TextProps) {
  return (
    <LongField
      placeholder={ru.orderTimeline.publicNote}
      maxLength={ORDER_LIMITS.clientNoteMax}
      {...props}
    />
  );
}

interface SheetButtonsProps {
  confirmTitle: string;
  closeTitle?: string;
  danger?: boolean;
  disabled?: boolean;
  busy: boolean;
  onConfirm: () => void;
  onClose: () => void;
}

export function SheetButtons(props: SheetButtonsProps) {
  const { confirmTitle, closeTitle = ru.staffOrderCard.sheetCancel, danger, disabled } = props;
  const { busy, onConfirm, onClose } = props;
  const ConfirmButton = danger ? DangerButton : PrimaryButton;
  return (
    <View style={styles.buttons}>
      <SheetActions>
        <GhostButton title={closeTitle} disabled={busy} onPress={onClose} style={styles.close} />
        <ConfirmButton
          title={confirmTitle}
          busy={busy}
          disabled={disabled}
          onPress={onConfirm}
          style={styles.confirm}
        />
      </SheetActions>
    </View>
  );
}

interface ReasonFormProps extends Omit<SheetButtonsProps, 'disabled' | 'onConfirm'> {
  placeholder: string;
  /** Both texts come trimmed. */
  onSend: (reason: string, clientNote: string) => void;
}

/** Why staff cancel, and what they tell the rider about it. */
export function ReasonForm({ placeholder, onSend, ...buttons }: ReasonFormProps) {
  const [reason, setReason] = useState('');
  const [clientNote, setClientNote] = useState('');
  return (
    <>
      <LongField
        placeholder={placeholder}
        maxLength={ORDER_LIMITS.cancelReasonMax}
        value={reason}
        onChangeText={setReason}
      />
      <ClientNoteField value={clientNote} onChangeText={setClientNote} />
      <SheetButtons
        {...buttons}
        disabled={reason.trim() === ''}
        onConfirm={() => onSend(reason.trim(), clientNote.trim())}
      />
    </>
  );
}

const styles = StyleSheet.create({
  buttons: { marginTop: 18 },
  close: { flex: 2 },
  confirm: { flex: 3 },
});
