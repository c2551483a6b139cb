/*
 * Shows the current chat alert as a floating card that slides in, can be pressed to open its chat,
 * and slides out upwards. The store's alert drives it, while a local copy, `seen`, is what gets
 * drawn, so the card keeps its text after the store has been emptied. One animated value carries
 * both opacity and position through the whole passage.
 */
import { useEffect, useState } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { FreshButtons } from '@/ui/controls/fresh-buttons';
import { AppText } from '@/ui/display/text';
import { move } from '@/ui/motion/basic-motion';
import { BESIDE_FIRST_BUTTON } from '@/ui/navigation/header-layout';
import { openScreen } from '@/ui/navigation/open-screen';
import { HOLD_MS } from '@/ui/screens/steady-places';
import { shadowFloating } from '@/ui/theme/palettes';
import { themedStyles } from '@/ui/theme/theme';
import { brand, fonts } from '@/ui/theme/tokens';
import { Glyph } from '../conversation/glyph';
import { dismissChatAlert, useChatAlert } from './chat-alerts';

const SLIDE = 14;

/** Tells of a new message over whatever screen is open. */
export function ChatAlertBanner() {
  const styles = useStyles();
  const { top } = useSafeAreaInsets();
  const alert = useChatAlert();
  // Stays for as long as it fades, while the store is empty again.
  const [seen, setSeen] = useState(alert);
  // From below (0) to its place (1), and on upwards (2).
  const [way] = useState(() => new Animated.Value(0));

  // A new alert starts again from below, even if another is still on show or fading. The cleanup
  // that `move` gives back runs before the next effect.
  useEffect(() => {
    if (alert) {
      setSeen(alert);
      way.setValue(0);
      return move(way, 1, 220);
    }
    // If a new alert comes during the fade, the cleanup sets this first, so the end of the old
    // fade cannot clear the new card.
    let isOver = false;
    move(way, 2, 180, () => isOver || setSeen(null));
    return () => {
      isOver = true;
    };
  }, [alert, way]);

  if (seen === null) return null;
  // Maps the three stages to a style value. Halfway in, at 0.5, opacity is 0.5 and the card is 7
  // below its place; at 1.5 it is 7 above.
  const along = (outputRange: number[]) => way.interpolate({ inputRange: [0, 1, 2], outputRange });
  const motion = {
    opacity: along([0, 1, 0]),
    transform: [{ translateY: along([SLIDE, 0, -SLIDE]) }],
  };
  // The key mounts the buttons anew for each alert, so the deaf time starts over when one card
  // replaces another. While the card fades, `alert` is null and a press does nothing.
  return (
    <Animated.View aria-live="polite" style={[styles.place, { top: top + 8 }, motion]}>
      <FreshButtons key={seen.key} deafMs={HOLD_MS}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`${seen.title}: ${seen.text}`}
          disabled={alert === null}
          onPress={() => {
            // Empties the store, which starts the fade; `seen` still holds the address for the
            // next line.
            dismissChatAlert();
            openScreen(seen.href);
          }}
          style={styles.card}
        >
          <View style={styles.circle}>
            <Glyph name="bubble" color={brand.onAccent} />
          </View>
          <View style={styles.texts}>
            <AppText numberOfLines={1} style={fonts.semibold}>
              {seen.title}
            </AppText>
            <AppText variant="hint" numberOfLines={2}>
              {seen.text}
            </AppText>
          </View>
        </Pressable>
      </FreshButtons>
    </Animated.View>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    place: { position: 'absolute', left: BESIDE_FIRST_BUTTON, right: 12 },
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      padding: 12,
      borderRadius: 22,
      borderWidth: 1,
      borderColor: palette.border,
      backgroundColor: palette.surface,
      boxShadow: shadowFloating(palette),
    },
    circle: {
      width: 42,
      height: 42,
      borderRadius: 21,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: brand.accent,
    },
    texts: { flex: 1 },
  }),
);
