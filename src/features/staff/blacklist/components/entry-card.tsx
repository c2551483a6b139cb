/*
 * Shows one blacklisted number and lets it be removed after a question within the card. The card
 * keeps no state: the remove button only asks the parent to set `isAsked`, and the question then
 * takes the button's place. `onRemove` is reached from the question's yes alone, so a single press
 * never removes an entry.
 */
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { fonts } from '@/ui/theme/tokens';
import { InlineQuestion } from '../../panel/inline-question';
import type { BlacklistRow } from '../blacklist-views';

interface EntryCardProps {
  row: BlacklistRow;
  /**
   * Held by the parent, which can therefore keep the question open on one card at a time.
   */
  isAsked: boolean;
  disabled: boolean;
  /**
   * True opens the question, false takes it back.
   */
  onAsk: (isAsked: boolean) => void;
  onRemove: () => void;
}

const texts = ru.staffBatchRiders;

/**
 * `disabled` goes to both the button and the question, so a removal can be neither started nor
 * confirmed while it is set.
 */
export function EntryCard({ row, isAsked, disabled, onAsk, onRemove }: EntryCardProps) {
  return (
    <View role="article" aria-label={row.title}>
      <Card style={styles.card}>
        <AppText style={fonts.semibold}>{row.title}</AppText>
        {row.reason !== null && <AppText>{row.reason}</AppText>}
        <AppText variant="hint">{row.line}</AppText>
        {isAsked ? (
          <InlineQuestion
            danger
            question={texts.blacklistRemoveAsk}
            yesTitle={texts.blacklistRemoveYes}
            disabled={disabled}
            onYes={onRemove}
            onCancel={() => onAsk(false)}
          />
        ) : (
          <TextButton
            inline
            small
            tone="danger"
            title={texts.blacklistRemove}
            disabled={disabled}
            onPress={() => onAsk(true)}
          />
        )}
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({ card: { gap: 2, paddingBottom: 6 } });
