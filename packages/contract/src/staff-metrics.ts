/**
 * Builds the admin paths of a rider's referral, encoding the raw id once, in the shared prefix.
 */
const referral = (id: string) => `/admin/riders/${encodeURIComponent(id)}/referral`;

export const REFERRAL_INVITE_PATHS = {
  invites: (id: string) => `${referral(id)}/invites`,
  inviteRemove: (id: string) => `${referral(id)}/invites/remove`,
  client: (id: string) => `${referral(id)}/client`,
} as const;
