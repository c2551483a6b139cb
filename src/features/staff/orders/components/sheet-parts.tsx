/*
 * Supplies the form pieces that the order sheets share: long text fields with limits from the
 * domain, a spaced row of confirm buttons, and a form asking for a reason. The reason form owns
 * its two texts and reports them only on confirmation.
 */
import { ORDER_LIMITS } from '@tavo/domain/orders';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { ru } from '@/i18n';
import { ConfirmButtons, type ConfirmButtonsProps } from '@/ui/controls/confirm-buttons';
import { AppField } from '@/ui/controls/field';

interface TextProps {
  value: string;
  onChangeText: (text: string) => void;
}

/**
 * A placeholder disappears once something is typed, so the same text also serves as the label for
 * screen readers.
 */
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

/**
 * The style comes after the spread and therefore wins over one passed by the caller.
 */
export function SheetButtons(props: ConfirmButtonsProps) {
  return <ConfirmButtons {...props} style={styles.buttons} />;
}

/**
 * Both props are left out because the form sets them itself, from the reason typed.
 */
interface ReasonFormProps extends Omit<ConfirmButtonsProps, 'disabled' | 'onConfirm'> {
  placeholder: string;
  /** Both texts come trimmed. */
  onSend: (reason: string, clientNote: string) => void;
}

/** Why staff cancel, and what they tell the rider about it. */
export function ReasonForm({ placeholder, onSend, ...buttons }: ReasonFormProps) {
  // A reason is required and spaces do not count: "  " trims to an empty string and keeps the
  // confirm button disabled, while " late " is sent as "late". The note to the client may stay
  // empty.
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

const styles = StyleSheet.create({ buttons: { marginTop: 18 } });
