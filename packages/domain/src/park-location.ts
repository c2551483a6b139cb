export interface GeoPoint {
  lat: number;
  lon: number;
}

interface ParkLocation {
  address: string;
  streetAddress: string;
  pinLabel: string;
  coords: GeoPoint;
}

type ParkSettings = { [K in keyof ParkLocation]: string | undefined };

const DEVELOPMENT_PARK: ParkLocation = {
  address: 'Новосибирск, ул. Примерная, 10',
  streetAddress: 'ул. Примерная, 10',
  pinLabel: 'Примерная, 10',
  coords: { lat: 55.03, lon: 82.92 },
};

function parseCoords(text: string): GeoPoint {
  const [, lat, lon] = /^(-?\d+(?:\.\d+)?)\s*,\s*(-?\d+(?:\.\d+)?)$/.exec(text.trim()) ?? [];
  const point = { lat: Number(lat), lon: Number(lon) };
  if (!(Math.abs(point.lat) <= 90 && Math.abs(point.lon) <= 180)) {
    throw new Error(`parkLocation: coordinates must read "lat,lon", got "${text}"`);
  }
  return point;
}

/** Real settings come all four or not at all: a mixed place would send riders astray. */
export function parkLocation(settings: ParkSettings): ParkLocation {
  const { address, streetAddress, pinLabel, coords } = settings;
  if (address && streetAddress && pinLabel && coords) {
    return { address, streetAddress, pinLabel, coords: parseCoords(coords) };
  }
  if (address || streetAddress || pinLabel || coords) {
    throw new Error('parkLocation: set all four EXPO_PUBLIC_PARK_* values or none');
  }
  return DEVELOPMENT_PARK;
}

// The bundler puts the values in at build time, and only where they are read by their full name.
const location = parkLocation({
  address: process.env.EXPO_PUBLIC_PARK_ADDRESS,
  streetAddress: process.env.EXPO_PUBLIC_PARK_STREET_ADDRESS,
  pinLabel: process.env.EXPO_PUBLIC_PARK_PIN_LABEL,
  coords: process.env.EXPO_PUBLIC_PARK_COORDS,
});

export const PARK_ADDRESS = location.address;
export const PARK_STREET_ADDRESS = location.streetAddress;
export const PARK_PIN_LABEL = location.pinLabel;
export const PARK_COORDS = location.coords;
