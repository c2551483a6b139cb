import { createMaintenanceApi } from '@tavo/contract/maintenance';
import type { MaintenanceScope } from '@tavo/contract/schemas/maintenance';
import type { CheckResult } from '@tavo/domain/maintenance-checklist';
import { request } from '@/core/http/request';
import { attempt, withToken } from '@/features/staff/api/staff-call';
import { ru } from '@/i18n';
import { doneFailureText } from './maintenance-views';

const api = createMaintenanceApi(request);

export const fetchMaintenance = withToken(
  async (token, scope: MaintenanceScope) => (await api.list(token, scope)).items,
);

export const markMaintenanceDone = (
  riderId: string,
  note: string,
  checklist: CheckResult[],
  unitId: string | null,
) =>
  attempt(
    (token) => api.done(token, riderId, note, checklist, unitId),
    () => ru.checklist222.saved,
    doneFailureText,
  );
