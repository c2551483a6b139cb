/*
 * Wraps the staff API's price calls in `withToken`.
 */
import { staffApi, withToken } from '@/features/staff/api/staff-call';

export const fetchPrices = withToken(staffApi.prices);
export const savePrices = withToken(staffApi.savePrices);
export const saveLine = withToken(staffApi.saveLine);
