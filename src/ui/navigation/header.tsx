/*
 * Lays out the top row of a screen, with the SOS button at the left and the bell and chat buttons
 * together at the right. It keeps no state: handlers, labels and unread flags come in as props,
 * and HeaderButton turns a label and a flag into a round button with or without a dot.
 */
import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { PressableScale } from '../controls/pressable-scale';
import { SosButton } from '../controls/sos-button';
import { themedStyles } from '../theme/theme';
import { brand } from '../theme/tokens';
import { BellIcon, ChatIcon } from './header-icons';

export interface AppHeaderProps {
  onSos: () => void;
  sosLabel: string;
  sosMuted?: boolean;
  onBell: () => void;
  /**
   * The unread dot has no words of its own, so a screen reader learns of news only if the caller
   * puts it into this label.
   */
  bellLabel: string;
  hasUnread: boolean;
  onChat: () => void;
  chatLabel: string;
  chatUnread: boolean;
}

export function AppHeader({
  onSos,
  sosLabel,
  sosMuted,
  onBell,
  bellLabel,
  hasUnread,
  onChat,
  chatLabel,
  chatUnread,
}: AppHeaderProps) {
  return (
    <View style={layout.row}>
      <SosButton onPress={onSos} label={sosLabel} muted={sosMuted} />
      <View style={layout.pair}>
        <HeaderButton onPress={onBell} label={bellLabel} unread={hasUnread}>
          <BellIcon />
        </HeaderButton>
        <HeaderButton onPress={onChat} label={chatLabel} unread={chatUnread}>
          <ChatIcon />
        </HeaderButton>
      </View>
    </View>
  );
}

interface HeaderButtonProps {
  onPress: () => void;
  label: string;
  unread: boolean;
  children: ReactNode;
}

/**
 * The dot is drawn after the icon and so lies over it; being placed absolutely, it doesn't push
 * the icon off centre.
 */
function HeaderButton({ onPress, label, unread, children }: HeaderButtonProps) {
  const styles = useStyles();
  return (
    <PressableScale
      onPress={onPress}
      scaleTo={0.94}
      accessibilityLabel={label}
      style={styles.circle}
    >
      {children}
      {unread && <View style={styles.dot} />}
    </PressableScale>
  );
}

/**
 * Nothing here depends on the palette, so these styles are made once, apart from the themed ones
 * below.
 */
const layout = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 10,
    paddingTop: 12,
    paddingBottom: 4,
  },
  pair: { flexDirection: 'row', gap: 9 },
});

/**
 * The dot's border has the colour of the circle and so looks like a gap around it: of its 9
 * points, 5 show the SOS colour.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    circle: {
      alignItems: 'center',
      justifyContent: 'center',
      width: 46,
      height: 46,
      borderRadius: 23,
      backgroundColor: palette.surface,
    },
    dot: {
      position: 'absolute',
      top: 11,
      right: 12,
      width: 9,
      height: 9,
      borderRadius: 4.5,
      borderWidth: 2,
      borderColor: palette.surface,
      backgroundColor: brand.sos,
    },
  }),
);
