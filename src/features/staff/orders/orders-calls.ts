/*
 * Reads and changes staff orders with the session's token. A change goes through one sender that
 * picks the endpoint by the action's type, and a refusal, whether from the server or raised here,
 * is put into words by the same function.
 */
import type { OrderConfigRequest, OrderStatus } from '@tavo/contract/schemas/orders';
import { ApiError } from '@/core/http/api-error';
import { attemptRecord, staffApi, withToken } from '../api/staff-call';
import { orderFailureText } from './order-failure';

export type OrderAction =
  | { type: 'status'; status: OrderStatus; reason?: string; clientNote?: string }
  | { type: 'config'; body: OrderConfigRequest };

export const fetchOrders = withToken(staffApi.ordersList);
export const fetchOrder = withToken(staffApi.orderOne);

export const runOrderAction = (orderId: string, action: OrderAction) =>
  attemptRecord(
    (token) => send(token, orderId, action),
    (order) => ({ order }),
    orderFailureText,
  );

async function send(token: string, orderId: string, action: OrderAction) {
  if (action.type === 'config') return staffApi.orderConfig(token, orderId, action.body);
  // Awaited before the status request, so that a failed read or a closed order throws and the
  // request below is not sent.
  if (action.status === 'cancelled') await requireOpen(token, orderId);
  return staffApi.orderStatus(token, orderId, action.status, action.reason, action.clientNote);
}

/** The request that cancels a booking also takes back a bike that a colleague has just handed out. */
async function requireOpen(token: string, orderId: string) {
  const order = await staffApi.orderOne(token, orderId);
  // With `?.` a null order fails both comparisons and is refused like a closed one. Status 409
  // lets the failure text look up the code as it does for a conflict from the server.
  if (order?.status !== 'new' && order?.status !== 'in_progress') {
    throw new ApiError(409, 'invalid_transition');
  }
}
