/*
 * Builds the read-only calls behind the staff summary: branches, figures, fleet, client lists,
 * repairs and the audit journal. None of them sends a body; what varies goes into the query, and
 * each names the reply keys it relies on.
 */
import type {
  AuditPage,
  BranchPointList,
  FleetResponse,
  MetricsResponse,
  RepairList,
  SummaryClientList,
  SummaryListKind,
} from '@tavo/contract/schemas/staff-metrics';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

/** A null `point` asks about the server's default branch. */
export function createSummaryApi(request: Request) {
  return {
    points: (accessToken: string) =>
      request<BranchPointList>(ADMIN_PATHS.points, { accessToken, keys: ['items', 'defaultId'] }),

    // The reply is a list rather than one record, so the keys are given under `each` and name
    // fields of its elements.
    metrics: (accessToken: string, point: string | null) =>
      request<MetricsResponse>(withQuery(ADMIN_PATHS.metrics, { point }), {
        accessToken,
        keys: { each: ['id', 'group', 'label', 'value'] },
      }),

    fleet: (accessToken: string, point: string | null) =>
      request<FleetResponse>(withQuery(ADMIN_PATHS.fleet, { point }), {
        accessToken,
        keys: ['bikes', 'batteries', 'at'],
      }),

    summaryList: (accessToken: string, kind: SummaryListKind) =>
      request<SummaryClientList>(withQuery(ADMIN_PATHS.metricsList, { kind }), {
        accessToken,
        keys: ['items'],
      }),

    summaryRepairs: (accessToken: string) =>
      request<RepairList>(ADMIN_PATHS.metricsRepairs, { accessToken, keys: ['items'] }),

    // A null `cursor` asks for the newest page; the `nextCursor` of one reply is the `cursor` for
    // the next older page.
    audit: (accessToken: string, cursor: string | null) =>
      request<AuditPage>(withQuery(ADMIN_PATHS.audit, { cursor }), {
        accessToken,
        keys: ['items', 'nextCursor'],
      }),
  };
}
