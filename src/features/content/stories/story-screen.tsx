/*
 * Decides what a story link shows. A position plays the list already at hand; a content id first
 * reloads the publications, then leads to relocation news or to the player at that story. Loading,
 * failure and a story that is gone each get a notice with a way out. The start is fixed when the
 * player mounts, so the reload has to finish before that.
 */
import type { PublicContent } from '@tavo/contract/schemas/content';
import { useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoad } from '@/core/use-load';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { useOnView } from '@/ui/navigation/use-on-view';
import { AppScreen } from '@/ui/screens/screens';
import { content, useContent } from '../publications/content';
import { RelocationNewsView } from '../relocation/relocation-news-view';
import { pendingRelocation } from '../relocation/relocation-rules';
import { StoryPlayer } from './components/story-player';
import { leaveStories } from './leave-stories';
import { storyStartIndex } from './story-queue';
import { useStories } from './use-stories';

interface Wanted {
  /** A place in the home tab's row. */
  index?: string;
  /** One publication, named by a notification. */
  contentId?: string;
}

export function StoryScreen() {
  const { index, contentId } = useLocalSearchParams<{ index?: string; contentId?: string }>();
  if (!contentId) return <Stories index={index} />;
  // The key remounts everything for another notification, so it loads again and picks a new start.
  return <ReloadedStories key={contentId} contentId={contentId} />;
}

/** A notification may be older than the publication's end, or newer than what is loaded. */
function ReloadedStories({ contentId }: { contentId: string }) {
  const { status, reload } = useLoad(loadStories, '');
  if (status === 'loading') return <Notice text={ru.stories2212.loading} />;
  if (status === 'error') return <Notice text={ru.stories2212.loadFailed} onRetry={reload} />;
  return <Publication id={contentId} />;
}

function Publication({ id }: { id: string }) {
  const items = useContent((state) => state.items);
  // Relocation news are left out of the story list, so they must be caught here, or the id would
  // be reported as unavailable.
  const news = items.find((item) => item.id === id && item.relocation);
  return news ? <ReopenedNews item={news} /> : <Stories contentId={id} />;
}

/** News of a move that the user hasn't closed yet lie over every screen already. */
function ReopenedNews({ item }: { item: PublicContent }) {
  // Pending means that the seen ids don't yet settle this item; it turns false once the news are
  // closed elsewhere.
  const isPending = useContent(({ seen }) => pendingRelocation([item], seen) !== null);
  // Remembers the state at opening. News pending then are drawn by the layer above, so this screen
  // stays empty and leaves after they are closed; otherwise it draws them itself.
  const [wasPending] = useState(isPending);
  const isOnView = useOnView();
  // Waits for the screen to be on view, since going back from beneath another screen would close
  // that one.
  const hasClosed = wasPending && !isPending && isOnView;
  useEffect(() => {
    if (hasClosed) leaveStories();
  }, [hasClosed]);
  return wasPending ? null : <RelocationNewsView item={item} onClose={leaveStories} />;
}

async function loadStories() {
  await content.load();
  // The outcome of the load is read from the store and a failure thrown, which is what brings up
  // the notice with the retry button.
  const { status, loadFailed } = content.store.getState();
  if (loadFailed || status !== 'ready') throw new Error('the stories did not load');
}

function Stories({ index, contentId }: Wanted) {
  const stories = useStories();
  // Chosen once: what later loads change is the running player's business.
  const [start] = useState(() => storyStartIndex(stories, contentId, index));
  // Only a content id can give null; a bad position starts at the first story.
  if (start === null) return <Notice text={ru.stories2212.unavailable} />;
  return <StoryPlayer stories={stories} start={start} />;
}

/**
 * Closing is possible in each case; retrying only where the caller passes a way to do it.
 */
function Notice({ text, onRetry }: { text: string; onRetry?: () => void }) {
  return (
    <AppScreen scroll={false}>
      <View style={styles.notice}>
        <AppText style={styles.text}>{text}</AppText>
        {onRetry && <TextButton title={ru.common.retry} onPress={() => onRetry()} />}
        <TextButton title={ru.common.close} onPress={leaveStories} />
      </View>
    </AppScreen>
  );
}

const styles = StyleSheet.create({
  notice: { flex: 1, justifyContent: 'center', paddingHorizontal: 16 },
  text: { textAlign: 'center', marginBottom: 16 },
});
