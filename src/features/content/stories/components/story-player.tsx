/*
 * Plays stories over the full screen. usePlayback says which story is current and what its button
 * does; this component draws that story and hands the playback on to the touch area, the bars and
 * the close button, which drive it or follow it. While there is no story, only the dark background
 * and the status bar remain.
 */
import { StatusBar } from 'expo-status-bar';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ru } from '@/i18n';
import { backgroundImage } from '@/platform/background-image/background-image';
import { CrossIcon } from '@/ui/controls/cross-icon';
import { IconButton } from '@/ui/controls/icon-button';
import { Picture } from '@/ui/display/picture';
import { palettes } from '@/ui/theme/theme';
import { brand } from '@/ui/theme/tokens';
import { storyImage } from '../story-image';
import { fullOf, type Story } from '../story-list';
import { ProgressBars } from './progress-bars';
import { StoryCaption } from './story-caption';
import { TouchArea } from './touch-area';
import { usePlayback } from './use-playback';

interface StoryPlayerProps {
  stories: readonly Story[];
  /** Read once. */
  start: number;
}

/** Always dark, whatever the theme. */
export function StoryPlayer({ stories, start }: StoryPlayerProps) {
  // Everything at the top is measured from this inset. With an inset of 47 the bars lie at 57 and
  // the close button spans 67 to 111, both within the shade, which ends at 157.
  const { top } = useSafeAreaInsets();
  const { playback, story, goCta } = usePlayback(stories, start);
  // The order of the children is their stacking order. The touch area lies over the picture but
  // under the caption, whose layer lets touches through except on its button. The close button
  // comes last, so a press on it doesn't land on the touch area.
  return (
    <View style={styles.screen}>
      <StatusBar style={palettes.dark.statusBar} />
      {story && (
        <>
          <StoryPicture key={story.id} story={story} />
          <View style={[styles.topShade, { height: top + 110 }]} />
          <TouchArea playback={playback} label={story.title} />
          <StoryCaption story={story} onCta={goCta} />
          <ProgressBars playback={playback} top={top + 10} />
          <IconButton
            size={44}
            accessibilityLabel={ru.stories.close}
            onPress={playback.close}
            style={[styles.close, { top: top + 20 }]}
          >
            <CrossIcon color={palettes.dark.text} />
          </IconButton>
        </>
      )}
    </View>
  );
}

/**
 * The player keys it by the story's id, so each story mounts a picture of its own and the previous
 * one doesn't linger while the next loads.
 */
function StoryPicture({ story }: { story: Story }) {
  const uri = fullOf(story);
  // A story without a picture gets a plain fill in the accent colour, and the caption is drawn
  // over it as usual.
  if (uri === null) return <View style={styles.card} />;
  return (
    <Picture
      source={storyImage(uri)}
      contentFit="cover"
      transition={150}
      style={StyleSheet.absoluteFill}
    />
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: palettes.dark.bg },
  card: { ...StyleSheet.absoluteFill, backgroundColor: brand.accent },
  topShade: backgroundImage('linear-gradient(180deg, rgba(0,0,0,0.5) 0%, rgba(0,0,0,0) 100%)'),
  close: { position: 'absolute', right: 12, backgroundColor: 'rgba(0,0,0,0.3)' },
});
