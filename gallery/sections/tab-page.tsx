/*
 * Fills a screen that has a tab bar with fourteen cards, each showing its own number in a toast.
 * The header button replaces the route instead of pushing one, so this page isn't left in the
 * history.
 */
import { router } from 'expo-router';

import { AppScreen, AppText, Card, PanelButton, showToast } from '@/ui/kit';

/** A page long enough to scroll under the tab bar. */
export function TabPage() {
  // The index can serve as the key because the list is fixed: no card is added, removed or moved.
  return (
    <AppScreen
      tabBar
      header={
        <PanelButton
          title="В галерею"
          onPress={() => router.replace('/')}
          style={{ marginTop: 12 }}
        />
      }
    >
      {Array.from({ length: 14 }, (_card, index) => (
        <Card
          key={index}
          style={{ marginTop: 12 }}
          onPress={() => showToast(`Карточка ${index + 1}`)}
        >
          <AppText>{`Карточка ${index + 1}`}</AppText>
        </Card>
      ))}
    </AppScreen>
  );
}
