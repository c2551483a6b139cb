/**
 * Builds the admin paths for clients, riders, units and metrics, and names the tabs of the client
 * list. Each id is encoded by the helper that first inserts it, and longer paths append to that
 * result, so callers pass raw ids.
 */
const crmClient = (crmId: string) => `/admin/crm/clients/${encodeURIComponent(crmId)}`;
const rider = (id: string) => `/admin/riders/${encodeURIComponent(id)}`;
const riderNotes = (id: string) => `${rider(id)}/notes`;
const unit = (unitId: string) => `/admin/units/${encodeURIComponent(unitId)}`;

export const ADMIN_PATHS = {
  me: '/admin/me',
  clients: '/admin/clients',
  crmClient,
  rider,
  riderBasic: (id: string) => `${rider(id)}/basic`,
  riderActions: (id: string) => `${rider(id)}/actions`,
  riderNotes,
  riderName: (id: string) => `${rider(id)}/name`,
  // The rider id comes out of `riderNotes` already encoded, so only `noteId` is encoded here.
  riderNote: (id: string, noteId: string) => `${riderNotes(id)}/${encodeURIComponent(noteId)}`,
  audit: '/admin/audit',
  metrics: '/admin/metrics',
  metricsList: '/admin/metrics/list',
  metricsRepairs: '/admin/metrics/repairs',
  fleet: '/admin/fleet',
  points: '/admin/points',
  units: '/admin/units',
  unitRepairs: (unitId: string) => `${unit(unitId)}/repairs`,
  unitRepairState: (unitId: string) => `${unit(unitId)}/repair-state`,
} as const;

export const CLIENT_TABS = [
  'all',
  'rent',
  'overdue',
  'verified',
  'unverified',
  'app',
  'noapp',
] as const;
