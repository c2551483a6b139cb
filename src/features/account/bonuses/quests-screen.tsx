/*
 * Draws the quests screen: a heading with a back button, a subtitle, and a card that says there
 * are no quests while `QUESTS` is empty. It holds no state and loads nothing, as the list is a
 * constant of the app.
 */
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { BackButton } from '@/ui/navigation/back-button';
import { goBackOr } from '@/ui/navigation/go-back';
import { AppScreen } from '@/ui/screens/screens';
import { QUESTS } from './quests';

/**
 * The back button names the profile as the place to go for want of a screen to go back to. The
 * heading and the subtitle don't depend on the list.
 */
export function QuestsScreen() {
  return (
    <AppScreen>
      <View style={styles.head}>
        <BackButton tone="surface" onPress={() => goBackOr('/profile')} />
        <AppText variant="heading">{ru.quests.title}</AppText>
      </View>
      <AppText variant="hint">{ru.quests.subtitle}</AppText>
      {QUESTS.length === 0 && (
        <Card style={styles.empty}>
          <AppText variant="cardTitle" style={styles.centred}>
            {ru.quests.emptyTitle}
          </AppText>
          <AppText variant="hint" style={styles.centred}>
            {ru.quests.emptyText}
          </AppText>
        </Card>
      )}
    </AppScreen>
  );
}

const styles = StyleSheet.create({
  head: { paddingVertical: 12, flexDirection: 'row', alignItems: 'center', gap: 14 },
  empty: { marginTop: 18, paddingVertical: 32, gap: 8 },
  centred: { textAlign: 'center' },
});
