/*
 * Wraps the money reads with `withToken` once, when the module loads.
 */
import { staffApi, withToken } from './staff-call';

export const fetchNetProfit = withToken(staffApi.netProfit);
export const fetchDeposits = withToken(staffApi.deposits);
