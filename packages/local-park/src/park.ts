import type { AppLook } from '@tavo/contract/schemas/look';
import type { SosCall } from './areas/sos';
import type { Wait } from './areas/waitlist';
import type { BookedOrder } from './booking/booked-order';
import type { Showroom } from './booking/showroom';
import type { Clock } from './clock';
import type { Events } from './events';
import type { Accounts } from './accounts/accounts';
import type { Blacklist } from './accounts/blacklist';
import type { Codes } from './accounts/codes';
import type { Sessions } from './accounts/sessions';
import type { Photo, Publication } from './publishing/publication';

/** Everything the park remembers; each area works on its own part. Gone when the process ends. */
export interface Park {
  clock: Clock;
  events: Events;
  accounts: Accounts;
  sessions: Sessions;
  codes: Codes;
  blacklist: Blacklist;
  /** Newest first. */
  sosCalls: SosCall[];
  showroom: Showroom;
  /** Newest first. */
  orders: BookedOrder[];
  waits: Wait[];
  /** In the order that riders see them. */
  publications: Publication[];
  look: AppLook;
  /** What riders call: 10 digits. */
  phone: string | null;
  /** By media id. */
  photos: Map<string, Photo>;
  /** Tells the app which of its versions still work, and which is the newest. */
  versionFile: object;
  /** Codes and other things that a person needs to see to sign in. */
  log(line: string): void;
}
