/*
 * Wraps the two money calls in withToken, for token-free callers.
 */
import { staffApi, withToken } from '../api/staff-call';

export const fetchNetProfit = withToken(staffApi.netProfit);
export const fetchDeposits = withToken(staffApi.deposits);
