import { StyleSheet, View } from 'react-native';
import { quietly } from '@/core/quietly';
import { session } from '@/core/session/session';
import { SupportEntry } from '@/features/chat/support/support-entry';
import { ru } from '@/i18n';
import { GhostButton } from '@/ui/controls/buttons';
import { AppScreen } from '@/ui/screens/screens';

/** Stands in a tab of which only the support desk and the way out are built yet. */
export function SignOutScreen() {
  return (
    <AppScreen tabBar scroll={false}>
      <View style={styles.content}>
        <SupportEntry />
        <GhostButton title={ru.profile.signOut} onPress={() => void quietly(session.signOut)} />
      </View>
    </AppScreen>
  );
}

const styles = StyleSheet.create({ content: { flex: 1, justifyContent: 'center', gap: 12 } });
