import type { SosStatus, StaffSos } from '@tavo/contract/schemas/sos';
import { useState } from 'react';
import { setSosStatus } from '@/features/staff/api/sos-calls';
import { showToast } from '@/ui/sheets/toast-store';
import { sosStepToast } from './staff-sos-views';

interface Screen {
  /** Puts the call, as a step has left it, in place of the one on the screen. */
  show(call: StaffSos): void;
  reload(): Promise<void>;
}

export type SosSteps = ReturnType<typeof useSosSteps>;

/** The steps of a screen's calls. Unlike `useAction`, one that hangs holds up no other call. */
export function useSosSteps({ show, reload }: Screen) {
  const [busyIds, setBusyIds] = useState<readonly string[]>([]);
  const [pending, setPending] = useState<{ id: string; status: SosStatus } | null>(null);

  async function take(id: string, status: SosStatus) {
    setBusyIds((ids) => [...ids, id]);
    const result = await setSosStatus(id, status);
    setBusyIds((ids) => ids.filter((other) => other !== id));
    setPending((asked) => (asked?.id === id ? null : asked));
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
    isBusy: (id: string) => busyIds.includes(id),
    take: (id: string, status: SosStatus) => void take(id, status),
    ask: (id: string, status: SosStatus) => setPending({ id, status }),
    dismiss: () => setPending(null),
  };
}
