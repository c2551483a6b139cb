/*
 * Lets the rider delete the account after a second question. The button only opens the sheet; the
 * request starts when the sheet is confirmed. `useAction` supplies the busy state for the sheet
 * and the failure text for the line under the button.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/use-action';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { ErrorLine } from '@/ui/display/error-line';
import { KeepInView } from '@/ui/screens/keep-in-view';
import { ConfirmSheet } from '@/ui/sheets/confirm-sheet';
import { deleteAccount } from '../profile';
import { deletionFailureText } from '../profile-form';

/** The floating tab bar covers the screen's lower edge. */
const TAB_BAR_ROOM = 100;

export function DeleteAccount() {
  const [isAsking, setIsAsking] = useState(false);
  const { busy, error, run } = useAction(deletionFailureText);

  async function confirm() {
    // Awaited before the sheet closes, so that the sheet can show `busy` while the deletion runs.
    // The failure text belongs to the screen beneath, not to the sheet.
    await run(deleteAccount);
    setIsAsking(false);
  }

  return (
    <View>
      <TextButton
        small
        tone="danger"
        title={ru.profile.deleteAccount}
        onPress={() => setIsAsking(true)}
      />
      <KeepInView message={error} roomBelow={TAB_BAR_ROOM}>
        <ErrorLine text={error} style={styles.error} />
      </KeepInView>
      <ConfirmSheet
        visible={isAsking}
        danger
        title={ru.profile.deleteAccount}
        text={ru.profile.deleteConfirm}
        confirmTitle={ru.profile.deleteYes}
        busy={busy}
        onConfirm={() => void confirm()}
        onCancel={() => setIsAsking(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({ error: { textAlign: 'center' } });
