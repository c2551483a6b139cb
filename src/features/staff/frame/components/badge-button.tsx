/*
 * Draws an icon button with an optional small badge over its top right corner. The badge is a
 * sibling of the button, positioned over it, and takes no touches of its own.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/ui/controls/icon-button';
import { themedStyles } from '@/ui/theme/theme';
import { brand, fonts } from '@/ui/theme/tokens';

interface BadgeButtonProps {
  /** Says the badge too: screen readers skip the badge itself. */
  label: string;
  /**
   * Null or absent draws no badge; an empty string would still draw an empty one.
   */
  badge?: string | null;
  onPress: () => void;
  children: ReactNode;
}

export function BadgeButton({ label, badge = null, onPress, children }: BadgeButtonProps) {
  const styles = useStyles();
  return (
    <View>
      <IconButton accessibilityLabel={label} onPress={onPress}>
        {children}
      </IconButton>
      {badge !== null && (
        <View aria-hidden style={styles.badge}>
          <Text allowFontScaling={false} numberOfLines={1} style={styles.count}>
            {badge}
          </Text>
        </View>
      )}
    </View>
  );
}

/**
 * The minimum width equals the height, so short text sits in a circle and longer text stretches it
 * into a pill. The height is fixed, which is why the count does not follow the system font size.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    badge: {
      position: 'absolute',
      top: -4,
      right: -4,
      minWidth: 19,
      height: 19,
      paddingHorizontal: 3,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 9.5,
      borderWidth: 2,
      borderColor: palette.bg,
      backgroundColor: brand.sos,
      pointerEvents: 'none',
    },
    count: { ...fonts.bold, fontSize: 10, lineHeight: 13, color: '#ffffff' },
  }),
);
