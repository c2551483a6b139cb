import { useStore } from 'zustand';
import { request } from '@/core/http/request';
import { messageFor } from '@/core/messages';
import { resetOnSessionChange } from '@/core/session/on-session-change';
import { session } from '@/core/session/session';
import { createOrderActionsApi, createOrdersApi } from './orders-api';
import { createOrders, type OrdersState } from './orders-store';

const api = createOrdersApi(request);
const actions = createOrderActionsApi(request);

export const orders = createOrders({ api, actions, authorized: session.authorized });

resetOnSessionChange(orders.reset);

export function useOrders<T>(selector: (state: OrdersState) => T): T {
  return useStore(orders.store, selector);
}

/** Before his bookings are known nobody may be told that he has none. */
export const useAreOrdersKnown = () => useOrders(({ status }) => status === 'ready');

/** Why his bookings aren't known: until they are, he can't pick a bike. */
export const useOrdersFailure = () =>
  useOrders(({ status, error }) => (status === 'error' ? messageFor(error) : null));

/** A page of the rider's orders that the store doesn't keep. */
export const fetchOwnOrders = (cursor: string | undefined, limit: number) =>
  session.authorized((token) => api.mine(token, cursor, limit));

/** Staff take back an issued bike. */
export const cancelIssue = (orderId: string, reason: string, clientNote?: string) =>
  session.authorized((token) => actions.cancelIssue(token, orderId, reason, clientNote));
