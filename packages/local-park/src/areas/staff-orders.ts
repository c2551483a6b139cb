/*
 * Answers the staff's order list with an empty page once the caller has proved the manageOrders
 * right; the query is checked by its schema but does not affect the answer.
 */
import { ORDER_PATHS } from '@tavo/contract/orders';
import { StaffOrderPage, StaffOrdersQuery } from '@tavo/contract/schemas/orders';
import { staffOf } from '../accounts/guard';
import type { Area } from '../server';

export const staffOrders: Area = (app, park) => {
  app.get(
    ORDER_PATHS.staff,
    { schema: { querystring: StaffOrdersQuery, response: { 200: StaffOrderPage } } },
    async (request) => {
      staffOf(park, request, 'manageOrders');
      return { items: [], nextCursor: null };
    },
  );
};
