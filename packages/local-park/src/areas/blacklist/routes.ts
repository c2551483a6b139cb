/*
 * Lets staff with the right permission bar numbers, set the park's contact number and delete
 * riders. Each handler asks the guard for the member first, and each change leaves an audit entry
 * signed by that member. Adding by hand and deleting with a ban share addEntry, so both leave the
 * same kind of entry and the same audit action. The entries live in park.blacklist, keyed by
 * phone.
 */
import { BLACKLIST_PATHS } from '@tavo/contract/blacklist';
import {
  BlacklistAddRequest,
  BlacklistContact,
  BlacklistContactRequest,
  BlacklistEntry,
  BlacklistList,
  BlacklistRemoveRequest,
  DeleteRiderQuery,
  DeleteRiderResult,
} from '@tavo/contract/schemas/blacklist';
import { EmptyRecord } from '@tavo/contract/schemas/common';
import { IdParams } from '@tavo/contract/schemas/staff-riders';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import { normalizePhone } from '@tavo/domain/phones';
import type { Routes } from '../../area';
import type { Park } from '../../park';
import type { Staff } from '../../records/accounts';
import { clientPhone } from '../../records/blacklist';
import { removeAccount } from '../../records/remove-account';
import { riderById, staffOf } from '../../server/guard';
import { pattern } from '../../server/pattern';
import { fieldRefusal, Refusal } from '../../server/refusal';
import { signatureOf, writeAudit } from '../../telling/audit';
import { toEverybody } from '../../telling/events';

export const blacklistRoutes: Routes = (app, park) => {
  app.get(
    BLACKLIST_PATHS.list,
    { schema: { response: { 200: BlacklistList } } },
    async (request) => {
      staffOf(park, request, 'manageBlacklist');
      // Entries come out in the order they were added; reversing a fresh array puts the latest
      // first and leaves the stored order alone.
      return { items: [...park.blacklist.values()].reverse(), contact: park.phone };
    },
  );

  app.post(
    BLACKLIST_PATHS.list,
    { schema: { body: BlacklistAddRequest, response: { 200: BlacklistEntry } } },
    async (request) => {
      const member = staffOf(park, request, 'manageBlacklist');
      const phone = clientPhone(park, request.body.phone);
      // Without this check, set() in addEntry would replace the earlier entry along with its
      // reason and signature.
      if (park.blacklist.has(phone)) throw new Refusal(409, 'exists');
      // A reason of nothing but spaces is stored as null.
      return addEntry(park, member, phone, request.body.reason?.trim() || null);
    },
  );

  app.post(
    BLACKLIST_PATHS.remove,
    { schema: { body: BlacklistRemoveRequest, response: { 200: EmptyRecord } } },
    async (request) => {
      const member = staffOf(park, request, 'manageBlacklist');
      // delete() answers false for a number that isn't listed, which gives 404 and no audit entry.
      // The phone is used as sent, so it has to equal the stored key.
      if (!park.blacklist.delete(request.body.phone)) throw new Refusal(404, 'not_found');
      writeAudit(park, member, 'blacklist.remove');
      return {};
    },
  );

  app.post(
    BLACKLIST_PATHS.contact,
    { schema: { body: BlacklistContactRequest, response: { 200: BlacklistContact } } },
    async (request) => {
      const member = staffOf(park, request, 'manageBlacklist');
      const typed = request.body.phone.trim();
      const phone = normalizePhone(typed);
      // An empty or blank field is allowed and clears the contact to null; only text that can't be
      // normalised is refused.
      if (typed && !phone) throw fieldRefusal('phone', 'invalid');
      park.phone = phone || null;
      writeAudit(park, member, 'blacklist.contact');
      // Riders get the number with the app's look.
      park.events.send(toEverybody, 'content.changed');
      return { contact: park.phone };
    },
  );
};

export const deletionRoutes: Routes = (app, park) => {
  app.delete(
    pattern(ADMIN_PATHS.rider(':id')),
    {
      schema: {
        params: IdParams,
        querystring: DeleteRiderQuery,
        response: { 200: DeleteRiderResult },
      },
    },
    async (request) => {
      const member = staffOf(park, request, 'deleteRider');
      const rider = riderById(park, request.params.id);
      // Staff accounts are not deleted by this route, whatever the caller's rights.
      if (rider.staff) throw new Refusal(409, 'staff');

      // The query brings text, so only the exact value "1" asks for a ban.
      const blacklisted = request.query.blacklist === '1';
      // A number already listed keeps its old entry and reason, and the answer still says
      // blacklisted: true.
      if (blacklisted && !park.blacklist.has(rider.phone))
        addEntry(park, member, rider.phone, null);
      // Written while the account still exists. A deletion with a new ban leaves two audit
      // entries, blacklist.add and then rider.delete.
      writeAudit(park, member, 'rider.delete', { riderId: rider.id });
      removeAccount(park, rider);
      return { blacklisted };
    },
  );
};

/**
 * Doesn't look for an earlier entry: the callers do that first.
 */
function addEntry(park: Park, member: Staff, phone: string, reason: string | null) {
  const entry = { phone, reason, ...signatureOf(member), createdAt: park.clock.now() };
  park.blacklist.set(phone, entry);
  writeAudit(park, member, 'blacklist.add');
  return entry;
}
