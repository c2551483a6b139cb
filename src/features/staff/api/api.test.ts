/*
 * Checks the address `ordersList` builds: null filters are left out, a space in the cursor becomes
 * `%20`, and the token travels in the options and not in the path.
 */
import { expect, it, vi } from 'vitest';
import { createStaffApi } from './api';

it.each([
  { status: null, cursor: null, path: '/admin/orders' },
  { status: 'new', cursor: null, path: '/admin/orders?status=new' },
  { status: null, cursor: '17 a', path: '/admin/orders?cursor=17%20a' },
  { status: 'new', cursor: '17', path: '/admin/orders?status=new&cursor=17' },
] as const)('asks for $path', async ({ status, cursor, path }) => {
  const request = vi.fn();
  await createStaffApi(request).ordersList('token', status, cursor);
  expect(request).toHaveBeenCalledWith(path, expect.objectContaining({ accessToken: 'token' }));
});
