import { useSession } from '@/core/session/session';
import { staffHome, type StaffTab } from '@/core/staff-tabs';
import { useDoubleBackExit } from '@/ui/navigation/use-double-back-exit';

/** For the screen of a staff tab: only the role's home exits, the others go back a tab. */
export function useStaffBackExit(tab: StaffTab): void {
  const role = useSession((state) => state.role);
  useDoubleBackExit(role !== null && staffHome(role) === `/${tab}`);
}
