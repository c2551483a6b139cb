/*
 * Decides when the registration form may be submitted and builds the request from it, or the
 * errors to show by its fields.
 */
import type { RegisterRequest } from '@tavo/contract/schemas/me';
import { parseEmail } from '@tavo/domain/emails';
import { fioDraft } from '@tavo/domain/full-names';
import type { FormErrors } from '@/features/account/profile/profile-form';
import { ru } from '@/i18n';

export interface RegistrationForm {
  name: string;
  email: string;
  offer: boolean;
  pdn: boolean;
  ads: boolean;
}

export type ConsentEditions = Record<'pdn' | 'offer' | 'ads', string>;

export type RegistrationCheck =
  { ok: true; body: RegisterRequest } | { ok: false; errors: FormErrors };

/**
 * Only a light check for the button; a name that is too long passes here and is refused by
 * `registrationRequest`, which can say why.
 */
export function canSubmitRegistration({ offer, pdn, name }: RegistrationForm): boolean {
  return offer && pdn && name.trim() !== '';
}

export function registrationRequest(
  form: RegistrationForm,
  { pdn, offer, ads }: ConsentEditions,
): RegistrationCheck {
  const name = fioDraft(form.name);
  const address = parseEmail(form.email);
  // Both results are at hand before either is judged, so one submit reports both errors.
  if (!name.ok || !address.ok) {
    const errors: FormErrors = {};
    if (!name.ok) errors.name = name.text;
    if (!address.ok) errors.email = ru.profile.emailInvalid;
    return { ok: false, errors };
  }
  // A blank e-mail is valid and comes out as null; the field is then left out of the body. An
  // unticked `ads`, by contrast, is sent as an explicit null.
  const { email } = address;
  return {
    ok: true,
    body: {
      name: name.value,
      ...(email !== null && { email }),
      consents: { pdn, offer, ads: form.ads ? ads : null },
    },
  };
}
