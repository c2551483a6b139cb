import { StyleSheet } from 'react-native';
import { quietly } from '@/core/quietly';
import { session } from '@/core/session/session';
import { useAction } from '@/core/use-action';
import { ru } from '@/i18n';
import { DangerButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';

export function SignOut() {
  const { busy, run } = useAction();
  return (
    <>
      <DangerButton
        title={ru.profile.signOut}
        onPress={() => void run(() => quietly(session.signOut))}
        busy={busy}
        style={styles.button}
      />
      <AppText variant="hint" style={styles.note}>
        {ru.profile.signOutNote}
      </AppText>
    </>
  );
}

const styles = StyleSheet.create({ button: { marginTop: 8 }, note: { textAlign: 'center' } });
