/*
 * Renders the code and password screens against the real session with the router and API calls
 * replaced, and checks what happens when presses and answers overlap or the sign-in step
 * disappears. Each test starts from a code already sent to one number. Promises released by hand
 * fix the order in which answers arrive.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { PasswordStep } from '@tavo/contract/schemas/auth';
import type { ReactElement } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { authApi, session } from '@/core/session/session';
import { CodeScreen } from './code-screen';
import { PasswordScreen } from './password-screen';

const replace = vi.hoisted(() => vi.fn());
// useFocusEffect does nothing here, so a redirect seen in these tests comes from a press or an
// answer, not from a screen gaining focus.
vi.mock('expo-router', () => ({ router: { replace }, useFocusEffect: () => undefined }));

const PHONE = '9130000004';
const GRANTED = { channel: 'sms', expiresInSec: 300, resendInSec: 60 } as const;

beforeEach(() => {
  replace.mockClear();
  session.codeSent(PHONE, GRANTED);
});
afterEach(cleanup);

const PHONE_WINDOW = {
  frame: { x: 0, y: 0, width: 412, height: 915 },
  insets: { top: 24, right: 0, bottom: 24, left: 0 },
};
const open = (shown: ReactElement) =>
  render(<SafeAreaProvider initialMetrics={PHONE_WINDOW}>{shown}</SafeAreaProvider>);

/**
 * A promise that the test settles itself. The executor runs at once, so `release` already holds
 * the real resolver when the object is returned.
 */
function held<Answer>() {
  let release: (answer: Answer) => void = () => {};
  const answer = new Promise<Answer>((resolve) => (release = resolve));
  return { answer, release: (value: Answer) => release(value) };
}

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));

it('two keys pressed in one go give two digits', () => {
  const verify = vi.spyOn(authApi, 'verify').mockReturnValue(new Promise(() => {}));
  open(<CodeScreen />);
  // The presses share one act, so the digits have to add up without waiting for a render in
  // between.
  act(() => ['1', '2', '3', '4'].forEach(press));
  expect(verify).toHaveBeenCalledExactlyOnceWith(PHONE, '1234');
});

it.each([
  ['came', () => Promise.resolve(GRANTED)],
  ['was lost', () => Promise.reject(new ApiError(0, 'network'))],
])(
  'a new code is checked at once, though the answer that grants it %s only then',
  async (_, answer) => {
    session.codeSent(PHONE, { ...GRANTED, resendInSec: 0 });
    const grant = held<void>();
    const requestCode = vi.spyOn(authApi, 'requestCode');
    requestCode.mockClear().mockImplementation(() => grant.answer.then(answer));
    const proof = held<PasswordStep>();
    const verify = vi.spyOn(authApi, 'verify').mockReturnValue(proof.answer);
    verify.mockClear();
    open(<CodeScreen />);
    press('Получить новый код по СМС');
    await vi.waitFor(() => expect(requestCode).toHaveBeenCalled());
    act(() => ['4', '3', '2', '1'].forEach(press));
    expect(verify).toHaveBeenCalledExactlyOnceWith(PHONE, '4321');

    // The answer about the new code arrives while that code is being checked; it must neither show
    // an alert nor keep the check from opening the password screen.
    await act(async () => grant.release());
    expect(screen.queryByRole('alert')).toBeNull();
    await act(async () => proof.release({ passwordStep: 'check', ticket: 'ticket' }));
    expect(replace).toHaveBeenCalledExactlyOnceWith('/password');
  },
);

it('a password for a sign-in that is gone leads back to the phone number', async () => {
  await session.codeAccepted({ passwordStep: 'check', ticket: 'ticket' });
  open(<PasswordScreen />);
  fireEvent.change(screen.getByLabelText('Пароль'), { target: { value: 'park-2025' } });
  // The flow goes after the form is rendered, so the press still reaches submit, which finds the
  // step gone and restarts.
  act(() => session.resetFlow());
  press('Войти');
  expect(replace).toHaveBeenCalledExactlyOnceWith('/phone');
});
