import type { SosGeoStatus } from '@tavo/contract/schemas/sos';
import { quietly } from '@/core/quietly';

/** How a lookup of the phone's position ended. */
export type Located =
  | { status: 'granted'; lat: number; lon: number; accuracyM: number | null }
  | { status: Exclude<SosGeoStatus, 'granted'> };

interface Position {
  coords: { latitude: number; longitude: number; accuracy: number | null };
}

interface Permission {
  status: 'granted' | 'denied' | 'undetermined';
  canAskAgain: boolean;
}

export interface LocationService {
  readPermission(): Promise<Permission>;
  /** Pauses the app on Android, also when the permission is granted already. */
  requestPermission(): Promise<Permission>;
  isSwitchedOn(): Promise<boolean>;
  lastKnownPosition(): Promise<Position | null>;
  currentPosition(): Promise<Position>;
}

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
      const position =
        (await service.lastKnownPosition()) ?? (await inTime(service.currentPosition()));
      if (!position) return { status: 'timeout' };
      const { latitude: lat, longitude: lon, accuracy } = position.coords;
      return { status: 'granted', lat, lon, accuracyM: accuracy ?? null };
    } catch {
      return { status: 'error' };
    }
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

function inTime(position: Promise<Position>): Promise<Position | null> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => resolve(null), POSITION_TIMEOUT_MS);
    position.finally(() => clearTimeout(timer)).then(resolve, reject);
  });
}
