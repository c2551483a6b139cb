/*
 * Draws the top of the staff tabs: a row with the brand, the person's role and the chat and feed
 * buttons, then the screen's title in large type. Both frames for staff tabs, the plain one and
 * the list, place it as their header. The buttons load their own counts, so a screen only has to
 * pass its title.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useOnline } from '@/core/cache/use-offline-banner';
import { ru } from '@/i18n';
import { AppText } from '@/ui/display/text';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { CONTROL_TEXT_SCALE, fonts } from '@/ui/theme/tokens';
import { usePanel } from '../../panel/panel';
import { roleLine } from '../../panel/role-line';
import { ChatsButton } from './chats-button';
import { FeedBell } from './feed-bell';

export function StaffHeader({ title }: { title: string }) {
  const styles = useStyles();
  const isOnline = useOnline();
  // Empty as long as the panel has no `me`.
  const role = usePanel(({ me }) => (me ? roleLine(me.role, me.staffRole, me.staffTitle) : ''));

  // The role's Text stays in the row even when it is empty: its `flex: 1` fills the space that
  // keeps the buttons at the right edge.
  return (
    <View style={styles.header}>
      <View style={styles.row}>
        <Text maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={styles.brand}>
          {ru.staffShell.brand}
        </Text>
        <Text numberOfLines={1} maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={styles.role}>
          {/* The offline notice takes its place. */}
          {isOnline && role}
        </Text>
        <ChatsButton />
        <FeedBell />
      </View>
      <AppText variant="title" style={styles.title}>
        {title}
      </AppText>
    </View>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    header: { paddingTop: 12, paddingBottom: 16, gap: 10 },
    row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    brand: { ...fonts.bold, fontSize: 11.5, letterSpacing: 1.2, color: palette.text },
    role: {
      ...fonts.regular,
      flex: 1,
      fontSize: 12.5,
      textAlign: 'right',
      color: inkAlpha(palette, 0.6),
    },
    title: { fontSize: 36, lineHeight: 38 },
  }),
);
