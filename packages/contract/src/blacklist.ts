/** The error code that refuses a blacklisted number. */
export const BLACKLISTED = 'blacklisted';

export const BLACKLIST_PATHS = {
  list: '/admin/blacklist',
  remove: '/admin/blacklist/remove',
  contact: '/admin/blacklist/contact',
  // For the id 'r1' and false this gives /admin/riders/r1?blacklist=0.
  deleteRider: (riderId: string, blacklist: boolean) =>
    `/admin/riders/${encodeURIComponent(riderId)}?blacklist=${blacklist ? 1 : 0}`,
} as const;

export const REFERRAL_PATHS = {
  // Ends in the plural `referrals`, while `link` and `mark` use the singular: two different
  // addresses.
  of: (riderId: string) => `/admin/riders/${encodeURIComponent(riderId)}/referrals`,
  link: (riderId: string) => `/admin/riders/${encodeURIComponent(riderId)}/referral`,
  /** Takes the invited rider's id. */
  mark: (riderId: string) => `/admin/riders/${encodeURIComponent(riderId)}/referral/mark`,
  // Takes a CRM client's id, not a rider's. Both are plain strings, so the compiler won't notice a
  // mix-up.
  ofCrm: (clientId: string) => `/admin/crm/clients/${encodeURIComponent(clientId)}/referrals`,
} as const;
