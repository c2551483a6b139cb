/*
 * Wraps calls of the staff API in withToken once, so that screens and sheets pass no token
 * themselves.
 */
import { staffApi, withToken } from '../api/staff-call';

export const fetchBranchPoints = withToken(staffApi.points);
export const fetchBranchMetrics = withToken(staffApi.metrics);
export const fetchBranchFleet = withToken(staffApi.fleet);
export const fetchSummaryList = withToken(staffApi.summaryList);
export const fetchSummaryRepairs = withToken(staffApi.summaryRepairs);
export const fetchAudit = withToken(staffApi.audit);
