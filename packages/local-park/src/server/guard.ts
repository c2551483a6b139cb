import type { FastifyRequest } from 'fastify';
import { type AdminAction, canAs } from '@tavo/domain/roles';
import type { Park } from '../park';
import { found, Refusal } from './refusal';
import { isRider, isStaff, type Rider, type Staff } from '../records/accounts';
import { roleOf, type Session } from '../records/sessions';

/** Who asks, by the access token; refuses the call of nobody. */
export function sessionOf(park: Park, request: FastifyRequest): Session {
  const token = /^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1];
  const session = token && park.sessions.byAccess(token);
  if (!session) throw new Refusal(401, 'unauthorized');
  return session;
}

export function riderOf(park: Park, request: FastifyRequest): Rider {
  const { account } = sessionOf(park, request);
  // Not a 401: the person is signed in, and the app answers this with the registration form.
  if (!isRider(account)) throw new Refusal(404, 'not_registered');
  return account;
}

/** Without an action any member will do, but not one who looks at the app as a rider. */
export function staffOf(park: Park, request: FastifyRequest, action?: AdminAction): Staff {
  const { account } = sessionOf(park, request);
  if (!isStaff(account)) throw new Refusal(403, 'forbidden');
  const allowed = action ? mayDo(account, action) : roleOf({ account }) !== 'rider';
  if (!allowed) throw new Refusal(403, 'forbidden');
  return account;
}

/** The rider whom a staff member's call is about. */
export function riderById(park: Park, id: string): Rider {
  const account = park.accounts.byId(id);
  return found(isRider(account) ? account : null);
}

/** In the role that the member looks at the app as. */
export const mayDo = (account: Staff, action: AdminAction) =>
  canAs(account.staff.role, roleOf({ account }), action);
