/*
 * Runs the sign-in step in which the user calls a number while the app polls for the result. A
 * clock counts down the time the call has left; a failed poll or an expired clock ends the wait,
 * and the main button then starts a new call instead of dialling. Starting a new call and asking
 * for a code share one attempt runner, and both silence the poll before they send anything.
 * Failures of the call and failures of the other actions are kept as two separate texts, since
 * they show in different places.
 */
import { formatRussianMobile } from '@tavo/domain/phones';
import { router } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import {
  callInDialUrl,
  callInDisplay,
  callInFailureText,
  callInSecondsLeft,
  callInTollFree,
} from '@/core/session/call-in';
import { requestLoginCode, session, startCallIn } from '@/core/session/session';
import type { CallInStep, LoginFlow } from '@/core/session/session-state';
import { useErrorText } from '@/core/use-error-text';
import { useNow } from '@/core/use-now';
import { ru } from '@/i18n';
import { openLink } from '@/platform/links/links';
import { PrimaryButton, TextButton } from '@/ui/controls/buttons';
import { ErrorLine } from '@/ui/display/error-line';
import { goBackOr } from '@/ui/navigation/go-back';
import { KeepInView } from '@/ui/screens/keep-in-view';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { CONTROL_TEXT_SCALE, fonts } from '@/ui/theme/tokens';
import { AuthShell } from './auth-shell';
import { AUTH_SIDE, fitSize } from './fit-title';
import { useCallInPoll } from './use-call-in-poll';
import { useLoginAttempt } from './use-login-attempt';
import { useMarkLeft, usePendingStep } from './use-pending-step';

const callStep = (flow: LoginFlow) => (flow.call ? flow : null);

/**
 * The check on `call` lets CallIn rely on having one; without it nothing is drawn.
 */
export function CallInScreen() {
  const flow = usePendingStep(callStep);
  return flow?.call ? <CallIn phone={flow.phone} call={flow.call} /> : null;
}

function CallIn({ phone, call }: { phone: string; call: CallInStep }) {
  const styles = useStyles();
  const [hasFailed, setHasFailed] = useState(false);
  // Shown in place of the countdown once the wait is over. If it is null by then, the time simply
  // ran out and the text for an expired call is used.
  const { error: failure, setError: setFailure, tellFailure: tellOfCall } = useErrorText();
  // Belongs to dialling and to asking for a code. It shows next to the button for the code,
  // whether or not the wait is over.
  const { error, setError, tellFailure } = useErrorText();
  const { running, run } = useLoginAttempt<'retry' | 'code'>();
  const ignoreFailures = useCallInPoll(call, {
    // Replaces the screen rather than pushing a new one, so going back from the password does not
    // lead here again.
    onPassword: () => router.replace('/password'),
    onFailure: endWait,
  });
  useMarkLeft();

  const secondsLeft = callInSecondsLeft(call.expiresAt, useNow(1000));
  // Either reason is enough: a failure may come with time left, and time may run out without a
  // failure. The comparison needs callInSecondsLeft to stop at exactly 0.
  const isOver = hasFailed || secondsLeft === 0;

  function endWait(reason: unknown) {
    setHasFailed(true);
    tellOfCall(reason, callInFailureText);
  }

  async function retry() {
    if (running) return;
    setError(null);
    // Comes before the request, so that a late failure of the old call's poll does not end the
    // wait while a new call is being set up.
    ignoreFailures();
    try {
      // The failed state is cleared only when run reports success. Until then the old message
      // stays on the screen, and a rejected request replaces it with the new reason through
      // endWait.
      if (await run('retry', (attempt) => startCallIn(phone, attempt))) {
        setHasFailed(false);
        setFailure(null);
      }
    } catch (reason) {
      endWait(reason);
    }
  }

  // Works like retry, but a failure goes to the line next to the button and leaves `hasFailed` as
  // it was, so a countdown that is still running stays in view.
  async function askForCode() {
    if (running) return;
    setError(null);
    ignoreFailures();
    try {
      if (await run('code', (attempt) => requestLoginCode(phone, attempt))) router.replace('/code');
    } catch (reason) {
      tellFailure(reason);
    }
  }

  // Whatever stops the link from opening, the user sees the same fixed text. The number above can
  // be selected, so it can still be copied and dialled by hand.
  async function dial() {
    setError(null);
    try {
      await openLink(callInDialUrl(call.callTo));
    } catch {
      setError(ru.auth.callDialFailed);
    }
  }

  function goBack() {
    session.resetFlow();
    goBackOr('/phone');
  }

  return (
    <AuthShell
      title={ru.auth.callInTitle}
      hint={ru.auth.callInHint(formatRussianMobile(phone))}
      onBack={goBack}
      bottom={
        isOver ? (
          <PrimaryButton
            large
            title={running === 'retry' ? ru.auth.callStarting : ru.auth.callInRetry}
            onPress={() => void retry()}
            busy={running === 'retry'}
            disabled={running === 'code'}
          />
        ) : (
          <PrimaryButton
            large
            title={ru.auth.callInDial}
            onPress={() => void dial()}
            disabled={running !== null}
          />
        )
      }
    >
      <NumberToCall number={callInDisplay(call.callTo)} />
      {callInTollFree(call.callTo) && <Text style={styles.free}>{ru.auth.callTollFree}</Text>}
      {isOver ? (
        <ErrorLine text={failure ?? ru.auth.callInExpired} style={styles.line} />
      ) : (
        <Text style={[styles.waiting, styles.line]}>
          {`${ru.auth.callInWaiting} ${ru.auth.callInLeft(secondsLeft)}`}
        </Text>
      )}
      <KeepInView message={error}>
        <ErrorLine text={error} style={styles.line} />
        <TextButton
          tone="muted"
          inline
          title={running === 'code' ? ru.auth.sending : ru.auth.callInByCode}
          onPress={() => void askForCode()}
          disabled={running !== null}
          style={styles.byCode}
        />
      </KeepInView>
    </AuthShell>
  );
}

function NumberToCall({ number }: { number: string }) {
  const styles = useStyles();
  const { width, fontScale } = useWindowDimensions();
  // The room is the window less the screen's sides and the box's own padding: 360 - 2 * (20 + 20)
  // = 280 points. The size found lies between 18, the floor in fitSize, and 30.
  const fontSize = fitSize(number, width - 2 * (AUTH_SIDE + BOX_PADDING), fontScale, 30);
  return (
    <View style={styles.box}>
      <Text
        selectable
        maxFontSizeMultiplier={CONTROL_TEXT_SCALE}
        style={[styles.number, { fontSize }]}
      >
        {number}
      </Text>
    </View>
  );
}

/**
 * Used both by the box style and by the width sum in NumberToCall, so the two cannot drift apart.
 * The function reads it only when it renders, which is why it may be declared below.
 */
const BOX_PADDING = 20;

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    box: { padding: BOX_PADDING, borderRadius: 26, backgroundColor: palette.surface },
    number: {
      ...fonts.semibold,
      letterSpacing: 0.8,
      fontVariant: ['tabular-nums'],
      textAlign: 'center',
      color: palette.text,
    },
    free: {
      ...fonts.regular,
      fontSize: 13.5,
      lineHeight: 19,
      color: inkAlpha(palette, 0.55),
      marginTop: 12,
    },
    waiting: {
      ...fonts.regular,
      fontSize: 14.5,
      lineHeight: 20,
      fontVariant: ['tabular-nums'],
      color: inkAlpha(palette, 0.5),
    },
    line: { marginTop: 12 },
    byCode: { marginTop: 8 },
  }),
);
