/*
 * Gives screens the ticket list without a token argument; the session supplies it.
 */
import { staffApi, withToken } from './staff-call';

export const fetchTickets = withToken(staffApi.tickets);
