/*
 * Wraps the staff API's feed and overdue calls in withToken, for callers that pass no token.
 */
import { staffApi, withToken } from '../api/staff-call';

export const fetchFeedPage = withToken(staffApi.feedPage);
export const fetchFeedSnapshot = withToken(staffApi.feedSnapshot);
export const readFeed = withToken(staffApi.readFeed);
export const fetchStaffOverdue = withToken(staffApi.overdue);
