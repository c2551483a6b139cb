/*
 * Draws one notification of the feed as a pressable card, from fields already worded by the view
 * functions. An unread look comes from `fresh` alone, which adds the side bar and the title
 * colour.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/display/text';
import { themedStyles } from '@/ui/theme/theme';
import { brand, fonts, radii } from '@/ui/theme/tokens';
import type { FeedCard } from '../notification-views';

/**
 * `onPress` is not part of `FeedCard`: the list supplies it, bound to the card's id.
 */
export function NotificationCard({
  title,
  text,
  time,
  fresh,
  onPress,
}: FeedCard & { onPress: () => void }) {
  const styles = useStyles();
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="button"
      accessibilityLabel={title}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
    >
      {fresh && <View style={styles.bar} />}
      <AppText style={[styles.title, fresh && styles.freshTitle]}>{title}</AppText>
      {text !== null && <AppText style={styles.text}>{text}</AppText>}
      <AppText variant="hint">{time}</AppText>
    </Pressable>
  );
}

/**
 * The bar is positioned absolutely, so showing it doesn't shift the text or add a gap. `overflow:
 * 'hidden'` on the card clips the bar to the rounded corners.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    card: {
      gap: 3,
      paddingVertical: 12,
      paddingHorizontal: 16,
      borderRadius: radii.l,
      overflow: 'hidden',
      backgroundColor: palette.surface2,
    },
    pressed: { opacity: 0.8 },
    bar: {
      position: 'absolute',
      top: 0,
      bottom: 0,
      left: 0,
      width: 4,
      backgroundColor: brand.accent,
    },
    title: fonts.semibold,
    freshTitle: { color: palette.accentInk },
    text: { fontSize: 14.5, lineHeight: 20, color: palette.textMuted },
  }),
);
