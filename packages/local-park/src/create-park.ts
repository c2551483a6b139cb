import type { Area } from './area';
import * as allAreas from './areas/all';
import { createCodes } from './areas/auth/codes';
import { createClock } from './clock';
import type { Park } from './park';
import { createAccounts } from './records/accounts';
import { createSessions } from './records/sessions';
import { createShowroom } from './records/showroom';
import { createEvents } from './telling/events';

export interface ParkOptions {
  log?: (line: string) => void;
  /** How long an awaited call takes; tests let it arrive by hand. */
  callArrivesMs?: number;
  /** Tests put a small one of their own here. */
  areas?: readonly Area[];
}

/** A park with nobody in it; `seed` brings the people. */
export function createPark(options: ParkOptions = {}): Park {
  const { log = () => {}, callArrivesMs = Infinity, areas = Object.values(allAreas) } = options;
  const clock = createClock();
  const events = createEvents();
  return {
    areas,
    clock,
    log,
    events,
    accounts: createAccounts(),
    sessions: createSessions(clock, events),
    codes: createCodes(clock, log, callArrivesMs),
    blacklist: new Map(),
    showroom: createShowroom(),
    branches: [],
    units: [],
    clients: [],
    rents: [],
    fines: [],
    orders: [],
    audit: [],
    staffFeed: [],
    notifications: [],
    outbox: [],
    phone: null,
    versionFile: { versionCode: 1, versionName: '1.0', minVersionCode: 1, notify: false },
  };
}
