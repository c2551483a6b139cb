/**
 * Joins a base path and an order id, encoding the id so that a slash in it can't start a new
 * segment. The functions in `ORDER_PATHS` use it for riders and staff alike and append `/cancel`
 * or `/status` after the encoded id, so callers pass the raw id.
 */
const one = (base: string, id: string) => `${base}/${encodeURIComponent(id)}`;

export const ORDER_PATHS = {
  availability: '/catalog/availability',
  mine: '/me/orders',
  mineOne: (id: string) => one('/me/orders', id),
  cancelMine: (id: string) => `${one('/me/orders', id)}/cancel`,
  staff: '/admin/orders',
  staffOne: (id: string) => one('/admin/orders', id),
  status: (id: string) => `${one('/admin/orders', id)}/status`,
} as const;
