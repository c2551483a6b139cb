/*
 * Lists the special days, each with a remove button that has to be confirmed. The first press only
 * marks the day as asked, which swaps its button for a cancel and remove pair; the second calls
 * onRemove and waits for its answer. The rows themselves come from the hours passed in, so a
 * removed day disappears when the parent supplies new ones.
 */
import type { WorkshopHours } from '@tavo/contract/schemas/workshop-hours';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { FreshButtons } from '@/ui/controls/fresh-buttons';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { exceptionRows } from '../hours-views';

interface DayExceptionsProps {
  hours: WorkshopHours;
  disabled: boolean;
  /** Answers whether the day is gone. */
  onRemove: (day: string) => Promise<boolean>;
}

export function DayExceptions({ hours, disabled, onRemove }: DayExceptionsProps) {
  // Holds one day at most, so asking about another row closes the first question.
  const [asked, setAsked] = useState<string | null>(null);
  const rows = exceptionRows(hours);
  if (rows.length === 0) return <AppText variant="hint">{ru.hours208.daysEmpty}</AppText>;

  // The question stays open after a failure, so the user can try again at once. After a success it
  // has to be cleared: the state outlives the row, and the same day added again would otherwise
  // come back already asking.
  async function remove(day: string) {
    if (await onRemove(day)) setAsked(null);
  }

  const removal = { small: true, tone: 'danger', title: ru.hours208.remove, disabled } as const;
  return rows.map(({ day, title, detail }) => (
    <View key={day} role="group" aria-label={title}>
      <Card style={styles.row}>
        <View style={styles.words}>
          <AppText>{title}</AppText>
          <AppText variant="hint">{detail}</AppText>
        </View>
        {asked === day ? (
          <FreshButtons style={styles.buttons}>
            <TextButton
              small
              tone="muted"
              title={ru.common.cancel}
              disabled={disabled}
              onPress={() => setAsked(null)}
            />
            <TextButton {...removal} onPress={() => void remove(day)} />
          </FreshButtons>
        ) : (
          <View style={styles.buttons}>
            <TextButton {...removal} onPress={() => setAsked(day)} />
          </View>
        )}
      </Card>
    </View>
  ));
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 14,
    paddingVertical: 12,
  },
  // Buttons that would squeeze the note go below it.
  words: { flexGrow: 1, flexBasis: '60%' },
  buttons: { flexDirection: 'row', gap: 14, marginLeft: 'auto' },
});
