/*
 * Draws the stories as a horizontal strip of cards and reports a tap by the card's position in the
 * given list. A card shows its thumbnail under a dark gradient, or a plain coloured face when
 * there is no picture to draw. The row keeps no state: what has been seen comes from outside and
 * changes the ring and the spoken label.
 */
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { ru } from '@/i18n';
import { backgroundImage } from '@/platform/background-image/background-image';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { Picture } from '@/ui/display/picture';
import { palettes } from '@/ui/theme/theme';
import { brand, CONTROL_TEXT_SCALE, fonts } from '@/ui/theme/tokens';
import { captionSize } from './caption-size';
import { storyImage } from './story-image';
import { type Story, thumbOf } from './story-list';

export interface StoriesRowProps {
  stories: readonly Story[];
  /** The ids of the stories whose ring is grey. */
  seen: readonly string[];
  /**
   * Gets the place in `stories`, so whoever opens the player must count in the same list.
   */
  onOpen: (position: number) => void;
}

/** Runs from edge to edge of a screen with the usual side margins. */
export function StoriesRow({ stories, seen, onOpen }: StoriesRowProps) {
  // With nothing to show, even the top margin goes.
  if (stories.length === 0) return null;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.row}
      contentContainerStyle={styles.cards}
    >
      {stories.map((story, position) => (
        <StoryCard
          key={story.id}
          story={story}
          isSeen={seen.includes(story.id)}
          onPress={() => onOpen(position)}
        />
      ))}
    </ScrollView>
  );
}

interface StoryCardProps {
  story: Story;
  isSeen: boolean;
  onPress: () => void;
}

/**
 * The caption lies over the picture, so its colour and the shade depend on whether there is one.
 */
function StoryCard({ story, isSeen, onPress }: StoryCardProps) {
  // The system's text scale goes into the caption size together with the title;
  // `maxFontSizeMultiplier` separately limits how far the text grows.
  const { fontScale } = useWindowDimensions();
  const thumb = thumbOf(story);
  // Null in two cases: the story is a card without a picture, or its built-in path is unknown.
  // Both get the plain look.
  const picture = thumb === null ? null : storyImage(thumb);
  // The grey ring can't be heard, so an unseen story gets a label of its own for screen readers.
  return (
    <PressableScale
      scaleTo={0.95}
      accessibilityLabel={isSeen ? story.title : ru.stories.unseen(story.title)}
      onPress={onPress}
      style={[styles.ring, isSeen && styles.seenRing]}
    >
      <View style={[styles.inner, picture === null && styles.plain]}>
        {picture !== null && (
          <>
            <Picture source={picture} contentFit="cover" transition={200} style={styles.picture} />
            <View style={styles.shade} />
          </>
        )}
        <Text
          numberOfLines={4}
          maxFontSizeMultiplier={CONTROL_TEXT_SCALE}
          style={[
            styles.caption,
            captionSize(story.title, fontScale),
            picture === null && styles.plainCaption,
          ]}
        >
          {story.title}
        </Text>
      </View>
    </PressableScale>
  );
}

/**
 * The −16 margin and the 16 padding belong together: cards scroll to the screen's edges, yet the
 * first one starts in line with the rest of the page. Border and padding take 4 from each side of
 * the ring, which leaves 68 by 92 for the card.
 */
const styles = StyleSheet.create({
  row: { flexGrow: 0, marginTop: 8, marginHorizontal: -16 },
  cards: { gap: 10, paddingHorizontal: 16 },
  ring: {
    width: 76,
    height: 100,
    padding: 2,
    borderWidth: 2,
    borderRadius: 20,
    borderColor: brand.accent,
  },
  seenRing: { borderColor: '#5d6064' },
  inner: { flex: 1, borderRadius: 15, overflow: 'hidden', backgroundColor: palettes.dark.bg },
  plain: { backgroundColor: brand.accent },
  picture: StyleSheet.absoluteFill,
  shade: {
    ...StyleSheet.absoluteFill,
    ...backgroundImage('linear-gradient(180deg, rgba(0,0,0,0) 20%, rgba(0,0,0,0.7) 100%)'),
  },
  caption: {
    ...fonts.semibold,
    position: 'absolute',
    left: 7,
    right: 7,
    bottom: 7,
    color: palettes.dark.text,
  },
  plainCaption: { color: brand.onAccent },
});
