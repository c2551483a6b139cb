import type { SosStatus, StaffSos } from '@tavo/contract/schemas/sos';
import { useRef, useState } from 'react';
import { showToast } from '@/ui/sheets/toast-store';
import { setSosStatus } from './sos-calls';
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
  const [pending, setPending] = useState<{ call: StaffSos; status: SosStatus } | null>(null);
  // The state would let a second press of the same tick through.
  const underWay = useRef(new Set<string>());

  async function take(id: string, status: SosStatus) {
    if (underWay.current.has(id)) return;
    setBusyIds([...underWay.current.add(id)]);
    const result = await setSosStatus(id, status);
    underWay.current.delete(id);
    setBusyIds([...underWay.current]);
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
    isBusy: (id: string) => busyIds.includes(id),
    take: (id: string, status: SosStatus) => void take(id, status),
    ask: (call: StaffSos, status: SosStatus) => setPending({ call, status }),
    dismiss: () => setPending(null),
  };
}
