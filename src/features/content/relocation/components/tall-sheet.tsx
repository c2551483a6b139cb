/*
 * A modal panel, 92% of the screen high, that slides up from the bottom with a fixed header over
 * scrolling content. The backdrop, the cross, a drag down on the handle and a swipe from the left
 * edge all lead to the same onClose. The sheet keeps no open state of its own: it stays until the
 * parent stops rendering it.
 */
import type { ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ru } from '@/i18n';
import { touchAction } from '@/platform/gestures/touch-action';
import { CrossIcon } from '@/ui/controls/cross-icon';
import { IconButton } from '@/ui/controls/icon-button';
import { AppModal } from '@/ui/sheets/app-modal';
import { themedStyles, useTheme } from '@/ui/theme/theme';
import { radii } from '@/ui/theme/tokens';
import { useCloseGestures } from './use-close-gestures';

interface TallSheetProps {
  label: string;
  /** It opens by itself. */
  unasked?: boolean;
  onClose: () => void;
  /** Lies over the panel and doesn't scroll. */
  overlay: ReactNode;
  children: ReactNode;
}

export function TallSheet({ label, unasked, onClose, overlay, children }: TallSheetProps) {
  const styles = useStyles();
  const { text } = useTheme();
  // Goes into the panel's bottom padding, so the content ends above the system's own area while
  // the panel's fill still reaches the edge.
  const { bottom } = useSafeAreaInsets();
  // dragDown is tied to the handle alone, which leaves vertical drags on the content to the scroll
  // view. edgeSwipe wraps the whole screen, but its hit area is just the strip of 32 at the left.
  const { dragDown, edgeSwipe } = useCloseGestures(onClose);
  // The backdrop comes first and so lies under the panel; it is kept out of accessibility and Tab
  // focus, as the cross offers the same action. The overlay comes after the scroll view, so it is
  // drawn over the content, and the panel's hidden overflow clips it to the rounded corners.
  return (
    <AppModal label={label} animation="slide" unasked={unasked} onClose={onClose}>
      <GestureDetector gesture={edgeSwipe} touchAction="pan-y">
        <View style={styles.screen}>
          <Pressable accessible={false} tabIndex={-1} onPress={onClose} style={styles.backdrop} />
          <View style={[styles.panel, { paddingBottom: bottom }]}>
            <View style={styles.header}>
              <GestureDetector gesture={dragDown}>
                <View aria-hidden style={styles.handleArea}>
                  <View style={styles.handle} />
                </View>
              </GestureDetector>
              <IconButton accessibilityLabel={ru.common.close} onPress={onClose}>
                <CrossIcon color={text} />
              </IconButton>
            </View>
            <ScrollView style={styles.scroll} contentContainerStyle={styles.body}>
              {children}
            </ScrollView>
            {overlay}
          </View>
        </View>
      </GestureDetector>
    </AppModal>
  );
}

const SIDE = 20;
/**
 * Added to the header's left padding (20 + 40 = 60) to balance the cross on the right, so that the
 * handle sits in the middle of the panel.
 */
const CLOSE_BUTTON = 40;

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    screen: { flex: 1, justifyContent: 'flex-end' },
    backdrop: { ...StyleSheet.absoluteFill, backgroundColor: palette.backdrop },
    panel: {
      height: '92%',
      overflow: 'hidden',
      borderTopLeftRadius: radii.card,
      borderTopRightRadius: radii.card,
      backgroundColor: palette.surface,
    },
    header: {
      flexDirection: 'row',
      alignItems: 'center',
      paddingLeft: SIDE + CLOSE_BUTTON,
      paddingRight: SIDE,
    },
    handleArea: { flex: 1, height: 60, alignItems: 'center', justifyContent: 'center' },
    handle: { width: 40, height: 4, borderRadius: 2, backgroundColor: palette.textMuted },
    scroll: touchAction('pan-y'),
    body: { gap: 16, paddingHorizontal: SIDE, paddingBottom: SIDE },
  }),
);
