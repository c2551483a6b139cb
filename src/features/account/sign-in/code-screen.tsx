/*
 * Takes a sign-in code from the keypad or the clipboard and sends it off as soon as its last digit
 * is in. Key presses and pastes both go through enter, which writes the code and starts the check;
 * useCodeCheck verifies it for the session's current flow and empties the cells if it is refused.
 * The code is held twice, in a ref that the handlers read and in state that is drawn, and write
 * keeps the two equal. Checking and resending have busy states of their own but share one error
 * text.
 */
import { formatRussianMobile } from '@tavo/domain/phones';
import { getStringAsync } from 'expo-clipboard';
import { router } from 'expo-router';
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { quietly } from '@/core/quietly';
import { codeFromClipboard } from '@/core/session/code-from-clipboard';
import { authApi, requestLoginCode, session } from '@/core/session/session';
import type { LoginFlow } from '@/core/session/session-state';
import { useAction } from '@/core/use-action';
import { useNow } from '@/core/use-now';
import { ru } from '@/i18n';
import { PrimaryButton, TextButton } from '@/ui/controls/buttons';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import { CodeCells } from './components/code-cells';
import { KeypadScreen } from './components/keypad-screen';
import { isCodeComplete, type Key, pressCodeKey, resendWaitSec } from './digit-entry';
import { useLoginAttempt } from './use-login-attempt';
import { restartSignIn, useMarkLeft, usePendingStep } from './use-pending-step';

const wholeStep = (flow: LoginFlow) => flow;

export function CodeScreen() {
  const flow = usePendingStep(wholeStep);
  return flow && <CodeForm flow={flow} />;
}

function CodeForm({ flow }: { flow: LoginFlow }) {
  const styles = useStyles();
  const [code, setCode] = useState('');
  // Two keys may be pressed before the first is drawn.
  const typed = useRef('');
  const { isChecking, error, setError, tellFailure, check } = useCodeCheck(write);
  const { running, run } = useLoginAttempt<'resend'>();
  useMarkLeft();

  // Every change of the code has to pass through here. If only the state were set, the next key
  // would build on the old digits in the ref.
  function write(next: string) {
    typed.current = next;
    setCode(next);
  }

  function enter(next: string) {
    // Must be compared before write overwrites the ref. A fifth digit on a full code changes
    // nothing: "1234" and the key 5 give "1234" again, so `isNew` is false and the same code is
    // not sent twice.
    const isNew = next !== typed.current;
    setError(null);
    write(next);
    if (isCodeComplete(next) && isNew) void check(next);
  }

  function pressKey(key: Key) {
    if (!isChecking) enter(pressCodeKey(typed.current, key));
  }

  async function resend() {
    // Remembered so that typing done during the request survives. If "12" is still "12" when the
    // new code is sent, the cells are emptied; if it has become "123", it is kept.
    const before = typed.current;
    setError(null);
    try {
      const isSent = await run('resend', (attempt) => requestLoginCode(flow.phone, attempt));
      if (isSent && typed.current === before) write('');
    } catch (failure) {
      tellFailure(failure);
    }
  }

  // A null means that no code was found. A code that was found takes the same path as typed
  // digits, so a complete one is checked at once.
  async function paste() {
    const copied = codeFromClipboard(await quietly(getStringAsync));
    if (copied === null) setError(ru.login7.clipboardNoCode);
    else enter(copied);
  }

  const phone = formatRussianMobile(flow.phone);
  // A channel without a text of its own falls back to the general one. The entries are functions
  // that put the formatted phone into the text.
  const hint = ru.auth.codeHint[flow.channel] ?? ru.auth.codeHintAny;
  return (
    <KeypadScreen
      title={ru.auth.codeTitle[flow.channel] ?? ru.auth.codeTitleAny}
      hint={hint(phone)}
      display={<CodeCells code={code} />}
      error={error}
      onKey={pressKey}
      actions={
        <PrimaryButton
          large
          title={isChecking ? ru.auth.checking : ru.auth.confirm}
          onPress={() => void check(code)}
          busy={isChecking}
          disabled={!isCodeComplete(code)}
        />
      }
    >
      <View style={styles.notes}>
        <Resend
          resendAt={flow.resendAt}
          isSending={running !== null}
          disabled={isChecking || running !== null}
          onPress={() => void resend()}
        />
        <TextButton small tone="muted" title={ru.auth.changePhone} onPress={restartSignIn} />
        {!isCodeComplete(code) && (
          <TextButton
            small
            title={ru.login7.pasteCode}
            onPress={() => void paste()}
            disabled={isChecking}
          />
        )}
        <Text style={styles.note}>{ru.auth.codeValid}</Text>
      </View>
    </KeypadScreen>
  );
}

interface ResendProps {
  resendAt: number;
  isSending: boolean;
  disabled: boolean;
  onPress: () => void;
}

/**
 * The clock lives in this small component, so its ticks redraw the note alone and not the whole
 * form with its keypad. The wait is rounded up: with 1200 ms left it shows 2 seconds, and the
 * button appears only when the wait has reached 0.
 */
function Resend({ resendAt, isSending, disabled, onPress }: ResendProps) {
  const styles = useStyles();
  const waitSec = resendWaitSec(resendAt, useNow(1000));
  if (waitSec > 0) return <Text style={styles.note}>{ru.auth.resendIn(waitSec)}</Text>;
  return (
    <TextButton
      small
      title={isSending ? ru.auth.sending : ru.auth.resend}
      onPress={onPress}
      disabled={disabled}
    />
  );
}

/**
 * Bundles the check with its busy flag and error text. The setter passed in has to change both
 * copies of the code, because refuse empties the cells through it.
 */
function useCodeCheck(setCode: (code: string) => void) {
  const { busy, error, setError, tellFailure, run, isMounted } = useAction();

  async function verify(code: string) {
    // Read from the store at the moment of checking and kept as an object, since `isWanted` later
    // compares by identity: a flow that was replaced does not match, even if its phone is the
    // same.
    const { flow } = session.store.getState();
    if (!flow) return restartSignIn();
    // The new code may be quicker than the answer that grants it: nobody waits for that any more.
    session.beginLoginAttempt();
    // The user may go back, or on to another number: then nobody asks for this sign-in any more.
    const isWanted = () => isMounted() && session.store.getState().flow === flow;
    // Whether anyone still waits is decided after this answer and before codeAccepted gets it, so
    // an answer for an abandoned flow changes nothing in the session.
    const answer = await authApi.verify(flow.phone, code);
    if (!isWanted()) return;
    // Who is signed in leaves these screens by the layout's rule.
    const outcome = await session.codeAccepted(answer);
    // Accepting the code is awaited as well, so the screen may have gone in the meantime; without
    // the second look, a late answer would pull the user to the password.
    if (outcome === 'password' && isMounted()) router.replace('/password');
  }

  // Empties the cells through the plain setter and not through enter, which would clear the error
  // that has just been set. The message stays until the next key, paste or resend.
  function refuse(failure: unknown) {
    tellFailure(failure);
    setCode('');
  }

  return {
    isChecking: busy,
    error,
    setError,
    tellFailure,
    check: (code: string) => run(() => verify(code), { onFailure: refuse }),
  };
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    notes: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      columnGap: 14,
    },
    note: {
      ...fonts.regular,
      fontSize: 13.5,
      lineHeight: 20,
      fontVariant: ['tabular-nums'],
      color: inkAlpha(palette, 0.5),
    },
  }),
);
