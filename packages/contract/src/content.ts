/**
 * Builds the public and staff addresses of content and its pictures. This function encodes the id,
 * and `remove`, `restore` and `stats` only append to its result: 'a/b' gives
 * /admin/content/a%2Fb/remove. They must not encode it again.
 */
const staffOne = (id: string) => `/admin/content/${encodeURIComponent(id)}`;

export const CONTENT_PATHS = {
  live: '/content',
  view: (id: string) => `/content/${encodeURIComponent(id)}/view`,
  cta: (id: string) => `/content/${encodeURIComponent(id)}/cta`,
  // Lies outside /content, unlike the pictures of a relocation.
  media: (id: string) => `/media/${encodeURIComponent(id)}`,
  upload: '/admin/media',
  relocationUpload: '/admin/relocation-media',
  relocationMedia: (id: string) => `/content/relocation-media/${encodeURIComponent(id)}`,
  staff: '/admin/content',
  staffOne,
  remove: (id: string) => `${staffOne(id)}/remove`,
  restore: (id: string) => `${staffOne(id)}/restore`,
  stats: (id: string) => `${staffOne(id)}/stats`,
} as const;

/** The largest picture that the two uploads take. */
export const MEDIA_BYTES_MAX = 1.5 * 1024 * 1024;
