/*
 * Shows staff the demand for bike lines: an overview with counts and a daily trend, and a paged
 * list of the riders who wait for one line. Both routes demand the `manageOrders` right before
 * they read. Open waits feed the counts and the client list, while the trend also counts waits
 * that have ended.
 */
import { PageQuery } from '@tavo/contract/schemas/common';
import {
  WaitlistClientsPage,
  WaitlistModelParams,
  WaitlistOverview,
} from '@tavo/contract/schemas/waitlist';
import { WAITLIST_PATHS } from '@tavo/contract/waitlist';
import { BIKE_LINES, type BikeLine } from '@tavo/domain/bikes';
import { nskDayKey } from '@tavo/domain/park-time';
import { waitlistHistoryDays } from '@tavo/domain/waitlist';
import type { Routes } from '../../area';
import type { Park } from '../../park';
import { staffOf } from '../../server/guard';
import { pageByTime } from '../../server/paging';
import { pattern } from '../../server/pattern';
import { lineName, openWaits, waits } from './records';

/**
 * A string, like the query value it stands in for.
 */
const CLIENTS_PAGE = '20';

export const staffWaitlistRoutes: Routes = (app, park) => {
  app.get(
    WAITLIST_PATHS.staff,
    { schema: { response: { 200: WaitlistOverview } } },
    async (request) => {
      staffOf(park, request, 'manageOrders');
      const models = BIKE_LINES.map((line) => demandFor(park, line));
      // A line stays in the overview while somebody waits for it or somebody joined within the
      // trend's days, so it can show a count of 0.
      return { models: models.filter((one) => one.count + one.newSubscriptions90d > 0) };
    },
  );

  app.get(
    pattern(WAITLIST_PATHS.clients(':modelId')),
    {
      schema: {
        params: WaitlistModelParams,
        querystring: PageQuery,
        response: { 200: WaitlistClientsPage },
      },
    },
    async (request) => {
      staffOf(park, request, 'manageOrders');
      const waiting = openWaits(park)
        .filter(({ modelId }) => modelId === request.params.modelId)
        .map(({ riderId, createdAt }) => ({ id: riderId, createdAt }));
      // The request is spread last, so its own `limit` replaces the default.
      const query = { limit: CLIENTS_PAGE, ...request.query };
      const page = pageByTime(waiting, ({ createdAt }) => createdAt, query);
      // Names are looked up for the rows of this page only; a rider without an account or profile
      // gets an empty one.
      const items = page.items.map(({ id, createdAt }) => ({
        riderId: id,
        name: park.accounts.byId(id)?.rider?.name ?? '',
        createdAt,
      }));
      return { ...page, items };
    },
  );
};

function demandFor(park: Park, line: BikeLine) {
  // Ended waits are kept here on purpose: the trend is about joining, and only `count` leaves them
  // out.
  const all = waits(park).filter(({ modelId }) => modelId === line);
  const joinedOn = all.map(({ createdAt }) => nskDayKey(createdAt));
  const trend = waitlistHistoryDays(park.clock.now()).map((day) => ({
    day,
    count: joinedOn.filter((joined) => joined === day).length,
  }));
  return {
    modelId: line,
    modelName: lineName(line),
    count: all.filter(({ isOver }) => !isOver).length,
    newSubscriptions90d: trend.reduce((sum, { count }) => sum + count, 0),
    trend,
  };
}
