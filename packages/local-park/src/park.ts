import type { BlacklistEntry } from '@tavo/contract/schemas/blacklist';
import type { AuditEntry } from '@tavo/contract/schemas/staff-metrics';
import type { Area } from './area';
import type { Codes } from './areas/auth/codes';
import type { BookedOrder } from './areas/orders/booked-order';
import type { Clock } from './clock';
import type { Accounts } from './records/accounts';
import type { Branch } from './records/branches';
import type { Client } from './records/clients';
import type { Fine } from './records/fines';
import type { Rent } from './records/rents';
import type { Sessions } from './records/sessions';
import type { Showroom } from './records/showroom';
import type { Unit } from './records/units';
import type { Events } from './telling/events';
import type { RiderNotification } from './telling/notifications';
import type { SentPush } from './telling/pushes';
import type { FeedItem } from './telling/staff-feed';

/** What the areas share; each keeps the rest in its `ownRecords`. Gone when the process ends. */
export interface Park {
  areas: readonly Area[];
  clock: Clock;
  events: Events;
  accounts: Accounts;
  sessions: Sessions;
  codes: Codes;
  /** The numbers that may neither sign in nor register. */
  blacklist: Map<string, BlacklistEntry>;
  showroom: Showroom;
  branches: Branch[];
  units: Unit[];
  clients: Client[];
  /** Newest first, as are all the lists after it. */
  rents: Rent[];
  fines: Fine[];
  orders: BookedOrder[];
  audit: AuditEntry[];
  staffFeed: FeedItem[];
  notifications: RiderNotification[];
  outbox: SentPush[];
  /** What riders call, and what the blacklisted are told to: 10 digits. */
  phone: string | null;
  /** Tells the app which of its versions still work, and which is the newest. */
  versionFile: object;
  /** Codes and other things that a person needs to see to sign in. */
  log(line: string): void;
}
