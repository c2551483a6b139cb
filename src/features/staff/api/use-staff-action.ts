import { useAction } from '@/core/use-action';
import { showToast } from '@/ui/sheets/toast-store';
import type { StaffResult } from './staff-call';

export type StaffAction<Name extends string = string> = ReturnType<typeof useStaffAction<Name>>;

/** `useAction` for changes that end in a toast. */
export function useStaffAction<Name extends string = string>() {
  const action = useAction<Name>();

  /** Tells whether the change went through. */
  async function perform(change: () => Promise<StaffResult>, name?: Name): Promise<boolean> {
    const result = await action.run(change, { name });
    if (result) showToast(result.message, result.ok ? 'ok' : 'error');
    return result?.ok ?? false;
  }

  return { ...action, perform };
}
