/*
 * Serves the staff's summary: the branches, the metric tiles, the client and repair lists, and the
 * fleet. Each handler asks for the viewSummary right before it reads a record and then computes
 * its answer afresh. Tiles and fleet take a branch from the query, while the client and repair
 * lists cover the whole park.
 */
import {
  BranchPointList,
  FleetResponse,
  MetricsResponse,
  PointQuery,
  RepairList,
  SummaryClientList,
  SummaryListQuery,
} from '@tavo/contract/schemas/staff-metrics';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import type { Routes } from '../../area';
import { branchRecords, DEFAULT_BRANCH_ID } from '../../records/branches';
import { staffOf } from '../../server/guard';
import { allRepairs, fleetOf, summaryClients } from './lists';
import { metricTiles } from './tiles';

export const summaryRoutes: Routes = (app, park) => {
  app.get(
    ADMIN_PATHS.points,
    { schema: { response: { 200: BranchPointList } } },
    async (request) => {
      staffOf(park, request, 'viewSummary');
      const items = park.branches.map((branch) => {
        // Uses the same branchRecords as the tiles and the fleet, so the counts beside a branch
        // rest on the same choice of units as the views opened for it.
        const { units, running } = branchRecords(park, { point: branch.id });
        return { ...branch, units: units.length, rents: running.length };
      });
      return { items, defaultId: DEFAULT_BRANCH_ID };
    },
  );

  app.get(
    ADMIN_PATHS.metrics,
    { schema: { querystring: PointQuery, response: { 200: MetricsResponse } } },
    async (request) => {
      staffOf(park, request, 'viewSummary');
      return metricTiles(park, request.query);
    },
  );

  app.get(
    ADMIN_PATHS.metricsList,
    { schema: { querystring: SummaryListQuery, response: { 200: SummaryClientList } } },
    async (request) => {
      staffOf(park, request, 'viewSummary');
      // Sent whole, without paging, so its length can be held against the figure on the tile.
      return { items: summaryClients(park, request.query.kind) };
    },
  );

  app.get(
    ADMIN_PATHS.metricsRepairs,
    { schema: { response: { 200: RepairList } } },
    async (request) => {
      staffOf(park, request, 'viewSummary');
      return { items: allRepairs(park) };
    },
  );

  app.get(
    ADMIN_PATHS.fleet,
    { schema: { querystring: PointQuery, response: { 200: FleetResponse } } },
    async (request) => {
      staffOf(park, request, 'viewSummary');
      // The time goes along because states and overdue flags hold only for the moment they were
      // worked out.
      return { ...fleetOf(park, branchRecords(park, request.query).units), at: park.clock.now() };
    },
  );
};
