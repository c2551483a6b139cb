/*
 * Checks what staff typed about an invited friend or a new client before anything is sent. The
 * check has two stages: clientReady is the cheap test that enables the button, and clientProblems,
 * run on the press, gives the error texts and the cleaned request.
 */
import type { ReferralClientRequest } from '@tavo/contract/schemas/staff-metrics';
import { fioDraft } from '@tavo/domain/full-names';
import { normalizeRussianMobile } from '@tavo/domain/phones';
import { ru } from '@/i18n';

/** The request's fields, as they were typed. */
export type ClientDraft = ReferralClientRequest;

export interface ClientProblems {
  /**
   * Null when the field has no problem, otherwise the text to show under it.
   */
  name: string | null;
  phone: string | null;
  /** Null unless the draft may be sent. */
  body: ReferralClientRequest | null;
}

export const EMPTY_CLIENT_DRAFT: ClientDraft = { name: '', phone: '', paperConsent: false };

export const invitePhoneProblem = (text: string): string | null =>
  normalizeRussianMobile(text) ? null : ru.staffBatchRiders.phoneInvalid;

/**
 * Looks only for filled fields and consent, not valid ones: a phone of "123" passes here and is
 * stopped by clientProblems.
 */
export const clientReady = ({ name, phone, paperConsent }: ClientDraft): boolean =>
  paperConsent && name.trim() !== '' && phone.trim() !== '';

/**
 * Missing consent makes the body null without giving a text, so callers must test `body` and not
 * just the two errors.
 */
export function clientProblems(draft: ClientDraft): ClientProblems {
  const { paperConsent } = draft;
  const name = fioDraft(draft.name);
  const phone = normalizeRussianMobile(draft.phone);
  return {
    name: name.ok ? null : name.text,
    phone: invitePhoneProblem(draft.phone),
    body: name.ok && phone && paperConsent ? { name: name.value, phone, paperConsent } : null,
  };
}
