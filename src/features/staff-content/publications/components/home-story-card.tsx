/*
 * Card for the selected home story: picture, origin, title, up to four lines of text and the edit
 * and remove actions. The kind in the entry's `ref` decides the wording and the way the editor is
 * opened. The removal props pass through to `ItemActions`, so the state of the question stays with
 * the parent.
 */
import type { AdminContent } from '@tavo/contract/schemas/content';
import { StyleSheet, View } from 'react-native';
import { thumbOf } from '@/features/content/stories/story-list';
import { ru } from '@/i18n';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { fonts } from '@/ui/theme/tokens';
import type { HomeStoryEntry } from '../home-stories';
import { openContentEditor } from '../open-editor';
import { ItemActions, type RemovalProps } from './item-actions';
import { ItemThumb, StoryThumb } from './pictures';

interface HomeStoryCardProps extends RemovalProps {
  entry: HomeStoryEntry;
  /** The entry's item, when it is news of a move. */
  relocation: AdminContent | undefined;
}

const texts = ru.stories220;

export function HomeStoryCard({
  entry: { story, ref },
  relocation,
  ...removal
}: HomeStoryCardProps) {
  // A built-in story opens the editor by `story`, a publication by `id`. The removal question
  // differs too, since a built-in story can be restored from the same block.
  const isBuiltIn = ref.kind === 'builtin';
  // `busy` is used twice: within `removal` it holds the answers to the question, and as `disabled`
  // it holds the edit and remove buttons, for instance while another story is being restored.
  return (
    <Card accessibilityLabel={texts.homeTitle} style={styles.card}>
      <View style={styles.summary}>
        {relocation ? <ItemThumb item={relocation} /> : <StoryThumb path={thumbOf(story)} />}
        <View style={styles.texts}>
          <AppText variant="hint">{isBuiltIn ? texts.builtIn : texts.publication}</AppText>
          <AppText style={fonts.semibold}>{story.title}</AppText>
        </View>
      </View>
      {story.text !== '' && (
        <AppText variant="hint" numberOfLines={4} style={styles.text}>
          {story.text}
        </AppText>
      )}
      <ItemActions
        {...removal}
        disabled={removal.busy}
        texts={texts}
        question={isBuiltIn ? texts.removeAskBuiltIn : texts.removeAsk}
        onEdit={() => openContentEditor(isBuiltIn ? { story: ref.id } : { id: ref.id })}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: 4, paddingBottom: 6, gap: 4 },
  summary: { flexDirection: 'row', gap: 12 },
  texts: { flex: 1, gap: 2 },
  text: { marginTop: 6 },
});
