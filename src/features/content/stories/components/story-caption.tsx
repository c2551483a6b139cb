import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { backgroundImage } from '@/platform/background-image/background-image';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { palettes } from '@/ui/theme/theme';
import { brand, CONTROL_TEXT_SCALE, fonts, radii } from '@/ui/theme/tokens';
import type { Story } from '../story-list';

/** Room for the bars and the close button. */
const TOP_ROOM = 64;

/** The words and the button at the foot of a story. Only the button takes touches. */
export function StoryCaption({ story, onCta }: { story: Story; onCta: () => void }) {
  const { top, bottom } = useSafeAreaInsets();
  const { title, text, cta } = story;
  return (
    <View style={styles.layer}>
      <View style={[styles.shade, { paddingTop: top + TOP_ROOM, paddingBottom: bottom + 20 }]}>
        <View style={styles.words}>
          {/* Large as it is. Nothing scrolls here, so the room goes to the text. */}
          <Text role="heading" maxFontSizeMultiplier={1} style={styles.title}>
            {title}
          </Text>
          {text !== '' && (
            <Text adjustsFontSizeToFit style={styles.text}>
              {text}
            </Text>
          )}
        </View>
        {cta && (
          <PressableScale accessibilityLabel={cta.label} onPress={onCta} style={styles.button}>
            <Text numberOfLines={1} maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={styles.label}>
              {cta.label}
            </Text>
          </PressableScale>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  shade: {
    flexShrink: 1,
    paddingHorizontal: 20,
    gap: 16,
    pointerEvents: 'box-none',
    // Dark where the words begin, however far up the picture they reach.
    ...backgroundImage(
      `linear-gradient(180deg, rgba(0,0,0,0) 0%, rgba(0,0,0,0.5) ${TOP_ROOM}px, rgba(0,0,0,0.78) 100%)`,
    ),
  },
  words: { flexShrink: 1, gap: 8, pointerEvents: 'none' },
  title: { ...fonts.semibold, fontSize: 28, lineHeight: 32, color: palettes.dark.text },
  text: {
    ...fonts.regular,
    flexShrink: 1,
    overflow: 'hidden',
    fontSize: 15,
    color: palettes.dark.text,
  },
  button: {
    height: 54,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderRadius: radii.sheetButton,
    backgroundColor: brand.accent,
  },
  label: { ...fonts.semibold, fontSize: 15.5, color: brand.onAccent },
});
