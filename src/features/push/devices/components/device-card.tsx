/*
 * Draws one row of the device list as a card: caption, badges, date lines and, for an active
 * sign-in alone, the button that ends it. The card keeps no state, and a press only calls back to
 * the list.
 */
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { DangerButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { StatusBadge } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import type { DeviceRow } from '../device-views';

const texts = ru.devices;

/**
 * The keys are the row statuses, which also index the texts, so a new status needs an entry in
 * both.
 */
const TONES = { active: 'success', closed: 'muted', expired: 'gold' } as const;

export interface DeviceCardProps {
  row: DeviceRow;
  /**
   * Marks the card whose own ending is running; `disabled` is set for the cards during any ending.
   */
  busy: boolean;
  disabled: boolean;
  onEnd: () => void;
}

export function DeviceCard({ row, busy, disabled, onEnd }: DeviceCardProps) {
  const { caption, isCurrent, status, lines } = row;
  return (
    <Card style={styles.card}>
      <AppText variant="cardTitle">{caption}</AppText>
      <View style={styles.badges}>
        {isCurrent && <StatusBadge tone="accent">{texts.current}</StatusBadge>}
        <StatusBadge tone={TONES[status]}>{texts[status]}</StatusBadge>
      </View>
      <AppText variant="hint">{lines.join('\n')}</AppText>
      {status === 'active' && (
        <DangerButton
          title={isCurrent ? texts.selfRevoke : texts.revoke}
          onPress={onEnd}
          busy={busy}
          disabled={disabled}
        />
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
