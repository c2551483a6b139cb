/*
 * Lets staff list maintenance dates and mark one as done, by unit or by rider. All routes start
 * from ridersBikes; the marking ones only pick the entry and leave the checks and the writing to
 * markDone. Listing and marking need different rights.
 */
import { MAINTENANCE_PATHS } from '@tavo/contract/maintenance';
import {
  MaintenanceDone,
  MaintenanceDoneBody,
  MaintenanceList,
  MaintenanceParams,
  MaintenanceQuery,
  MaintenanceUnitParams,
} from '@tavo/contract/schemas/maintenance';
import { earliestBikeMaintenance, MAINTENANCE_SOON_DAYS } from '@tavo/domain/maintenance-marks';
import type { Routes } from '../../area';
import { riderById, staffOf } from '../../server/guard';
import { itemOf, markDone, ridersBikes } from './marks';

/**
 * A date that falls today (0) or has passed (below 0) is due, so 'due' and 'soon' don't overlap.
 */
const IS_IN_SCOPE = {
  due: (inDays: number) => inDays <= 0,
  soon: (inDays: number) => inDays > 0 && inDays <= MAINTENANCE_SOON_DAYS,
  all: () => true,
};

const MARKING = { body: MaintenanceDoneBody, response: { 200: MaintenanceDone } };

export const maintenanceRoutes: Routes = (app, park) => {
  app.get(
    MAINTENANCE_PATHS.list,
    { schema: { querystring: MaintenanceQuery, response: { 200: MaintenanceList } } },
    async (request) => {
      staffOf(park, request, 'viewMaintenance');
      const isInScope = IS_IN_SCOPE[request.query.scope ?? 'due'];
      return {
        items: ridersBikes(park)
          .map(itemOf)
          .filter(({ inDays }) => isInScope(inDays)),
      };
    },
  );

  app.post(
    MAINTENANCE_PATHS.unitDone,
    { schema: { params: MaintenanceUnitParams, ...MARKING } },
    async (request) => {
      const member = staffOf(park, request, 'markMaintenance');
      // No match gives undefined, which markDone refuses as 'no_rental'.
      const rented = ridersBikes(park).find(({ bike }) => bike.unitId === request.params.unitId);
      return markDone(park, member, rented, request.body);
    },
  );

  app.post(
    MAINTENANCE_PATHS.done,
    { schema: { params: MaintenanceParams, ...MARKING } },
    async (request) => {
      const member = staffOf(park, request, 'markMaintenance');
      const rider = riderById(park, request.params.id);
      // Accounts are compared as objects, not by id, so riderById has to give the same object as
      // the list of riders.
      const own = ridersBikes(park).filter((rented) => rented.rider === rider);
      // The app comes this way only for a bike that the rent doesn't name.
      const unnamed = own.filter(({ bike }) => bike.unitId === null);
      // Bikes without a unit go first, as the route by unit can't reach them. If there are none,
      // the choice is made among all that the rider has out.
      return markDone(
        park,
        member,
        earliestBikeMaintenance(unnamed.length > 0 ? unnamed : own),
        request.body,
      );
    },
  );
};
