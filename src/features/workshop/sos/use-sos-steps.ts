import type { SosStatus, StaffSos } from '@tavo/contract/schemas/sos';
import { useState } from 'react';
import { useActions } from '@/core/use-actions';
import { showToast } from '@/ui/sheets/toast-store';
import { setSosStatus } from './sos-calls';
import { sosStepToast } from './staff-sos-views';

interface Screen {
  /** Puts the call, as a step has left it, in place of the one on the screen. */
  show(call: StaffSos): void;
  reload(): Promise<void>;
}

export type SosSteps = ReturnType<typeof useSosSteps>;

/** The steps of a screen's calls. */
export function useSosSteps({ show, reload }: Screen) {
  const { isBusy, run } = useActions();
  const [pending, setPending] = useState<{ call: StaffSos; status: SosStatus } | null>(null);

  async function take(id: string, status: SosStatus) {
    const result = await run(id, () => setSosStatus(id, status));
    if (!result) return;
    setPending((asked) => (asked?.call.id === id ? null : asked));
    if (result.ok) {
      show(result.sos);
      showToast(sosStepToast(status));
    } else {
      showToast(result.message, 'error');
    }
    await reload();
  }

  return {
    /** The step that waits for its confirmation. */
    pending,
    isBusy,
    take: (id: string, status: SosStatus) => void take(id, status),
    ask: (call: StaffSos, status: SosStatus) => setPending({ call, status }),
    dismiss: () => setPending(null),
  };
}
