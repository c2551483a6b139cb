/*
 * A card with a switch by which a support agent marks themselves away. The switch shows the value
 * from me and keeps no copy of its own: a change goes out through setSupportAway, and any failure
 * appears as a line below.
 */
import type { SupportMe } from '@tavo/contract/schemas/support';
import { StyleSheet, View } from 'react-native';
import { useAction } from '@/core/use-action';
import { ru } from '@/i18n';
import { Toggle } from '@/ui/controls/selection';
import { Card } from '@/ui/display/cards';
import { ErrorLine } from '@/ui/display/error-line';
import { AppText } from '@/ui/display/text';
import { fonts } from '@/ui/theme/tokens';
import { setSupportAway } from '../support';

const texts = ru.support226;

/**
 * While me is null the switch reads as off but is disabled, so an unknown state cannot be changed
 * by a press.
 */
export function AwayCard({ me }: { me: SupportMe | null }) {
  // Each failure gets the same text, whatever the error was. busy locks the switch, so a second
  // change cannot start while the first is running.
  const { run, busy, error } = useAction(() => texts.awayFailed);
  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <View style={styles.texts}>
          <AppText style={fonts.semibold}>{texts.awayLabel}</AppText>
          <AppText variant="hint">{texts.awayHint}</AppText>
        </View>
        <Toggle
          accessibilityLabel={texts.awayLabel}
          value={me?.away === true}
          disabled={busy || me === null}
          onChange={(away) => void run(() => setSupportAway(away))}
        />
      </View>
      <ErrorLine text={error} />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10, marginBottom: 18 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 2 },
});
