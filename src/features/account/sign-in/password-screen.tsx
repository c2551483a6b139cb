/*
 * Takes the password that finishes a sign-in: one field to check an existing password, two to set
 * a new one. The pending step comes from the session, and the form compares that flow object by
 * identity, so the answer to an abandoned sign-in is dropped. A successful request hands its
 * result to the session, while an expired ticket sends the user back to the phone number.
 */
import type { PasswordStep } from '@tavo/contract/schemas/auth';
import { router } from 'expo-router';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { ApiError } from '@/core/http/api-error';
import { authApi, session } from '@/core/session/session';
import type { LoginFlow } from '@/core/session/session-state';
import { useAction } from '@/core/use-action';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { ErrorLine } from '@/ui/display/error-line';
import { KeepInView } from '@/ui/screens/keep-in-view';
import { AuthShell } from './auth-shell';
import { restartSignIn, usePendingStep } from './use-pending-step';

const PASSWORD_MAX = 128;

/**
 * Returns the flow itself and not a new object: usePendingStep compares the selected value with
 * `!==` during render, so it has to keep its identity between reads.
 */
const passwordStep = (flow: LoginFlow) => (flow.passwordStep ? flow : null);

export function PasswordScreen() {
  const flow = usePendingStep(passwordStep);
  return flow?.passwordStep ? <PasswordForm flow={flow} step={flow.passwordStep} /> : null;
}

function PasswordForm({ flow, step }: { flow: LoginFlow; step: PasswordStep }) {
  const [password, setPassword] = useState('');
  const [repeat, setRepeat] = useState('');
  const { busy, error, setError, tellFailure, run, isMounted } = useAction();
  const isNew = step.passwordStep === 'setup';

  const typeInto = (set: (text: string) => void) => (text: string) => {
    set(text);
    setError(null);
  };

  // The user may go back meanwhile: then nobody asks for this sign-in any more.
  const isWanted = () => isMounted() && session.store.getState().flow === flow;

  async function signIn() {
    const pair = await authApi.password(step.ticket, password);
    // Who is signed in leaves these screens by the layout's rule.
    if (isWanted()) await session.passwordAccepted(pair);
  }

  // An expired ticket cannot be retried, so the flow is cleared and the phone screen opens with
  // `expired` set, which that screen turns into an error text. The flow is checked first, since
  // the reset would otherwise drop a newer sign-in started meanwhile.
  function onFailure(failure: unknown) {
    if (passwordFailure(failure) === 'show') tellFailure(failure);
    else if (isWanted()) {
      session.resetFlow();
      router.replace({ pathname: '/phone', params: { expired: 'yes' } });
    }
  }

  // The keyboard's submit key also calls this, past the button's disabled state, so the empty and
  // busy checks are repeated here. In setup, 'abc' with an empty repeat ends in the mismatch text
  // and sends no request.
  function submit() {
    if (password === '' || busy) return;
    if (!isWanted()) restartSignIn();
    else if (isNew && repeat !== password) setError(ru.auth.passwordMismatch);
    else void run(signIn, { onFailure });
  }

  const field = {
    secureTextEntry: true,
    maxLength: PASSWORD_MAX,
    autoCapitalize: 'none',
    autoCorrect: false,
    autoComplete: isNew ? 'new-password' : 'current-password',
    onSubmitEditing: submit,
  } as const;

  return (
    <AuthShell
      title={isNew ? ru.auth.passwordSetupTitle : ru.auth.passwordCheckTitle}
      hint={isNew ? ru.auth.passwordSetupHint : ru.auth.passwordCheckHint}
      onBack={restartSignIn}
    >
      <AppField
        {...field}
        accessibilityLabel={ru.auth.passwordPlaceholder}
        placeholder={ru.auth.passwordPlaceholder}
        value={password}
        onChangeText={typeInto(setPassword)}
      />
      {isNew && (
        <AppField
          {...field}
          accessibilityLabel={ru.auth.passwordRepeat}
          placeholder={ru.auth.passwordRepeat}
          value={repeat}
          onChangeText={typeInto(setRepeat)}
        />
      )}
      <KeepInView message={error}>
        <ErrorLine text={error} style={styles.error} />
        <PrimaryButton
          title={ru.auth.signIn}
          onPress={submit}
          busy={busy}
          disabled={password === '' || (isNew && repeat === '')}
          style={styles.submit}
        />
      </KeepInView>
    </AuthShell>
  );
}

/** The ticket stands for the proven number: without it the user starts from the number again. */
const passwordFailure = (error: unknown): 'restart' | 'show' =>
  error instanceof ApiError && error.code === 'ticket_expired' ? 'restart' : 'show';

const styles = StyleSheet.create({ error: { marginTop: 12 }, submit: { marginTop: 18 } });
