import { createMaintenanceApi } from '@tavo/contract/maintenance';
import type { MaintenanceScope } from '@tavo/contract/schemas/maintenance';
import type { CheckResult } from '@tavo/domain/maintenance-checklist';
import { ApiError } from '@/core/http/api-error';
import { request } from '@/core/http/request';
import { attemptRecord, withToken } from '@/features/staff/api/staff-call';
import {
  BIKE_GONE,
  doneFailureText,
  isWithoutRent,
  type MaintenanceRow,
  maintenanceRows,
} from './maintenance-views';

const api = createMaintenanceApi(request);

export const fetchMaintenance = withToken(
  async (token, scope: MaintenanceScope) => (await api.list(token, scope)).items,
);

/** `otherBike`: nothing was marked, for the client has had this one in place of the other since. */
export const markMaintenanceDone = (
  riderId: string,
  note: string,
  checklist: CheckResult[],
  unitId: string | null,
) =>
  attemptRecord(
    async (token): Promise<MaintenanceRow | null> => {
      try {
        await api.done(token, riderId, note, checklist, unitId);
        return null;
      } catch (error) {
        if (unitId === null || !isWithoutRent(error)) throw error;
        const { items } = await api.list(token, 'all');
        const [bike, ...more] = maintenanceRows(items.filter((item) => item.riderId === riderId));
        // Of several, nobody can tell which one has taken its place.
        if (!bike || more.length > 0) throw new ApiError(409, BIKE_GONE);
        return bike;
      }
    },
    (otherBike) => ({ otherBike }),
    doneFailureText,
  );
