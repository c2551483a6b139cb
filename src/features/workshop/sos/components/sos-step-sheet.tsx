import { ru } from '@/i18n';
import { ConfirmSheet } from '@/ui/sheets/confirm-sheet';
import { useLastShown } from '@/ui/sheets/use-last-shown';
import { sosConfirmTexts } from '../staff-sos-views';
import type { SosSteps } from '../use-sos-steps';

export function SosStepSheet({ steps }: { steps: SosSteps }) {
  const { pending } = steps;
  const { title, text, yes } = sosConfirmTexts(useLastShown(pending)?.status ?? 'resolved');
  return (
    <ConfirmSheet
      danger
      visible={pending !== null}
      title={title}
      text={text}
      confirmTitle={yes}
      cancelTitle={ru.sosPanel.cancel}
      busy={pending !== null && steps.isBusy(pending.id)}
      onConfirm={() => pending && steps.take(pending.id, pending.status)}
      onCancel={steps.dismiss}
    />
  );
}
