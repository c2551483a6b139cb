/*
 * Serves the rider's side of orders over HTTP: list, book, change and cancel. Each handler first
 * turns the request into a rider with riderOf, lets rider-booking do the work, and shapes the
 * stored order with riderView. Refusals thrown on the way are not caught here.
 */
import { ORDER_PATHS } from '@tavo/contract/orders';
import { PageQuery } from '@tavo/contract/schemas/common';
import {
  NewOrderRequest,
  RiderOrder,
  RiderOrderPage,
  RiderOrderPatchRequest,
} from '@tavo/contract/schemas/orders';
import { IdParams } from '@tavo/contract/schemas/staff-riders';
import { riderOf } from '../../server/guard';
import { riderView } from './booked-order';
import { bookBike, cancelBooking, changeBooking, isFirstRent, ordersOf } from './rider-booking';
import { pageOf } from '../../server/paging';
import { pattern } from '../../server/pattern';
import type { Routes } from '../../area';

export const riderOrderRoutes: Routes = (app, park) => {
  app.get(
    ORDER_PATHS.mine,
    { schema: { querystring: PageQuery, response: { 200: RiderOrderPage } } },
    async (request) => {
      const rider = riderOf(park, request);
      const { items, nextCursor } = pageOf(ordersOf(park, rider), request.query);
      // Sent with the page so that the client knows whether the next booking would get the
      // discount. It is judged on all the rider's orders, not just the page's items.
      const firstRentDiscount = isFirstRent(park, rider);
      return { items: items.map(riderView), nextCursor, firstRentDiscount };
    },
  );

  app.post(
    ORDER_PATHS.mine,
    { schema: { body: NewOrderRequest, response: { 200: RiderOrder } } },
    async (request) => riderView(bookBike(park, riderOf(park, request), request.body)),
  );

  // The rider comes from the request and only the order id from the path, so changeBooking can
  // check that the two belong together.
  app.patch(
    pattern(ORDER_PATHS.mineOne(':id')),
    { schema: { params: IdParams, body: RiderOrderPatchRequest, response: { 200: RiderOrder } } },
    async (request) =>
      riderView(changeBooking(park, riderOf(park, request), request.params.id, request.body)),
  );

  app.post(
    pattern(ORDER_PATHS.cancelMine(':id')),
    { schema: { params: IdParams, response: { 200: RiderOrder } } },
    async (request) => riderView(cancelBooking(park, riderOf(park, request), request.params.id)),
  );
};
