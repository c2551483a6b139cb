import type { SosCall } from './areas/sos';
import type { Clock } from './clock';
import type { Events } from './events';
import type { Accounts } from './accounts/accounts';
import type { Blacklist } from './accounts/blacklist';
import type { Codes } from './accounts/codes';
import type { Sessions } from './accounts/sessions';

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
  /** Tells the app which of its versions still work, and which is the newest. */
  versionFile: object;
  /** Codes and other things that a person needs to see to sign in. */
  log(line: string): void;
}
