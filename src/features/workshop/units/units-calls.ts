import { messageFor } from '@/core/messages';
import { attemptRecord, staffApi, withToken } from '@/features/staff/api/staff-call';

export const fetchUnits = withToken(staffApi.units);
export const fetchRepairs = withToken(staffApi.repairs);
export const addUnitRepair = withToken(staffApi.addRepair);

export const setUnitRepairState = (unitId: string, inRepair: boolean) =>
  attemptRecord(
    (token) => staffApi.unitRepairState(token, unitId, inRepair),
    (state) => ({ state }),
    messageFor,
  );
