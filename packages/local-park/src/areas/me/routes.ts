/*
 * Lets a signed-in person register as a rider, read and change the profile, and delete the
 * account. Registration and the CRM lookup go through newcomerOf, which wants an account without a
 * rider yet; the other routes go through riderOf. Wrong fields are collected and refused together
 * before anything is written, and the profile in an answer is built after the change.
 */
import { ME_PATHS } from '@tavo/contract/me';
import { EmptyRecord, type FieldError } from '@tavo/contract/schemas/common';
import { CrmProfile, Me, PatchMeRequest, RegisterRequest } from '@tavo/contract/schemas/me';
import {
  acceptableEdition,
  acceptableOfferEdition,
  CURRENT_ADS_EDITION,
  CURRENT_PDN_EDITION,
} from '@tavo/domain/consents';
import { parseEmail } from '@tavo/domain/emails';
import { checkFio, fioIssue } from '@tavo/domain/full-names';
import { type Account, isStaff } from '../../records/accounts';
import { riderOf, sessionOf } from '../../server/guard';
import { refuseBlacklisted } from '../../records/blacklist';
import { clientOf } from '../../records/clients';
import { owesFine } from '../../records/fines';
import { profileOf } from '../../records/profile';
import { registerRider } from '../../records/register-rider';
import { removeAccount } from '../../records/remove-account';
import { tellOfRider } from '../../telling/events';
import type { Park } from '../../park';
import { Refusal } from '../../server/refusal';
import type { Routes } from '../../area';

export const meRoutes: Routes = (app, park) => {
  const { clock } = park;

  app.get(ME_PATHS.me, { schema: { response: { 200: Me } } }, async (request) =>
    profileOf(park, riderOf(park, request)),
  );

  app.post(
    ME_PATHS.register,
    { schema: { body: RegisterRequest, response: { 200: Me } } },
    async (request) => {
      const account = newcomerOf(park, request);
      const { body } = request;
      const name = checkFio(body.name);
      // Each check gives false when its field is fine, and refuseFields drops those entries.
      refuseFields([
        !name.ok && { field: 'name', ...fioIssue(name.problem) },
        wrongEmail(body.email),
        ...wrongConsents(body.consents),
      ]);
      // A bad name has thrown by now, so the fallback only satisfies the type checker. The checked
      // spelling replaces the typed one: 'сергеева анна' is stored as 'Сергеева Анна'.
      const form = { ...body, name: name.ok ? name.value : body.name };
      return profileOf(park, registerRider(park, account.phone, form));
    },
  );

  app.patch(
    ME_PATHS.me,
    { schema: { body: PatchMeRequest, response: { 200: Me } } },
    async (request) => {
      const account = riderOf(park, request);
      const { rider } = account;
      const { email, pdnVersion, consentAds, adsVersion, googlePush } = request.body;
      // The ads version counts only along with a consent; otherwise it is neither checked nor
      // stored.
      const ads = consentAds ? adsVersion : undefined;
      refuseFields([wrongEmail(email), ...wrongConsents({ pdn: pdnVersion, ads })]);

      const accepted = (version: string) => ({ at: clock.now(), version });
      // Undefined means that the patch doesn't name the email, while null clears it, so a plain
      // truth test would not do.
      if (email !== undefined) rider.email = email;
      if (pdnVersion) rider.consents.pdn = accepted(pdnVersion);
      // Only an explicit false withdraws the consent; a patch that leaves the field out keeps it.
      if (consentAds === false) rider.consents.ads = null;
      if (ads) rider.consents.ads = accepted(ads);
      if (googlePush !== undefined) rider.googlePush = googlePush;
      tellOfRider(park, account.id);
      return profileOf(park, account);
    },
  );

  app.delete(ME_PATHS.me, { schema: { response: { 200: EmptyRecord } } }, async (request) => {
    const account = riderOf(park, request);
    // A colleague who looks at the app as a rider.
    if (isStaff(account)) throw new Refusal(409, 'staff');
    // The refusals have to come before removeAccount, so that an account with an open fine stays
    // whole.
    if (owesFine(park, account)) throw new Refusal(409, 'open_fine');
    removeAccount(park, account);
    return {};
  });

  // Lets the registration form offer the name that the CRM has for this account. A missing client
  // is a normal answer, found: false with a null name, and not an error.
  app.get(ME_PATHS.crmProfile, { schema: { response: { 200: CrmProfile } } }, async (request) => {
    const client = clientOf(park, newcomerOf(park, request));
    return { found: client !== undefined, name: client?.name ?? null };
  });
};

/**
 * Gives the account behind the session as long as it has no rider. The blacklist is asked first,
 * whether or not the account is registered.
 */
function newcomerOf(park: Park, request: Parameters<typeof sessionOf>[1]): Account {
  const { account } = sessionOf(park, request);
  refuseBlacklisted(park, account.phone);
  if (account.rider) throw new Refusal(409, 'already_registered');
  return account;
}

/**
 * Sends all wrong fields in one 400, so the form can mark them together; with none it simply
 * returns.
 */
function refuseFields(fields: readonly (FieldError | false)[]) {
  const wrong = fields.filter((field) => field !== false);
  if (wrong.length > 0) throw new Refusal(400, 'invalid', { fields: wrong });
}

/**
 * A missing or null email passes, so the field is optional in both registration and patch.
 */
const wrongEmail = (email: unknown): FieldError | false =>
  !parseEmail(email).ok && { field: 'email', code: 'invalid' };

interface AcceptedEditions {
  pdn?: string;
  offer?: string;
  ads?: string | null;
}

/**
 * An edition that wasn't sent is not judged, which lets a patch with one consent share this check
 * with the full form. For ads a null counts as not sent too, since that consent may be declined.
 */
function wrongConsents({ pdn, offer, ads }: AcceptedEditions): (FieldError | false)[] {
  const wrong = (field: string) => ({ field, code: 'edition' });
  return [
    pdn !== undefined && !acceptableEdition(pdn, CURRENT_PDN_EDITION) && wrong('pdn'),
    offer !== undefined && !acceptableOfferEdition(offer) && wrong('offer'),
    Boolean(ads) && !acceptableEdition(ads ?? '', CURRENT_ADS_EDITION) && wrong('ads'),
  ];
}
