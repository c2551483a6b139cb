/*
 * Answers the staff panel's question of who is signed in. The guard finds the member and the
 * session, and the actions are filtered by the staff role and the session's role together.
 */
import { ADMIN_PATHS } from '@tavo/contract/staff';
import { AdminMe } from '@tavo/contract/schemas/staff';
import { ADMIN_ACTIONS, canAs } from '@tavo/domain/roles';
import { sessionOf, staffOf } from '../../server/guard';
import { roleOf } from '../../records/sessions';
import { Refusal } from '../../server/refusal';
import type { Routes } from '../../area';

export const panelRoutes: Routes = (app, park) => {
  app.get(ADMIN_PATHS.me, { schema: { response: { 200: AdminMe } } }, async (request) => {
    const { phone, staff } = staffOf(park, request);
    const role = roleOf(sessionOf(park, request));
    // Having a staff record isn't enough: a session whose role is now rider gets 403.
    if (role === 'rider') throw new Refusal(403, 'forbidden');
    return {
      phone,
      role,
      staffRole: staff.role,
      staffTitle: staff.title,
      actions: ADMIN_ACTIONS.filter((action) => canAs(staff.role, role, action)),
    };
  });
};
