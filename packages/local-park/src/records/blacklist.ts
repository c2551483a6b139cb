import { BLACKLISTED } from '@tavo/contract/blacklist';
import { formatRussianMobile, normalizeRussianMobile } from '@tavo/domain/phones';
import type { Park } from '../park';
import { fieldRefusal, Refusal } from '../server/refusal';

/** Keeps a listed number from signing in and registering, and tells it whom to call. */
export function refuseBlacklisted(park: Park, phone: string) {
  if (!park.blacklist.has(phone)) return;
  const message =
    park.phone === null
      ? undefined
      : `Вы в чёрном списке, обратитесь за разъяснением в парк: ${formatRussianMobile(park.phone)}`;
  throw new Refusal(403, BLACKLISTED, { message });
}

/** The digits of a number that staff typed in as a client's; a colleague's is refused. */
export function clientPhone(park: Park, text: string): string {
  const phone = normalizeRussianMobile(text);
  if (!phone) throw fieldRefusal('phone', 'invalid');
  if (park.accounts.byPhone(phone)?.staff) throw fieldRefusal('phone', 'staff');
  return phone;
}
