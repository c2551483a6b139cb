import { SCREEN_EVENTS } from '@/core/live/events';
import { useLiveTick } from '@/core/live/ticks';
import { useLoadOf } from '@/core/use-load';
import { useBranchPoint } from '../branch/branches';
import { fetchDeposits } from './money-calls';

/** The deposits of the branch in force, kept fresh. */
export function useDeposits() {
  const point = useBranchPoint();
  return useLoadOf(point, () => fetchDeposits(point), useLiveTick(...SCREEN_EVENTS.deposits));
}
