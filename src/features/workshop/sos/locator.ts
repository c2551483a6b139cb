import type { SosGeoStatus } from '@tavo/contract/schemas/sos';
import { quietly } from '@/core/quietly';
import type { Position, Positions } from '@/platform/positions/positions.types';

/** How a lookup of the phone's position ended. */
export type Located =
  | { status: 'granted'; lat: number; lon: number; accuracyM: number | null }
  | { status: Exclude<SosGeoStatus, 'granted'> };

interface Permission {
  status: 'granted' | 'denied' | 'undetermined';
  canAskAgain: boolean;
}

export interface LocationService {
  readPermission(): Promise<Permission>;
  /** Pauses the app on Android, also when the permission is granted already. */
  requestPermission(): Promise<Permission>;
  isSwitchedOn(): Promise<boolean>;
  /** Through Google's services. Where a phone has none, both fail or never answer. */
  lastKnownPosition(): Promise<Position | null>;
  currentPosition(): Promise<Position>;
  /** What the phone finds by itself; loads code. */
  ownPositions(): Promise<Positions>;
}

/** Such a last known position stands for the current one. */
export const STILL_HERE = { maxAge: 120_000, requiredAccuracy: 200 };

/** Google's services tell the last known position at once: it costs them no search. */
const KNOWN_TIMEOUT_MS = 1500;
const POSITION_TIMEOUT_MS = 10_000;

/** Nothing that it offers fails. */
export function createLocator(service: LocationService) {
  let answer: Promise<boolean | null> = Promise.resolve(null);

  async function permit(): Promise<boolean> {
    const { status, canAskAgain } = await service.readPermission();
    if (status === 'granted') return true;
    return canAskAgain && (await service.requestPermission()).status === 'granted';
  }

  /** The rider may have gone to the phone's settings since he refused. */
  const wasPermitted = async () =>
    (await answer) || (await service.readPermission()).status === 'granted';

  async function lookUp(isPermitted: () => Promise<boolean>): Promise<Located> {
    try {
      if (!(await isPermitted())) return { status: 'denied' };
      if (!(await service.isSwitchedOn())) return { status: 'unsupported' };
      const position = await inTime(findPosition(), POSITION_TIMEOUT_MS);
      if (position === 'late') return { status: 'timeout' };
      const { latitude: lat, longitude: lon, accuracy } = position.coords;
      return { status: 'granted', lat, lon, accuracyM: accuracy ?? null };
    } catch {
      return { status: 'error' };
    }
  }

  async function findPosition(): Promise<Position | 'late'> {
    try {
      const known = await inTime(service.lastKnownPosition(), KNOWN_TIMEOUT_MS);
      if (known === null) return await service.currentPosition();
      if (known !== 'late') return known;
    } catch {
      // No services, like silence.
    }
    const own = await service.ownPositions();
    const known = await own.lastKnown();
    return known && isStillHere(known) ? known : nextOf(own);
  }

  return {
    /** Asks for the permission where that is needed, then looks. */
    locate: () => lookUp(permit),
    /** Asks for the permission now, for a `locateUnasked` to come. */
    askAhead() {
      answer = quietly(permit);
    },
    /** Opens no dialog; waits for the answer to one that is open. */
    locateUnasked: () => lookUp(wasPermitted),
  };
}

function isStillHere({ coords, timestamp }: Position): boolean {
  const { maxAge, requiredAccuracy } = STILL_HERE;
  const isAccurate = coords.accuracy !== null && coords.accuracy <= requiredAccuracy;
  return isAccurate && Date.now() - timestamp <= maxAge;
}

async function nextOf({ watch }: Positions): Promise<Position | 'late'> {
  let stop = () => {};
  const next = new Promise<Position>((resolve) => {
    stop = watch(resolve);
  });
  return inTime(next, POSITION_TIMEOUT_MS).finally(stop);
}

function inTime<T>(answer: Promise<T>, limitMs: number): Promise<T | 'late'> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => resolve('late'), limitMs);
    answer.finally(() => clearTimeout(timer)).then(resolve, reject);
  });
}
