/*
 * Serves the desk's side of orders over HTTP: list, read, change the configuration and move the
 * status. Each handler begins with staffOf and the `manageOrders` right, and answers with
 * staffView. Unlike the rider's routes, these search the orders of the whole park.
 */
import { ORDER_PATHS } from '@tavo/contract/orders';
import {
  OrderConfigRequest,
  OrderStatusRequest,
  StaffOrder,
  StaffOrderPage,
  StaffOrdersQuery,
} from '@tavo/contract/schemas/orders';
import { IdParams } from '@tavo/contract/schemas/staff-riders';
import { staffOf } from '../../server/guard';
import { staffView } from './booked-order';
import { moveOrder } from './order-steps';
import { changeOrder } from './staff-change';
import { found } from '../../server/refusal';
import { pageOf } from '../../server/paging';
import { pattern } from '../../server/pattern';
import type { Routes } from '../../area';

export const staffOrderRoutes: Routes = (app, park) => {
  // `found` turns a missing order into a refusal, so the handlers can use the result without a
  // check of their own.
  const orderOf = (id: string) => found(park.orders.find((order) => order.id === id));

  app.get(
    ORDER_PATHS.staff,
    { schema: { querystring: StaffOrdersQuery, response: { 200: StaffOrderPage } } },
    async (request) => {
      // Called for its check alone: it throws when the member lacks the right, so it must come
      // before any order is read.
      staffOf(park, request, 'manageOrders');
      // `status` is taken out because only the rest of the query concerns paging.
      const { status, ...query } = request.query;
      // Without a status all orders pass. Filtering comes before paging, so a page is cut from
      // matching orders only.
      const orders = park.orders.filter((order) => !status || order.status === status);
      const { items, nextCursor } = pageOf(orders, query);
      return { items: items.map((order) => staffView(park, order)), nextCursor };
    },
  );

  app.get(
    pattern(ORDER_PATHS.staffOne(':id')),
    { schema: { params: IdParams, response: { 200: StaffOrder } } },
    async (request) => {
      staffOf(park, request, 'manageOrders');
      return staffView(park, orderOf(request.params.id));
    },
  );

  app.patch(
    pattern(ORDER_PATHS.staffOne(':id')),
    { schema: { params: IdParams, body: OrderConfigRequest, response: { 200: StaffOrder } } },
    async (request) => {
      const staff = staffOf(park, request, 'manageOrders');
      // staffOf has already run when orderOf looks up the id, so a member without the right gets
      // the same answer whether or not the order exists.
      return staffView(park, changeOrder(park, staff, orderOf(request.params.id), request.body));
    },
  );

  app.post(
    pattern(ORDER_PATHS.status(':id')),
    { schema: { params: IdParams, body: OrderStatusRequest, response: { 200: StaffOrder } } },
    async (request) => {
      const staff = staffOf(park, request, 'manageOrders');
      // moveOrder is given the id, not the order, and does its own lookup.
      return staffView(park, moveOrder(park, staff, request.params.id, request.body));
    },
  );
};
