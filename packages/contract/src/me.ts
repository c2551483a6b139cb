/**
 * Holds the paths for a rider's own profile, registration and payments, all under `/me`.
 */
export const ME_PATHS = {
  me: '/me',
  register: '/me/register',
  crmProfile: '/me/crm-profile',
  payments: '/me/payments',
} as const;
