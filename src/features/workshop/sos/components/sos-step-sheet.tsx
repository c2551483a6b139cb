/*
 * Asks staff to confirm the step that waits in `steps.pending`, then takes it or dismisses it. The
 * texts come from `useLastShown`, since `pending` itself is null whenever the sheet is hidden;
 * `resolved` only fills in while there is nothing to show.
 */
import { ru } from '@/i18n';
import { ConfirmSheet } from '@/ui/sheets/confirm-sheet';
import { useLastShown } from '@/ui/sheets/use-last-shown';
import { callerName, sosConfirmTexts } from '../staff-sos-views';
import type { SosSteps } from '../use-sos-steps';

export function SosStepSheet({ steps }: { steps: SosSteps }) {
  const { pending } = steps;
  const shown = useLastShown(pending);
  const { title, text, yes } = sosConfirmTexts(shown?.status ?? 'resolved');
  return (
    <ConfirmSheet
      danger
      visible={pending !== null}
      title={title}
      subject={shown ? callerName(shown.call) : undefined}
      text={text}
      confirmTitle={yes}
      cancelTitle={ru.sosPanel.cancel}
      busy={pending !== null && steps.isBusy(pending.call.id)}
      onConfirm={() => pending && steps.take(pending.call.id, pending.status)}
      onCancel={steps.dismiss}
    />
  );
}
