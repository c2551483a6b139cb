/*
 * Serves net profit and deposits to staff, each under a right of its own. Both routes narrow the
 * records to the branch in the query and leave the arithmetic to the figures module.
 */
import { DEPOSITS_PATHS } from '@tavo/contract/deposits';
import { FINANCE_PATHS } from '@tavo/contract/finance';
import { DepositsView } from '@tavo/contract/schemas/deposits';
import { NetProfitView } from '@tavo/contract/schemas/finance';
import { PointQuery } from '@tavo/contract/schemas/staff-metrics';
import type { Routes } from '../../area';
import { branchRecords } from '../../records/branches';
import { staffOf } from '../../server/guard';
import { depositsOf, netProfitOf } from './figures';

export const moneyRoutes: Routes = (app, park) => {
  app.get(
    FINANCE_PATHS.netProfit,
    { schema: { querystring: PointQuery, response: { 200: NetProfitView } } },
    async (request) => {
      staffOf(park, request, 'viewFinance');
      // Whether the branch is the default one decides if expenses and profit can be given at all.
      const { rents, isDefault } = branchRecords(park, request.query);
      return netProfitOf(park, rents, isDefault);
    },
  );

  app.get(
    DEPOSITS_PATHS.deposits,
    { schema: { querystring: PointQuery, response: { 200: DepositsView } } },
    async (request) => {
      staffOf(park, request, 'viewDeposits');
      // Deposits are taken from running rents only, while net profit counts all the rents of the
      // branch.
      return depositsOf(park, branchRecords(park, request.query).running);
    },
  );
};
