/*
 * Builds the maintenance requests on top of a JSON client that the caller passes in, so this code
 * holds no connection or token of its own. `createMaintenanceApi` picks the path and hands the
 * trimmed note and the checklist to `doneBody`, which leaves out what is empty.
 */
import type { JsonRequest } from './request';
import type {
  MaintenanceCheckResult,
  MaintenanceDoneBody,
  MaintenanceList,
  MaintenanceScope,
} from './schemas/maintenance';

export { MAINTENANCE_SOON_DAYS } from '@tavo/domain/maintenance-marks';

/**
 * The `:id` and `:unitId` templates are repeated in the two functions below, which fill in an
 * encoded id. A changed path has to be changed in both places.
 */
export const MAINTENANCE_PATHS = {
  list: '/admin/maintenance',
  done: '/admin/maintenance/:id/done',
  unitDone: '/admin/maintenance/units/:unitId/done',
} as const;

export function maintenanceDonePath(riderId: string) {
  return `/admin/maintenance/${encodeURIComponent(riderId)}/done`;
}

export function maintenanceUnitDonePath(unitId: string) {
  return `/admin/maintenance/units/${encodeURIComponent(unitId)}/done`;
}

export function createMaintenanceApi(request: JsonRequest) {
  return {
    list: (accessToken: string, scope: MaintenanceScope) =>
      request<MaintenanceList>(`${MAINTENANCE_PATHS.list}?scope=${scope}`, {
        accessToken,
        keys: ['items'],
      }),
    // A unit id takes precedence: the rider id is then not sent at all.
    done: (
      accessToken: string,
      riderId: string,
      note: string,
      checklist?: MaintenanceCheckResult[],
      unitId: string | null = null,
    ) =>
      request(unitId === null ? maintenanceDonePath(riderId) : maintenanceUnitDonePath(unitId), {
        method: 'POST',
        accessToken,
        body: doneBody(note.trim(), checklist),
      }),
  };
}
export type MaintenanceApi = ReturnType<typeof createMaintenanceApi>;

/**
 * An empty note spreads nothing, and the version is added only along with a checklist, since the
 * schema refuses a version without checks. An empty array still counts as a checklist and is sent.
 */
function doneBody(note: string, checklist?: MaintenanceCheckResult[]): MaintenanceDoneBody {
  return {
    ...(note && { note }),
    ...(checklist && { checklist, checklistVersion: 2 }),
  };
}
