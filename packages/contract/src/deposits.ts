/**
 * Holds two fixed staff addresses; neither takes an id.
 */
export const DEPOSITS_PATHS = { deposits: '/admin/deposits' } as const;

export const STAFF_PUSH_SETTINGS_PATH = '/admin/staff-push-settings';
