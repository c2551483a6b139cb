/**
 * Builds the ticket and booking paths for riders and staff. Staff paths to one ticket extend
 * `staffOne`, which encodes the raw id.
 */
const staffOne = (id: string) => `/admin/tickets/${encodeURIComponent(id)}`;

export const TICKET_PATHS = {
  mine: '/me/tickets',
  busy: '/me/booking/busy',
  cancel: (id: string) => `/me/tickets/${encodeURIComponent(id)}/cancel`,
  staff: '/admin/tickets',
  staffOne,
  staffBusy: '/admin/booking/busy',
  accept: (id: string) => `${staffOne(id)}/accept`,
  reply: (id: string) => `${staffOne(id)}/reply`,
  booking: (id: string) => `${staffOne(id)}/booking`,
} as const;
