/*
 * Draws a floating menu of actions over a dimmed layer, placed by menuPlace from the anchor, the
 * number of actions and the safe area. It fades and grows in once, when it is mounted. A tap
 * outside, the back button, an accessibility escape and the choice of an action all call onClose.
 * The menu holds no open state of its own, so it stays until the parent takes it away.
 */
import { useEffect, useState } from 'react';
import { Animated, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ru } from '@/i18n';
import { backButton } from '@/platform/back-button/back-button';
import { AppText } from '@/ui/display/text';
import { move } from '@/ui/motion/basic-motion';
import { shadowFloating } from '@/ui/theme/palettes';
import { themedStyles, useTheme } from '@/ui/theme/theme';
import { Glyph, type GlyphName } from '../glyph';
import { MENU_ROW_HEIGHT, type MenuAnchor, menuPlace } from '../menu-place';

export interface MessageAction {
  /**
   * Also the React key of the row, so the labels within one menu must differ.
   */
  label: string;
  icon: GlyphName;
  onPress(): void;
}

interface MenuProps {
  anchor: MenuAnchor;
  actions: readonly MessageAction[];
  onClose(): void;
}

export function MessageActionsMenu({ anchor, actions, onClose }: MenuProps) {
  const styles = useStyles();
  const { text } = useTheme();
  // The height limit goes to the scroll view and the rest to the menu's frame, so that rows beyond
  // the limit scroll inside it.
  const { rowsMaxHeight, ...place } = menuPlace(anchor, actions.length, useSafeAreaInsets());
  // Made once for the life of the menu: a new value at a later render would start from 0 and leave
  // the menu invisible.
  const [shown] = useState(() => new Animated.Value(0));
  // Follows the same value as the opacity: at 0.5 the menu is half faded in and 0.985 of its size.
  const scale = shown.interpolate({ inputRange: [0, 1], outputRange: [0.97, 1] });

  useEffect(() => move(shown, 1, 140), [shown]);
  useEffect(
    () =>
      backButton.subscribe(() => {
        onClose();
        return true;
      }),
    [onClose],
  );

  return (
    <View
      role="dialog"
      aria-modal
      accessibilityLabel={ru.chatView.actions}
      onAccessibilityEscape={onClose}
      style={styles.layer}
    >
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={ru.chatView.closeActions}
        onPress={onClose}
        style={styles.backdrop}
      />
      <Animated.View style={[styles.menu, place, { opacity: shown, transform: [{ scale }] }]}>
        <ScrollView keyboardShouldPersistTaps="handled" style={{ maxHeight: rowsMaxHeight }}>
          {actions.map(({ label, icon, onPress }) => (
            <Pressable
              key={label}
              accessibilityRole="button"
              onPress={() => {
                // The menu closes before the action runs. Where both set the same state of the
                // parent, the action has the last word.
                onClose();
                onPress();
              }}
              style={({ pressed }) => [styles.row, pressed && styles.pressed]}
            >
              <Glyph name={icon} color={text} />
              <AppText style={styles.label}>{label}</AppText>
            </Pressable>
          ))}
        </ScrollView>
      </Animated.View>
    </View>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    layer: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
    backdrop: { flex: 1, backgroundColor: 'rgba(0,0,0,0.22)' },
    menu: {
      position: 'absolute',
      padding: 5,
      borderRadius: 20,
      borderWidth: 1,
      borderColor: palette.border,
      backgroundColor: palette.surface,
      boxShadow: shadowFloating(palette),
    },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      minHeight: MENU_ROW_HEIGHT,
      paddingHorizontal: 14,
      borderRadius: 15,
    },
    pressed: { backgroundColor: palette.surface2 },
    label: { flex: 1 },
  }),
);
