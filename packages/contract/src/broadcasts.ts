/**
 * Holds the staff addresses of broadcasts and templates. Ids are encoded here, so callers pass
 * them raw; an id encoded beforehand would be encoded twice.
 */
export const BROADCAST_PATHS = {
  list: '/admin/broadcasts',
  cancel: (id: string) => `/admin/broadcasts/${encodeURIComponent(id)}/cancel`,
  preview: '/admin/broadcasts/preview',
  cancelSeries: (id: string) => `/admin/broadcasts/series/${encodeURIComponent(id)}/cancel`,
  stats: (id: string) => `/admin/broadcasts/${encodeURIComponent(id)}/stats`,
  templates: '/admin/templates',
  template: (id: string) => `/admin/templates/${encodeURIComponent(id)}`,
} as const;
