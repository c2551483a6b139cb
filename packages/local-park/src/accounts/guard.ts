import type { FastifyRequest } from 'fastify';
import { type AdminAction, canAs } from '@tavo/domain/roles';
import type { Park } from '../park';
import { Refusal } from '../refusal';
import type { Account, RiderCard, StaffCard } from './accounts';
import { roleOf, type Session } from './sessions';

/** Who asks, by the access token; refuses the call of nobody. */
export function sessionOf(park: Park, request: FastifyRequest): Session {
  const token = /^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1];
  const session = token && park.sessions.byAccess(token);
  if (!session) throw new Refusal(401, 'unauthorized');
  return session;
}

export function riderOf(park: Park, request: FastifyRequest): Account & { rider: RiderCard } {
  const { account } = sessionOf(park, request);
  // Not a 401: the person is signed in, and the app answers this with the registration form.
  if (!account.rider) throw new Refusal(404, 'not_registered');
  return account as Account & { rider: RiderCard };
}

export function staffOf(
  park: Park,
  request: FastifyRequest,
  action?: AdminAction,
): Account & { staff: StaffCard } {
  const session = sessionOf(park, request);
  const { staff } = session.account;
  if (!staff || (action && !canAs(staff.role, roleOf(session), action))) {
    throw new Refusal(403, 'forbidden');
  }
  return session.account as Account & { staff: StaffCard };
}
