/*
 * Draws one publication in the staff list: its picture, title and details, with the actions
 * beneath. An archived item has a restore button in place of the usual actions. Tapping the
 * summary, editing and restoring all lead to the content editor; removal is handled by whoever
 * passes the removal props.
 */
import type { AdminContent } from '@tavo/contract/schemas/content';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { useTheme } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import { contentMetaLine, contentTitleLine, isArchived } from '../content-views';
import { openContentEditor } from '../open-editor';
import { ItemActions, type RemovalProps } from './item-actions';
import { ItemThumb } from './pictures';

/**
 * Everything but `item` is handed on to `ItemActions` untouched, so the row keeps no removal state
 * of its own. For an archived item these props go unused, as it offers no removal.
 */
export function ContentRow({ item, ...removal }: RemovalProps & { item: AdminContent }) {
  const { accentInk } = useTheme();
  // Passes just the id, not the item the row was drawn from. Restoring uses it as well: the button
  // opens the editor and by itself changes nothing in the item.
  const open = () => openContentEditor({ id: item.id });
  return (
    <Card style={styles.card}>
      {/* Beside the actions, not around them: a tap on a disabled one would fall through to it. */}
      <PressableScale
        scaleTo={0.985}
        accessibilityLabel={contentTitleLine(item)}
        onPress={open}
        style={styles.summary}
      >
        <ItemThumb item={item} />
        <View style={styles.texts}>
          <AppText style={fonts.semibold}>{contentTitleLine(item)}</AppText>
          <AppText variant="hint">{contentMetaLine(item)}</AppText>
          {item.pinned && (
            <AppText variant="hint" color={accentInk}>
              {ru.stories2212.pinnedLabel}
            </AppText>
          )}
        </View>
      </PressableScale>
      {isArchived(item) ? (
        <TextButton small inline title={ru.stories2212.restore} onPress={open} />
      ) : (
        <ItemActions
          {...removal}
          texts={ru.stories210}
          question={ru.stories210.removeAsk}
          onEdit={open}
        />
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { paddingBottom: 6, gap: 4 },
  summary: { flexDirection: 'row', gap: 12 },
  texts: { flex: 1, gap: 2 },
});
