/*
 * Wraps the staff API's unit calls so that callers needn't pass a token. The reads and the new
 * entry go through `withToken`, and the repair state goes through `attemptRecord`, whose result
 * the caller checks by `ok`.
 */
import type { RepairRecord } from '@tavo/contract/schemas/staff-metrics';
import { messageFor } from '@/core/messages';
import { hasFields, type SendOnce } from '@/core/send-once';
import { attemptRecord, staffApi, withToken } from '@/features/staff/api/staff-call';

export const fetchUnits = withToken(staffApi.units);
export const fetchRepairs = withToken(staffApi.repairs);
export const addUnitRepair = withToken(
  (
    token,
    once: SendOnce,
    unitId: string,
    text: string,
    listed: readonly RepairRecord[] | null = null,
  ) =>
    once.send({
      about: unitId,
      listed,
      // Unwraps the response to a plain array, the same shape as `listed`, so `isSent` can look at
      // single records for one with this text.
      load: async () => (await staffApi.repairs(token, unitId)).items,
      isSent: hasFields({ text }),
      send: () => staffApi.addRepair(token, unitId, text),
    }),
);

export const setUnitRepairState = (unitId: string, inRepair: boolean) =>
  attemptRecord(
    (token) => staffApi.unitRepairState(token, unitId, inRepair),
    (state) => ({ state }),
    messageFor,
  );
