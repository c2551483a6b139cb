/*
 * Runs createPanel against a faked server answer, to pin what `can` allows before and after a load
 * and what a reset or a failed load leaves in the store. Each test calls setUp for a panel of its
 * own, so no state passes between them.
 */
import type { AdminMe } from '@tavo/contract/schemas/staff';
import { expect, it, vi } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { createPanel } from './panel-store';

/**
 * The server grants viewFinance here but the role's own table does not, so `can` must refuse it;
 * viewRiders is missing from the server's list.
 */
const MANAGER: AdminMe = {
  phone: '9130000004',
  role: 'manager',
  staffRole: 'manager',
  staffTitle: 'manager',
  actions: ['manageOrders', 'viewFinance'],
};

function setUp() {
  const fetchMe = vi.fn(async () => MANAGER);
  const panel = createPanel({ fetchMe, authorized: (call) => call('token') });
  return { fetchMe, panel, state: () => panel.store.getState() };
}

it('allows what both the server and the role grant', async () => {
  const { panel } = setUp();
  expect(panel.can('manageOrders')).toBe(false);
  await panel.load();
  expect(panel.can('manageOrders')).toBe(true);
  expect(panel.can('viewFinance')).toBe(false);
  expect(panel.can('viewRiders')).toBe(false);
  panel.reset();
  expect(panel.can('manageOrders')).toBe(false);
});

it('drops the answer to a member who has left or changed the role', async () => {
  const { panel, state } = setUp();
  // Not awaited yet: the reset has to come while the answer is still on its way.
  const loading = panel.load();
  panel.reset();
  await loading;
  expect(state()).toEqual({ status: 'idle', me: null, error: null });
});

it.each([
  { failure: new ApiError(403, 'forbidden'), error: new ApiError(403, 'forbidden') },
  { failure: new TypeError('broken'), error: new ApiError(0, 'unknown') },
])('keeps what it knew after "$error.code"', async ({ failure, error }) => {
  const { fetchMe, panel, state } = setUp();
  await panel.load();
  // Fails the second load only, so there is a member from the first one to keep.
  fetchMe.mockRejectedValueOnce(failure);
  await panel.load();
  expect(state()).toEqual({ status: 'ready', me: MANAGER, error });
});
