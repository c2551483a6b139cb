/*
 * Lays out the bar at the top of a chat: a back button, the title with an optional second line,
 * and whatever the caller puts on the right.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/display/text';
import { BackButton } from '@/ui/navigation/back-button';
import { themedStyles } from '@/ui/theme/theme';

interface ChatHeaderProps {
  title: string;
  /**
   * An empty string counts as none, so no blank line is left under the title.
   */
  subtitle?: string;
  right?: ReactNode;
  onBack(): void;
}

export function ChatHeader({ title, subtitle, right, onBack }: ChatHeaderProps) {
  const styles = useStyles();
  return (
    <View style={styles.header}>
      <BackButton onPress={onBack} />
      <View style={styles.titles}>
        <AppText variant="cardTitle" numberOfLines={1}>
          {title}
        </AppText>
        {subtitle ? (
          <AppText variant="hint" numberOfLines={2}>
            {subtitle}
          </AppText>
        ) : null}
      </View>
      {right}
    </View>
  );
}

/**
 * `titles` takes the free width, which keeps `right` at the edge and makes long titles shorten.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    header: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      paddingHorizontal: 16,
      paddingTop: 12,
      paddingBottom: 10,
      borderBottomWidth: 1,
      borderBottomColor: palette.border,
    },
    titles: { flex: 1 },
  }),
);
