import {
  adsAllowsPush,
  editionAtLeast,
  isDateEdition,
  PDN_EDITIONS,
  pdnAllowsGooglePush,
} from '@tavo/domain/consents';
import { isStaffCardConsent } from '@tavo/domain/staff-names';
import { ru } from '@/i18n';

/** How long "not now" puts the question off. */
export const CONSENT_REMIND_MS = 7 * 24 * 3_600_000;

export function needsConsentUpdate(
  accepted: string,
  current: string,
  postponedAt: number | null,
  now: number,
): boolean {
  if (!isDateEdition(current) || accepted === '' || isStaffCardConsent(accepted)) return false;
  if (editionAtLeast(accepted, current)) return false;
  return postponedAt === null || now - postponedAt >= CONSENT_REMIND_MS;
}

export const postponeMark = (edition: string, at: number) => JSON.stringify({ edition, at });

/** When the rider put off this edition; an earlier edition's answer doesn't count. */
export function postponedFor(mark: string | null, current: string): number | null {
  try {
    const { edition, at } = JSON.parse(mark ?? '{}') as Record<string, unknown>;
    return edition === current && typeof at === 'number' && Number.isFinite(at) ? at : null;
  } catch {
    return null;
  }
}

const { google, more, keep, old } = ru.consent228;
const { text: support, rustore } = ru.consent226;

/** What changed since the edition that the rider accepted, the newest first. */
const CHANGES_SINCE: readonly [edition: string, paragraphs: readonly string[]][] = [
  [PDN_EDITIONS.smsWorkshop, []],
  [PDN_EDITIONS.ownerAndProgrammer, [ru.consentSmsWorkshop]],
  [PDN_EDITIONS.googlePush, [ru.consentSmsWorkshop, ru.consent229.fix]],
  [PDN_EDITIONS.staffPush, [ru.consentSmsWorkshop, google, more, keep]],
  [PDN_EDITIONS.push, [ru.consentSmsWorkshop, google, more, support]],
];
const CHANGES_SINCE_OLDEST = [old, ru.consentSmsWorkshop, google, support, rustore];

export function consentUpdateText(accepted: string): readonly string[] {
  const known = CHANGES_SINCE.find(([edition]) => editionAtLeast(accepted, edition));
  return known ? known[1] : CHANGES_SINCE_OLDEST;
}

/** Only who gets advertising already is asked whether it may come as a push, too. */
export const offersAdsUpdate = (acceptedAds: string | null) =>
  acceptedAds !== null && !adsAllowsPush(acceptedAds);

export const showsGoogleSwitch = (acceptedPdn: string, googlePush: boolean | undefined) =>
  googlePush !== undefined && pdnAllowsGooglePush(acceptedPdn);
