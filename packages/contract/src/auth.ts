/** `device` is a template: the caller puts the encoded id in place of `:id`. */
export const AUTH_PATHS = {
  code: '/auth/code',
  verify: '/auth/verify',
  password: '/auth/password',
  refresh: '/auth/refresh',
  logout: '/auth/logout',
  session: '/auth/session',
  viewRole: '/auth/view-role',
  callIn: '/auth/call-in',
  callInCheck: '/auth/call-in/check',
  devices: '/auth/devices',
  device: '/auth/devices/:id',
  deviceCurrent: '/auth/devices/current',
  deviceRevokeOthers: '/auth/devices/revoke-others',
} as const;
