import { nskDateTimeText, parseTimerInput } from '@tavo/domain/park-time';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { parkNow } from '@/core/park-now';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { AppText } from '@/ui/display/text';
import { PresetPicks } from '../../notes/preset-picks';
import { checkTimerPresets } from '../../notes/timer-presets';

interface CheckReminderProps {
  remindAt: number | null;
  onChange: (remindAt: number | null) => void;
}

const texts = ru.checklist222;

export function CheckReminder({ remindAt, onChange }: CheckReminderProps) {
  const [typed, setTyped] = useState('');
  const [isUnreadable, setIsUnreadable] = useState(false);

  function type(text: string) {
    setTyped(text);
    setIsUnreadable(false);
  }

  function choose(at: number | null) {
    type('');
    onChange(at);
  }

  function takeTyped() {
    const at = typed.trim() === '' ? remindAt : parseTimerInput(typed, parkNow());
    setIsUnreadable(at === null);
    if (at !== null) onChange(at);
  }

  return (
    <>
      <AppText variant="hint" style={styles.caption}>
        {remindAt === null ? texts.timerLabel : texts.timerSet(nskDateTimeText(remindAt))}
      </AppText>
      <PresetPicks presetsAt={checkTimerPresets} chosen={remindAt} onPick={choose} />
      <AppField
        value={typed}
        onChangeText={type}
        placeholder={texts.timerCustom}
        accessibilityLabel={texts.timerCustom}
        maxLength={20}
        error={isUnreadable ? texts.timerBad : undefined}
      />
      <View style={styles.buttons}>
        <TextButton small inline title={ru.staffBatchWorkshop.timerDateSave} onPress={takeTyped} />
        {remindAt !== null && (
          <TextButton
            small
            inline
            tone="muted"
            title={texts.timerNone}
            onPress={() => choose(null)}
          />
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  caption: { marginTop: 14, marginBottom: 8 },
  buttons: { flexDirection: 'row', columnGap: 24 },
});
