/*
 * Checks two promises of the confirmation window: it marks the screens behind it as covered, and a
 * tick made under one sign-in can't start a call under another. The session is replaced by a plain
 * number that the test raises to act as a new sign-in.
 */
import { cleanup, fireEvent, render, renderHook, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { useAreScreensCovered } from '@/ui/sheets/open-windows';
import { SosConfirmWindow } from './sos-confirm-window';

/**
 * Mock factories run before the module's ordinary constants exist, so what they use has to be
 * hoisted with them.
 */
const { signIn, start } = vi.hoisted(() => ({ signIn: { context: 0 }, start: vi.fn() }));

vi.mock('@/core/session/session', () => ({
  useAuthContext: () => signIn.context,
  session: { isAuthContextCurrent: (context: number) => context === signIn.context },
}));
vi.mock('../sos', () => ({ sos: { start } }));
vi.mock('./voice-calls', () => ({ VoiceCalls: () => null }));
vi.mock('expo-blur', () => ({ BlurView: () => null }));
vi.mock('expo-router', () => ({ useIsFocused: () => true }));
vi.mock('react-native-safe-area-context', () => ({ useSafeAreaInsets: () => ({}) }));

const tick = () => screen.getByRole('checkbox', { hidden: true });
const pressCall = () => fireEvent.click(screen.getByLabelText('Вызвать'));

afterEach(cleanup);

it('covers the screens, so that nothing is built behind it', () => {
  const { result } = renderHook(useAreScreensCovered);
  render(<SosConfirmWindow onCancel={() => {}} />);
  expect(result.current).toBe(true);
});

it('the tick of one sign-in calls no help for the next', () => {
  const { rerender } = render(<SosConfirmWindow onCancel={() => {}} />);
  fireEvent.click(tick());

  // Raised without a render: the window still believes it is ticked, so only the check of the
  // session at the press can stop the call.
  signIn.context += 1;
  pressCall();
  expect(start).not.toHaveBeenCalled();
  // Now the window sees context 1 while the tick was stored for 0, so the box must show empty.
  rerender(<SosConfirmWindow onCancel={() => {}} />);
  expect(tick().getAttribute('aria-checked')).toBe('false');

  fireEvent.click(tick());
  pressCall();
  expect(start).toHaveBeenCalledOnce();
});
