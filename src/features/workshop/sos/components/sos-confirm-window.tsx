/*
 * Asks the rider to confirm an emergency call with a tick and then a press, over a blurred view of
 * the screen behind. The tick is kept as the sign-in it was made under, so a change of account
 * undoes it without any reset. Once the check passes, the window starts the call in the shared sos
 * store and then tells its parent; it doesn't close itself. Voice calls stay in reach at the
 * bottom and need no tick.
 */
import { BlurView } from 'expo-blur';
import { type RefObject, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { session, useAuthContext } from '@/core/session/session';
import type { AuthContext } from '@/core/session/session-state';
import { ru } from '@/i18n';
import { DangerButton, TextButton } from '@/ui/controls/buttons';
import { CheckRow } from '@/ui/controls/selection';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { reduceMotion } from '@/ui/motion/motion';
import { useCoverScreens } from '@/ui/sheets/open-windows';
import { useTheme } from '@/ui/theme/theme';
import { sos } from '../sos';
import { confirmStep } from '../sos-views';
import { SosBadge } from './sos-badge';
import { VoiceCalls } from './voice-calls';

interface SosConfirmWindowProps {
  /**
   * The view to blur. Without it the blur method is set to none, so the window can also be used
   * where there is no such view to point at.
   */
  blurTarget?: RefObject<View | null>;
  onCancel: () => void;
  onConfirmed?: () => void;
}

export function SosConfirmWindow({ blurTarget, onCancel, onConfirmed }: SosConfirmWindowProps) {
  const { mode, textMuted } = useTheme();
  // The top inset pads the scrolled content and the bottom one the foot, which stays outside the
  // scroll. A bottom inset of 34 makes 58 of padding there.
  const { top, bottom } = useSafeAreaInsets();
  // Reports the screens as covered for as long as the window is mounted.
  useCoverScreens();
  const context = useAuthContext();
  // The tick of one sign-in confirms nothing for the next.
  const [tickedIn, setTickedIn] = useState<AuthContext | null>(null);
  // Worked out on each render and not stored: after a new sign-in the contexts differ and the box
  // shows empty at once. The null check keeps "no tick" from ever counting as a match.
  const ticked = tickedIn !== null && tickedIn === context;

  function call() {
    // The disabled button isn't enough. The sign-in can change between the last render and the
    // press, when ticked is still true from the old render, so the session itself is asked whether
    // the ticked context is still current.
    if (!confirmStep(ticked).go || !session.isAuthContextCurrent(tickedIn)) return;
    // Not awaited: the parent hears of the confirmation right away, whatever becomes of the call,
    // and the outcome is read from the store.
    sos.start(true);
    onConfirmed?.();
  }

  return (
    <Animated.View
      role="dialog"
      aria-modal
      aria-label={ru.clientFix5.sosConfirmTitle}
      entering={FadeIn.duration(180).reduceMotion(reduceMotion())}
      exiting={FadeOut.duration(150).reduceMotion(reduceMotion())}
      style={StyleSheet.absoluteFill}
    >
      <BlurView
        intensity={80}
        tint={mode}
        blurTarget={blurTarget}
        blurMethod={blurTarget ? 'dimezisBlurViewSdk31Plus' : 'none'}
        style={StyleSheet.absoluteFill}
      />
      <ScrollView contentContainerStyle={[styles.room, { paddingTop: top }]}>
        {/* Older phones don't blur: the words need a ground of their own. */}
        <Card style={styles.card}>
          <View style={styles.head}>
            <SosBadge size={84} />
            <AppText variant="heading">{ru.clientFix5.sosConfirmTitle}</AppText>
            <AppText color={textMuted} style={styles.hint}>
              {ru.sos.confirmHint}
            </AppText>
          </View>
          <CheckRow
            label={ru.sos.confirmCheck}
            checked={ticked}
            onChange={(checked) => setTickedIn(checked ? context : null)}
          />
          <DangerButton title={ru.clientFix5.sosConfirmCall} disabled={!ticked} onPress={call} />
          <TextButton tone="muted" title={ru.sos.cancel} onPress={onCancel} />
        </Card>
      </ScrollView>
      <View style={[styles.foot, { paddingBottom: bottom + 24 }]}>
        <VoiceCalls />
      </View>
    </Animated.View>
  );
}

/**
 * The room grows to the full height, which centres a card that fits, and a card taller than the
 * screen, as with large system fonts, can still be scrolled to its buttons.
 */
const styles = StyleSheet.create({
  room: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 20 },
  foot: { paddingTop: 10, paddingHorizontal: 16 },
  card: { width: '100%', maxWidth: 420, gap: 8, paddingTop: 26, paddingBottom: 10 },
  head: { alignItems: 'center', gap: 12, marginBottom: 4 },
  hint: { textAlign: 'center' },
});
