/**
 * Builds the SOS paths; encoding keeps an id in one segment, so a/b becomes a%2Fb.
 */
const staffOne = (id: string) => `/admin/sos/${encodeURIComponent(id)}`;

export const SOS_PATHS = {
  mine: '/me/sos',
  staff: '/admin/sos',
  staffOne,
  status: (id: string) => `${staffOne(id)}/status`,
} as const;
