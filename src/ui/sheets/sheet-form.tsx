/*
 * Lays out a form inside a sheet and runs its saving through the `Action` it is given, whose
 * `busy` and `error` drive the buttons and the error line.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Action } from '@/core/use-action';
import { ru } from '@/i18n';
import { PrimaryButton, TextButton } from '../controls/buttons';
import { ErrorLine } from '../display/error-line';
import { SheetActions } from './sheet';

/**
 * `disabled` blocks saving alone, for example while the fields are incomplete; cancelling stays
 * possible until `saving.busy` is true.
 */
interface SheetFormProps {
  saving: Action;
  saveTitle: string;
  disabled?: boolean;
  onSave: () => Promise<void>;
  onCancel: () => void;
  children: ReactNode;
}

/** Fields, then what went wrong, then the two buttons. */
export function SheetForm({
  saving,
  saveTitle,
  disabled,
  onSave,
  onCancel,
  children,
}: SheetFormProps) {
  // The save button hands `onSave` to `saving.run` instead of calling it, so that the action can
  // follow the promise. `void` drops the result: the outcome is read from `saving`.
  return (
    <>
      {children}
      <ErrorLine text={saving.error} style={styles.error} />
      <View style={styles.actions}>
        <SheetActions>
          <TextButton
            tone="muted"
            title={ru.common.cancel}
            disabled={saving.busy}
            onPress={onCancel}
            style={styles.half}
          />
          <PrimaryButton
            title={saveTitle}
            busy={saving.busy}
            disabled={disabled}
            onPress={() => void saving.run(onSave)}
            style={styles.half}
          />
        </SheetActions>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  error: { marginTop: 12 },
  actions: { marginTop: 18 },
  half: { flex: 1, paddingHorizontal: 16 },
});
