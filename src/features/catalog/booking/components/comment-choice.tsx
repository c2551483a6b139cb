/*
 * Offers a text button that turns into a multiline field with a hint and a character count. The
 * text lives in the booking draft: each edit goes out through `change` and comes back as the
 * `comment` prop. Only whether the field is open is kept here.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { SectionLabel } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { type ChangeDraft, COMMENT_MAX } from '../booking-draft';
import { commentCount } from '../booking-texts';

const { orders } = ru;

interface CommentChoiceProps {
  comment: string;
  /**
   * Gets an updater that spreads the draft it is given, so the rider's other choices are kept.
   */
  change: ChangeDraft;
}

/** A wish to the manager; most riders have none, so it opens on demand. */
export const CommentChoice = memo(function CommentChoice({ comment, change }: CommentChoiceProps) {
  // The initial value counts only on mount: a draft that already has a comment shows the field at
  // once. Later changes of the prop neither open nor close it, so a rider who deletes the whole
  // text keeps the field.
  const [isOpened, setIsOpened] = useState(comment !== '');
  if (!isOpened) {
    return <TextButton title={orders.addComment} onPress={() => setIsOpened(true)} />;
  }
  return (
    <View>
      <SectionLabel style={styles.label}>{orders.commentLabel}</SectionLabel>
      <AppField
        multiline
        value={comment}
        onChangeText={(text) => change((draft) => ({ ...draft, comment: text }))}
        maxLength={COMMENT_MAX}
        placeholder={orders.commentPlaceholder}
        accessibilityLabel={orders.commentLabel}
      />
      <View style={styles.under}>
        <AppText variant="hint" style={styles.hint}>
          {orders.commentHint}
        </AppText>
        <AppText variant="hint" style={styles.count}>
          {commentCount(comment, COMMENT_MAX)}
        </AppText>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  // The field keeps its own distance.
  label: { marginBottom: 0 },
  under: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: 12,
    marginTop: 6,
    marginHorizontal: 4,
  },
  hint: { flexShrink: 1 },
  count: { flexShrink: 0 },
});
