import type { PointQuery } from '@tavo/contract/schemas/staff-metrics';
import type { Park } from '../park';
import { found } from '../server/refusal';

export interface Branch {
  id: string;
  title: string;
}

/** Reports are about this one unless another is asked for, and the app's orders are issued here. */
export const DEFAULT_BRANCH_ID = '1';

/** What lies at the branch that a report is asked for. */
export function branchRecords(park: Park, { point = DEFAULT_BRANCH_ID }: PointQuery) {
  const { id } = found(park.branches.find((branch) => branch.id === point));
  const rents = park.rents.filter(({ branchId }) => branchId === id);
  return {
    isDefault: id === DEFAULT_BRANCH_ID,
    units: park.units.filter(({ branchId }) => branchId === id),
    rents,
    running: rents.filter(({ ended }) => !ended),
  };
}
