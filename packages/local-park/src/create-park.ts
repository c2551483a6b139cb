import { DEFAULT_LOOK } from '@tavo/domain/look';
import { createAccounts } from './accounts/accounts';
import { createBlacklist } from './accounts/blacklist';
import { createCodes } from './accounts/codes';
import { createSessions } from './accounts/sessions';
import { createShowroom } from './booking/showroom';
import { createClock } from './clock';
import { createEvents } from './events';
import type { Park } from './park';

export interface ParkOptions {
  log?: (line: string) => void;
  /** How long an awaited call takes; tests let it arrive by hand. */
  callArrivesMs?: number;
}

export function createPark({ log = () => {}, callArrivesMs = Infinity }: ParkOptions = {}): Park {
  const clock = createClock();
  return {
    clock,
    log,
    events: createEvents(),
    accounts: createAccounts(),
    sessions: createSessions(clock),
    codes: createCodes(clock, log, callArrivesMs),
    blacklist: createBlacklist(),
    sosCalls: [],
    showroom: createShowroom(),
    orders: [],
    waits: [],
    publications: [],
    look: structuredClone(DEFAULT_LOOK),
    phone: null,
    photos: new Map(),
    versionFile: { versionCode: 1, versionName: '1.0', minVersionCode: 1, notify: false },
  };
}
