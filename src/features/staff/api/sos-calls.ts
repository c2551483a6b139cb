/*
 * Gives screens the SOS list without a token argument; the session supplies it.
 */
import { staffApi, withToken } from './staff-call';

export const fetchSosList = withToken(staffApi.sosList);
