import type { MaintenanceCheckKey } from '@tavo/domain/maintenance-checklist';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { AppField } from '@/ui/controls/field';
import { PickRow } from '@/ui/controls/pick-row';
import { PanelPick } from '@/ui/controls/selection';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { useTheme } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import {
  type CheckEntry,
  type ChecklistDraft,
  checkPicks,
  setCheckState,
  setCheckText,
  setCheckTimer,
} from '../checklist-draft';
import { CheckReminder } from './check-reminder';

interface CheckCardProps {
  check: { key: MaintenanceCheckKey; label: string };
  entry: CheckEntry;
  /** Must stay the same function, or a keystroke here draws all the other checks anew. */
  onChange: (change: (draft: ChecklistDraft) => ChecklistDraft) => void;
}

export const CheckCard = memo(function CheckCard({
  check: { key, label },
  entry,
  onChange,
}: CheckCardProps) {
  const { gold } = useTheme();
  const { state, text, remindAt } = entry;
  const placeholder =
    state === 'note' ? ru.checklist222.notePlaceholder : ru.checklist222.replacedPlaceholder;
  return (
    <View role="group" aria-label={label}>
      <Card style={[styles.card, state === null && { borderColor: gold }]}>
        <AppText style={styles.title}>{label}</AppText>
        <PickRow>
          {checkPicks(key).map(([pick, title]) => (
            <PanelPick
              key={pick}
              label={title}
              selected={pick === state}
              onPress={() => onChange((draft) => setCheckState(draft, key, pick))}
            />
          ))}
        </PickRow>
        {(state === 'replaced' || state === 'note') && (
          <AppField
            multiline
            value={text}
            onChangeText={(typed) => onChange((draft) => setCheckText(draft, key, typed))}
            placeholder={placeholder}
            accessibilityLabel={`${label}: ${placeholder}`}
            maxLength={500}
          />
        )}
        {state === 'note' && (
          <CheckReminder
            remindAt={remindAt}
            onChange={(at) => onChange((draft) => setCheckTimer(draft, key, at))}
          />
        )}
      </Card>
    </View>
  );
});

const styles = StyleSheet.create({
  card: { marginTop: 10, padding: 16, borderWidth: 1, borderColor: 'transparent' },
  title: { ...fonts.semibold, marginBottom: 10 },
});
