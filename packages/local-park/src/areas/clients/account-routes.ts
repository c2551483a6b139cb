/*
 * Lets staff confirm or unconfirm a rider's account and correct the rider's name. Both handlers
 * follow one order: permission, then the checks that can refuse, then the change, the audit entry
 * and the event. A refusal therefore leaves the account, the audit and the listeners untouched,
 * and the answer is built from the changed record.
 */
import {
  AdminRider,
  IdParams,
  RiderActionRequest,
  RiderNameRequest,
} from '@tavo/contract/schemas/staff-riders';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import type { Routes } from '../../area';
import { passportName } from '../../records/register-rider';
import { riderById, staffOf } from '../../server/guard';
import { pattern } from '../../server/pattern';
import { fieldRefusal, Refusal } from '../../server/refusal';
import { writeAudit } from '../../telling/audit';
import { tellOfRider } from '../../telling/events';
import { adminRiderOf } from './rider-cards';

export const accountRoutes: Routes = (app, park) => {
  app.post(
    pattern(ADMIN_PATHS.riderActions(':id')),
    { schema: { params: IdParams, body: RiderActionRequest, response: { 200: AdminRider } } },
    async (request) => {
      const { action } = request.body;
      const verified = action === 'verify';
      // Confirming and unconfirming need different permissions. Any other action is first held to
      // the `unconfirmAccount` one, and only then refused.
      const member = staffOf(park, request, verified ? 'confirmAccount' : 'unconfirmAccount');
      // The other actions change a rent, and rents are changed in the CRM.
      if (!verified && action !== 'unverify') throw fieldRefusal('action', 'not_allowed');
      const account = riderById(park, request.params.id);
      if (account.rider.verified === verified) throw new Refusal(409, 'no_change');

      account.rider.verified = verified;
      // Remembers that a person took the confirmation away; confirming again clears the mark.
      account.unverifiedByHand = !verified;
      writeAudit(park, member, `rider.${action}`, { riderId: account.id });
      tellOfRider(park, account.id);
      return adminRiderOf(park, account);
    },
  );

  app.patch(
    pattern(ADMIN_PATHS.riderName(':id')),
    { schema: { params: IdParams, body: RiderNameRequest, response: { 200: AdminRider } } },
    async (request) => {
      const member = staffOf(park, request, 'editRiderName');
      const account = riderById(park, request.params.id);
      // An account that also has a staff record can't be renamed here, whatever the new name is.
      if (account.staff) throw new Refusal(409, 'staff');
      // The name is compared after `passportName` has put it into its stored form, so input that
      // comes out the same as the current name is a `no_change` refusal and leaves no audit entry.
      const name = passportName(request.body.name);
      if (name === account.rider.name) throw new Refusal(409, 'no_change');

      account.rider.name = name;
      writeAudit(park, member, 'rider.rename', { riderId: account.id });
      tellOfRider(park, account.id);
      return adminRiderOf(park, account);
    },
  );
};
