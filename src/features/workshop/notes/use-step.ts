import { messageFor } from '@/core/messages';
import { session } from '@/core/session/session';
import { useAction } from '@/core/use-action';
import { useIsShown } from '@/ui/navigation/use-is-shown';
import { showToast, type ToastTone } from '@/ui/sheets/toast-store';

export type Step = ReturnType<typeof useStep>;

/** The requests of a unit's page or of one card on it, one at a time. */
export function useStep() {
  const { busy, run: runAlone } = useAction();
  const isShown = useIsShown();

  /** Says nothing over another screen. */
  function toast(text: string, tone?: ToastTone) {
    if (isShown()) showToast(text, tone);
  }

  /** An answer that outlives its sign-in or its role is dropped; a failure ends in a toast. */
  function run<Answer>(ask: () => Promise<Answer>, onAnswer: (answer: Answer) => void) {
    const context = session.captureAuthContext();
    if (context === null) return;
    const { role } = session.store.getState();
    const isCurrent = () =>
      session.isAuthContextCurrent(context) && session.store.getState().role === role;

    async function task() {
      const answer = await ask();
      if (isCurrent()) onAnswer(answer);
    }
    function onFailure(error: unknown) {
      if (isCurrent()) toast(messageFor(error), 'error');
    }
    void runAlone(task, { onFailure });
  }

  return { busy, run, toast };
}
