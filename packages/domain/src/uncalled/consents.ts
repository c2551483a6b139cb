/*
 * Allows ad targeting exactly when adsAllowsPush accepts the same edition.
 */
import { adsAllowsPush } from '../consents';

export function adsAllowsTargeting(edition: string | null): boolean {
  return adsAllowsPush(edition);
}
