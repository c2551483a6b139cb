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
  phoneNow(): number;
  parkNow(): number;
}

/** Such a last known position stands for the current one. */
const STILL_HERE = { ageMs: 120_000, accuracyM: 200 };

/** Google's services tell the last known position at once: it costs them no search. */
const KNOWN_TIMEOUT_MS = 1500;
const POSITION_TIMEOUT_MS = 10_000;
/** How long a new position may take while an old one is at hand: the call leaves 8 s after its start. */
const NEWER_TIMEOUT_MS = 5_000;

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
      if (known !== 'late') return await newestOf(known, service.currentPosition);
    } catch {
      // No services, like silence.
    }
    const own = await service.ownPositions();
    return newestOf(await own.lastKnown(), () => nextOf(own));
  }

  /**
   * Satellites stamp a position with the true time, masts and Wi-Fi with the phone's: only what is
   * fresh by both clocks is surely so. What the park's alone calls fresh is better than none.
   */
  async function newestOf(
    known: Position | null,
    current: () => Promise<Position | 'late'>,
  ): Promise<Position | 'late'> {
    if (!known || !isStillHere(known, service.parkNow())) return current();
    if (isStillHere(known, service.phoneNow())) return known;
    const newer = await quietly(() => inTime(current(), NEWER_TIMEOUT_MS));
    return newer === null || newer === 'late' ? known : newer;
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

function isStillHere({ coords, timestamp }: Position, now: number): boolean {
  const isAccurate = coords.accuracy !== null && coords.accuracy <= STILL_HERE.accuracyM;
  return isAccurate && Math.abs(now - timestamp) <= STILL_HERE.ageMs;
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
