import { LocationManager } from '@maplibre/maplibre-react-native';
import type { Position, Positions } from './positions.types';

/** Android's own, for phones without Google's services. Needs the permission already. */
export const ownPositions: Positions = {
  lastKnown: async () => (await LocationManager.getCurrentPosition()) ?? null,

  watch(onPosition) {
    // A new listener is told at once of the last known one, however old.
    let isNew = false;
    const listen = (position: Position) => {
      if (isNew) onPosition(position);
    };
    LocationManager.addListener(listen);
    isNew = true;
    return () => LocationManager.removeListener(listen);
  },
};
