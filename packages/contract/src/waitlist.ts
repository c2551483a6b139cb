/**
 * Builds the waitlist paths for riders and staff, encoding raw model ids.
 */
export const WAITLIST_PATHS = {
  mine: '/me/waitlist',
  model: (modelId: string) => `/me/waitlist/${encodeURIComponent(modelId)}`,
  staff: '/admin/waitlist',
  clients: (modelId: string) => `/admin/waitlist/${encodeURIComponent(modelId)}`,
} as const;
