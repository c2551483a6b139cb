/*
 * Shows the chosen client tab as a button and opens a menu of tabs anchored to it. Pressing the
 * button measures its place on screen, and storing that measurement is what opens the menu. There
 * is no separate open flag: a null anchor means closed.
 */
import type { ClientList, ClientTab } from '@tavo/contract/schemas/staff';
import { useIsFocused } from 'expo-router';
import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { AppText } from '@/ui/display/text';
import { themedStyles } from '@/ui/theme/theme';
import { fonts, radii } from '@/ui/theme/tokens';
import type { Anchor } from '../filter-menu-place';
import { FilterMenu } from './filter-menu';
import { ChevronDownIcon } from './icons';

export interface ClientFiltersProps {
  value: ClientTab;
  /** Absent before the first list. */
  counts?: ClientList['counts'];
  onSelect: (tab: ClientTab) => void;
}

export function ClientFilters(props: ClientFiltersProps) {
  const styles = useStyles();
  // The measured view is marked as not collapsable, because Android may otherwise flatten it away
  // and leave nothing to measure.
  const trigger = useRef<View>(null);
  const [anchor, setAnchor] = useState<Anchor | null>(null);
  const isFocused = useIsFocused();
  // Closes the menu when the screen loses focus. Setting state during render is allowed here
  // because the condition is false on the next pass, so it cannot loop.
  if (anchor && !isFocused) setAnchor(null);

  // The measurement arrives in a callback, so the menu appears slightly after the press. A button
  // 44 high at pageY 120 gives top 120 and bottom 164.
  function reveal() {
    Keyboard.dismiss();
    // Android's `measureInWindow` would leave out the status bar, which the menu's window covers too.
    trigger.current?.measure((_x, _y, _width, height, pageX, pageY) =>
      setAnchor({ x: pageX, top: pageY, bottom: pageY + height }),
    );
  }

  const caption = ru.staff.tabs[props.value];
  return (
    <View ref={trigger} collapsable={false} style={styles.place}>
      <PressableScale
        onPress={reveal}
        accessibilityLabel={`${ru.staff.clientFilter}, ${caption}`}
        aria-expanded={anchor !== null}
        style={styles.trigger}
      >
        <AppText style={fonts.semibold}>{caption}</AppText>
        <ChevronDownIcon />
      </PressableScale>
      {anchor && <FilterMenu {...props} anchor={anchor} onClosed={() => setAnchor(null)} />}
    </View>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    place: { alignSelf: 'flex-start' },
    trigger: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      minHeight: 44,
      paddingLeft: 18,
      paddingRight: 14,
      borderRadius: radii.ghostButton,
      backgroundColor: palette.surface,
    },
  }),
);
