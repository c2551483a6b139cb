/*
 * Binds the staff's SOS requests to their token helpers. A status change gives the updated call as
 * `sos`, and `sosFailureText` words its failures.
 */
import type { SosStatus } from '@tavo/contract/schemas/sos';
import { attemptRecord, staffApi, withToken } from '@/features/staff/api/staff-call';
import { sosFailureText } from './staff-sos-views';

export const fetchSosList = withToken(staffApi.sosList);
export const fetchSos = withToken(staffApi.sosOne);

export const setSosStatus = (sosId: string, status: SosStatus) =>
  attemptRecord(
    (token) => staffApi.sosStatus(token, sosId, status),
    (sos) => ({ sos }),
    sosFailureText,
  );
