/*
 * Collects the digits of a phone number and starts a sign-in by a call or by a code, depending on
 * the button pressed. Both ways follow one path: the number is checked, the request runs as a
 * login attempt, and the next screen opens only if that attempt is still wanted. A key press or a
 * new start clears the last error.
 */
import { router, useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { POLICY_URL } from '@/config';
import { messageFor } from '@/core/messages';
import { callInFailureText } from '@/core/session/call-in';
import { requestLoginCode, startCallIn } from '@/core/session/session';
import { useErrorText } from '@/core/use-error-text';
import { openDocumentOrTell } from '@/features/account/consents/open-document';
import { ru } from '@/i18n';
import { OutlineButton, PrimaryButton, TextButton } from '@/ui/controls/buttons';
import { themedStyles } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import { KeypadScreen } from './components/keypad-screen';
import { PhoneDisplay } from './components/phone-display';
import { checkPhone, type Key, PHONE_DIGITS, pressPhoneKey } from './digit-entry';
import { useLoginAttempt } from './use-login-attempt';

/**
 * Keeps the request, the next route and the failure wording of one way together, so confirmBy
 * cannot pair a call with the code screen.
 */
const WAYS = {
  call: { start: startCallIn, route: '/call', failureText: callInFailureText },
  code: { start: requestLoginCode, route: '/code', failureText: messageFor },
} as const;
type Way = keyof typeof WAYS;

export function PhoneScreen() {
  const styles = useStyles();
  const { intent, expired } = useLocalSearchParams<{ intent?: string; expired?: string }>();
  const [digits, setDigits] = useState('');
  // The password screen sends `expired` when its ticket has run out; any non-empty value brings
  // the text.
  const { error, setError, tellFailure } = useErrorText(expired ? ru.errors.ticket_expired : null);
  const { running, run } = useLoginAttempt<Way>();

  function pressKey(key: Key) {
    // The updater form builds on the digits typed so far, so two presses before a render are both
    // kept.
    setDigits((typed) => pressPhoneKey(typed, key));
    setError(null);
  }

  async function confirmBy(way: Way) {
    // `running` dates from the last render. A second press before the next render passes here and
    // is stopped by the attempt that `run` already holds.
    if (running) return;
    const check = checkPhone(`+7${digits}`);
    if (!check.ok) {
      setError(check.error);
      return;
    }
    setError(null);
    const { start, route, failureText } = WAYS[way];
    try {
      // For an attempt given up, `run` answers false and swallows the failure, so a late answer
      // neither opens a screen nor shows an error.
      if (await run(way, (attempt) => start(check.phone, attempt))) router.push(route);
    } catch (failure) {
      tellFailure(failure, failureText);
    }
  }

  const isComplete = digits.length === PHONE_DIGITS;
  return (
    <KeypadScreen
      title={intent === 'register' ? ru.auth.phoneTitleRegister : ru.auth.phoneTitleLogin}
      hint={ru.auth.phoneHint}
      // Past the number that "change the number" may have left behind.
      onBack={() => router.dismissTo('/welcome')}
      display={<PhoneDisplay digits={digits} />}
      error={error}
      onKey={pressKey}
      actions={
        <>
          <PrimaryButton
            large
            title={running === 'call' ? ru.auth.callStarting : ru.auth.callInButton}
            onPress={() => void confirmBy('call')}
            busy={running === 'call'}
            disabled={!isComplete || running === 'code'}
          />
          <OutlineButton
            title={running === 'code' ? ru.auth.sending : ru.auth.callCodeButton}
            onPress={() => void confirmBy('code')}
            disabled={!isComplete || running !== null}
          />
        </>
      }
    >
      <Text style={styles.privacy}>{ru.auth.phonePrivacyHint}</Text>
      <TextButton
        small
        inline
        title={ru.intro.policyLink}
        onPress={() => void openDocumentOrTell(POLICY_URL)}
      />
    </KeypadScreen>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    privacy: {
      ...fonts.regular,
      fontSize: 12.5,
      lineHeight: 18,
      color: palette.textMuted,
      marginTop: 4,
    },
  }),
);
