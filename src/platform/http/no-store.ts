/** Else Android keeps answers on its disk: a profile past the sign-out, a version file gone stale. */
export const NO_STORE = { 'Cache-Control': 'no-cache, no-store' } as const;
