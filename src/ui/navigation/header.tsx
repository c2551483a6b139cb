import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Path, Svg } from 'react-native-svg';

import { PressableScale } from '../controls/pressable-scale';
import { SosButton } from '../controls/sos-button';
import { themedStyles } from '../theme/theme';
import { brand } from '../theme/tokens';

export interface AppHeaderProps {
  onSos: () => void;
  sosLabel: string;
  sosMuted?: boolean;
  onBell: () => void;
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
          <Path d="M6 10a6 6 0 0 1 12 0c0 4.5 1.6 6 2.2 6.8a.7.7 0 0 1-.6 1.2H4.4a.7.7 0 0 1-.6-1.2C4.4 16 6 14.5 6 10Z" />
          <Path d="M9.8 21a2.5 2.5 0 0 0 4.4 0" />
        </HeaderButton>
        <HeaderButton onPress={onChat} label={chatLabel} unread={chatUnread}>
          <Path d="M8 4h8a5 5 0 0 1 5 5v3.5a5 5 0 0 1-5 5h-4.5L7 21v-3.6A5 5 0 0 1 3 12.5V9a5 5 0 0 1 5-5Z" />
          <Path d="M8.5 10.8h.01M12 10.8h.01M15.5 10.8h.01" />
        </HeaderButton>
      </View>
    </View>
  );
}

interface HeaderButtonProps {
  onPress: () => void;
  label: string;
  unread: boolean;
  /** The strokes of the icon. */
  children: ReactNode;
}

function HeaderButton({ onPress, label, unread, children }: HeaderButtonProps) {
  const styles = useStyles();
  return (
    <PressableScale
      onPress={onPress}
      scaleTo={0.94}
      accessibilityLabel={label}
      style={styles.circle}
    >
      <Svg
        width={20}
        height={20}
        viewBox="0 0 24 24"
        fill="none"
        stroke={styles.icon.color}
        strokeWidth={1.8}
        strokeLinecap="round"
        strokeLinejoin="round"
      >
        {children}
      </Svg>
      {unread && <View style={styles.dot} />}
    </PressableScale>
  );
}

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
    icon: { color: palette.text },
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
