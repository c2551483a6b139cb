/*
 * Sets up the app's one stock store with the orders API and the session, and resets it when the
 * session changes, before another account uses it.
 */
import { useStore } from 'zustand';
import { request } from '@/core/http/request';
import { resetOnSessionChange } from '@/core/session/on-session-change';
import { session } from '@/core/session/session';
import { createOrdersApi } from '../orders/orders-api';
import { createStock } from './stock-store';

export const stock = createStock({
  fetch: createOrdersApi(request).availability,
  authorized: session.authorized,
});

resetOnSessionChange(stock.reset);

export const useStock = () => useStore(stock.store);
