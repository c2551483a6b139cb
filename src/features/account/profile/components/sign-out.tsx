/*
 * Offers the sign-out button with a note under it; `useSignOut` does the leaving, and its
 * `isLeaving` keeps the button busy meanwhile, so this component holds no state of its own.
 */
import { StyleSheet } from 'react-native';
import { useSignOut } from '@/core/session/use-sign-out';
import { ru } from '@/i18n';
import { DangerButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';

export function SignOut() {
  const { isLeaving, signOut } = useSignOut();
  return (
    <>
      <DangerButton
        title={ru.profile.signOut}
        onPress={signOut}
        busy={isLeaving}
        style={styles.button}
      />
      <AppText variant="hint" style={styles.note}>
        {ru.profile.signOutNote}
      </AppText>
    </>
  );
}

const styles = StyleSheet.create({ button: { marginTop: 8 }, note: { textAlign: 'center' } });
