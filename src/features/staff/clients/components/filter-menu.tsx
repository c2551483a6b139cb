/*
 * Draws a drop-down of client tabs in a modal, placed by the anchor of its trigger. One animated
 * value drives the opacity, the shift and the scale. Opening starts when the modal reports that it
 * is shown; a tap outside, the modal's own close, the accessibility escape and a choice all close
 * through hide. The owner should unmount the menu on onClosed, since a closed menu does not open
 * again by itself.
 */
import type { ClientTab } from '@tavo/contract/schemas/staff';
import { CLIENT_TABS } from '@tavo/contract/staff';
import { useRef, useState } from 'react';
import {
  Animated,
  Easing,
  Pressable,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { useSafeAreaFrame, useSafeAreaInsets } from 'react-native-safe-area-context';
import { ru } from '@/i18n';
import { hasNativeDriver } from '@/platform/motion/native-driver';
import { isReducedMotion } from '@/platform/motion/reduced-motion';
import { AppText } from '@/ui/display/text';
import { AppModal } from '@/ui/sheets/app-modal';
import { shadowFloating } from '@/ui/theme/palettes';
import { themedStyles } from '@/ui/theme/theme';
import { radii } from '@/ui/theme/tokens';
import { type Anchor, filterMenuPlace } from '../filter-menu-place';
import type { ClientFiltersProps } from './client-filters';
import { CheckIcon } from './icons';

interface FilterMenuProps extends ClientFiltersProps {
  anchor: Anchor;
  /** The menu has faded out. */
  onClosed: () => void;
}

/**
 * The opening slows down towards its end, while the closing speeds up and is shorter: 120 ms
 * against 180 ms.
 */
const OPENING = { toValue: 1, duration: 180, easing: Easing.out(Easing.cubic) };
const CLOSING = { toValue: 0, duration: 120, easing: Easing.in(Easing.quad) };

export function FilterMenu({ value, counts, onSelect, anchor, onClosed }: FilterMenuProps) {
  const styles = useStyles();
  const { fontScale } = useWindowDimensions();
  // The frame gives the width and height, the window dimensions only the font scale. The result is
  // a style with width, left, maxHeight, a transform origin and either top or bottom.
  const place = filterMenuPlace(anchor, { ...useSafeAreaFrame(), fontScale }, useSafeAreaInsets());
  // Under reduced motion the value starts at 1, so the menu is in full view at once. Otherwise it
  // is transparent until show runs. The initialiser function makes the value once, and later
  // renders keep it.
  const [progress] = useState(() => new Animated.Value(isReducedMotion() ? 1 : 0));
  // A ref, because the change must be seen at once: with state, a second tap before the next
  // render would still read false and close the menu twice.
  const isClosing = useRef(false);

  const animate = (motion: typeof OPENING, onEnd?: () => void) =>
    Animated.timing(progress, { ...motion, useNativeDriver: hasNativeDriver }).start(onEnd);

  function show() {
    // If closing has begun before the modal reports that it is shown, an opening motion would take
    // over the same value and bring the menu back.
    if (!isClosing.current) animate(OPENING);
  }

  /** False when the menu is closing already. */
  function hide(): boolean {
    if (isClosing.current) return false;
    isClosing.current = true;
    // Without motion onClosed runs right here, so in choose it comes before onSelect. With motion
    // it comes after, when the fade ends.
    if (isReducedMotion()) onClosed();
    else animate(CLOSING, onClosed);
    return true;
  }

  function choose(tab: ClientTab) {
    // Only the tap that starts the closing selects a tab. Another tap during the fade gets false
    // from hide and changes nothing.
    if (hide()) onSelect(tab);
  }

  // Maps progress to a range: halfway, at 0.5, the shift from -6 to 0 stands at -3 and the scale
  // from 0.98 to 1 at 0.99.
  const from = (hidden: number, shown: number) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [hidden, shown] });
  const motion = {
    opacity: progress,
    transform: [{ translateY: from(-6, 0) }, { scale: from(0.98, 1) }],
  };

  return (
    <AppModal label={ru.staff.clientFilter} animation="none" onShow={show} onClose={hide}>
      <Pressable accessible={false} tabIndex={-1} onPress={hide} style={StyleSheet.absoluteFill} />
      <Animated.View onAccessibilityEscape={hide} style={[styles.menu, place, motion]}>
        <ScrollView role="radiogroup" aria-label={ru.staff.clientFilter}>
          {CLIENT_TABS.map((tab, index) => (
            <Option
              key={tab}
              caption={ru.staff.tabs[tab]}
              count={counts?.[tab]}
              isCurrent={tab === value}
              isRuled={index > 0}
              onPress={() => choose(tab)}
            />
          ))}
        </ScrollView>
      </Animated.View>
    </AppModal>
  );
}

interface OptionProps {
  caption: string;
  /**
   * Undefined when no counts are given; then the number is missing from both the row and its
   * spoken label. A count of 0 is still shown.
   */
  count: number | undefined;
  isCurrent: boolean;
  /**
   * Draws a hairline above the option. The first one goes without, as the menu has its own border
   * there.
   */
  isRuled: boolean;
  onPress: () => void;
}

function Option({ caption, count, isCurrent, isRuled, onPress }: OptionProps) {
  const styles = useStyles();
  return (
    <Pressable
      role="radio"
      aria-label={count === undefined ? caption : `${caption}, ${count}`}
      aria-checked={isCurrent}
      onPress={onPress}
      style={[styles.option, isRuled && styles.ruled, isCurrent && styles.current]}
    >
      <AppText style={styles.caption}>{caption}</AppText>
      {count !== undefined && <AppText variant="hint">{count}</AppText>}
      <View style={styles.mark}>{isCurrent && <CheckIcon />}</View>
    </Pressable>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    menu: {
      position: 'absolute',
      overflow: 'hidden',
      borderRadius: radii.ghostButton,
      borderWidth: 1,
      borderColor: palette.border,
      // In the dark no shadow sets it off from the rows beneath.
      backgroundColor: palette.mode === 'dark' ? palette.surface2 : palette.surface,
      boxShadow: shadowFloating(palette),
    },
    option: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 10,
      minHeight: 46,
      paddingLeft: 18,
      paddingRight: 14,
    },
    ruled: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: palette.border },
    current: { backgroundColor: `${palette.accentInk}14` },
    caption: { flex: 1 },
    mark: { width: 20 },
  }),
);
