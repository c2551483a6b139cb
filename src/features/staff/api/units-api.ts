/*
 * Builds the calls for finding units, reading and adding their repair records, and switching their
 * repair state. The search text travels as `q`, while a unit's id is part of the path.
 */
import type {
  RepairList,
  RepairRecord,
  UnitList,
  UnitRepairState,
} from '@tavo/contract/schemas/staff-metrics';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

export function createUnitsApi(request: Request) {
  return {
    units: (accessToken: string, query: string) =>
      request<UnitList>(withQuery(ADMIN_PATHS.units, { q: query }), {
        accessToken,
        keys: ['items'],
      }),

    repairs: (accessToken: string, unitId: string) =>
      request<RepairList>(ADMIN_PATHS.unitRepairs(unitId), { accessToken, keys: ['items'] }),

    // Uses the same path as `repairs`; the body is what sets it apart. The text is trimmed here,
    // so `' brakes '` is sent as `'brakes'`, and a text of spaces alone is sent as an empty one.
    addRepair: (accessToken: string, unitId: string, text: string) =>
      request<RepairRecord>(ADMIN_PATHS.unitRepairs(unitId), {
        accessToken,
        body: { text: text.trim() },
        keys: ['id', 'unitId', 'text', 'createdAt'],
      }),

    unitRepairState: (accessToken: string, unitId: string, inRepair: boolean) =>
      request<UnitRepairState>(ADMIN_PATHS.unitRepairState(unitId), {
        accessToken,
        body: { inRepair },
        keys: ['unitId', 'inRepair'],
      }),
  };
}
