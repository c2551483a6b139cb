/*
 * Starts a push check and shows how it went. The check's state lives outside the card, so a press
 * only starts a run, and the button, the verdict and the consent link follow from what
 * `usePushCheck` returns.
 */
import { StyleSheet } from 'react-native';
import { requestConsentUpdate } from '@/features/account/consents/consent-prompt';
import { ru } from '@/i18n';
import { PrimaryButton, TextButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { checkResult, stateOf } from '../help-views';
import { runPushCheck, usePushCheck } from '../push-check';
import { isChecking } from '../push-check-store';
import { Verdict } from './verdict';

export function CheckCard() {
  const check = usePushCheck();
  // Without a result no verdict is drawn. The consent link depends on the phase alone.
  const result = checkResult(check);
  return (
    <Card style={styles.card}>
      <AppText variant="hint">{ru.push226.checkHint}</AppText>
      <PrimaryButton
        title={ru.push226.checkButton}
        onPress={() => void runPushCheck()}
        busy={isChecking(check)}
      />
      {result && <Verdict state={stateOf(result)}>{result.text}</Verdict>}
      {check.phase === 'consent' && (
        <TextButton small inline title={ru.push228.openConsent} onPress={requestConsentUpdate} />
      )}
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: 12 } });
