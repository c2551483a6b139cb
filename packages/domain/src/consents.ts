/**
 * What a rider agreed to depends on the edition of the document he accepted. Editions are dates;
 * the oldest records carry other texts.
 */
import { isStaffCardConsent } from './staff-names';

export const PDN_EDITIONS = {
  /** Allows pushes. */
  push: '2026-10-09',
  /** Lets pushes to staff show the rider's name and message. */
  staffPush: '2026-10-20',
  /** Allows pushes through Google. */
  googlePush: '2026-10-25',
  /** Names the owner and the programmer among those who read the chat. */
  ownerAndProgrammer: '2026-10-26',
  /** Adds codes by SMS and the records of workshop visits with one's own bike. */
  smsWorkshop: '2026-11-08',
} as const;

export const CURRENT_PDN_EDITION = PDN_EDITIONS.smsWorkshop;

export const ADS_EDITIONS = { feed: '2026-10-06', push: '2026-10-25' } as const;
export const CURRENT_ADS_EDITION = ADS_EDITIONS.push;

export const CURRENT_OFFER_EDITION = '2026-11-16';
const LAST_EARLIER_OFFER = '2026-10-06';

export function isDateEdition(edition: string): boolean {
  return /^\d{4}-\d{2}-\d{2}$/.test(edition);
}

export function editionAtLeast(edition: string, minimum: string): boolean {
  return isDateEdition(edition) && edition >= minimum;
}

export function pdnAllowsPush(edition: string): boolean {
  return editionAtLeast(edition, PDN_EDITIONS.push);
}

export function pdnAllowsGooglePush(edition: string): boolean {
  return editionAtLeast(edition, PDN_EDITIONS.googlePush);
}

/** Null for a rider who never agreed to advertising. */
export function adsAllowsPush(edition: string | null): boolean {
  return edition !== null && editionAtLeast(edition, ADS_EDITIONS.push);
}

/** Whether a consent that a rider sends may be recorded while `current` is in force. */
export function acceptableEdition(edition: string, current: string): boolean {
  if (isStaffCardConsent(edition)) return false;
  if (!isDateEdition(edition)) return true;
  if (edition > current) return false;
  // No other edition was ever published between these two.
  const gap = current === PDN_EDITIONS.smsWorkshop && edition > PDN_EDITIONS.ownerAndProgrammer;
  return !gap || Object.values<string>(PDN_EDITIONS).includes(edition);
}

export function acceptableOfferEdition(edition: string): boolean {
  if (isStaffCardConsent(edition)) return false;
  if (!isDateEdition(edition)) return true;
  return edition <= LAST_EARLIER_OFFER || edition === CURRENT_OFFER_EDITION;
}
