/*
 * Checks the numbers and texts behind the pickup map without drawing anything: the camera, the
 * accuracy ring, distances, the footer, outgoing links and the tile address. Expected links and
 * wordings are written out in full, so a change of the park's coordinates or of the Russian texts
 * shows up here.
 */
import { expect, it } from 'vitest';
import { accuracyRing, computeMapView } from './geometry';
import { twoGisPlaceUrl, yandexRouteUrl } from './map-links';
import { formatDistance, mapFooter, type Position } from './map-views';
import { resolveTileSetup } from './tiles';

const ORIGIN = { lat: 0, lon: 0 };

// Each row gives the rider, then the zoom and the centre's latitude and longitude. No frame is
// passed, so the stock 360 by 560 applies. The centre lies a little north even for a rider due
// east, because the top padding is the larger: 24 points at zoom 13 are about 0.00206 degrees. The
// last rider is off the globe and counts as absent.
it.each([
  ['to the east', { lat: 0, lon: 0.01 }, 13, 0.00206, 0.005],
  ['to the north', { lat: 0.01, lon: 0 }, 14, 0.00603, 0],
  ['at the point itself', ORIGIN, 16, 0.00026, 0],
  ['half the world away', { lat: 0, lon: 157 }, 1, 8.40717, 78.5],
  ['nowhere', { lat: 91, lon: 0 }, 15, 0, 0],
])('the view fits a rider %s', (_where, rider, zoom, lat, lon) => {
  expect(computeMapView(ORIGIN, rider)).toMatchObject({
    zoom,
    center: { lat: expect.closeTo(lat, 4), lon: expect.closeTo(lon, 4) },
  });
});

it('the ring begins in the north, goes east and closes', () => {
  const [ring = []] = accuracyRing(ORIGIN, 1000)?.geometry.coordinates ?? [];
  // 1000 m over the Earth's radius is about 0.000157 radians, or 0.0089932 degrees. Points are
  // [longitude, latitude], and point 12 of 48 is a quarter turn, due east.
  expect(ring[0]?.[1]).toBeCloseTo(0.0089932, 7);
  expect(ring[12]?.[0]).toBeCloseTo(0.0089932, 7);
  expect(ring[48]).toEqual(ring[0]);
  expect(accuracyRing(ORIGIN, 0)).toBeNull();
});

it.each([
  [999.4, '999 м'],
  [1234, '1,2 км'],
  [-1, ''],
])('%d metres read "%s"', (metres, text) => {
  expect(formatDistance(metres)).toBe(text);
});

// The first row is granted but has no valid latitude, so it must end like a failure and not show a
// distance.
it.each<[Position, string | null]>([
  [{ status: 'granted', lat: NaN, lon: 0, accuracyM: null }, 'retry'],
  [{ status: 'timeout' }, 'retry'],
  [{ status: 'unsupported' }, null],
])('without a pin (%j) the footer says why', (position, action) => {
  expect(mapFooter(position)).toEqual({ line: expect.stringContaining('«Вы здесь» нет'), action });
});

it('each service gets its coordinates in its own order', () => {
  // The tiny negative latitude also checks that no "-0.00000" gets into the link.
  expect(yandexRouteUrl({ lat: -0.000001, lon: 5 })).toContain(
    'rtext=0.00000,5.00000~55.03000,82.92000&',
  );
  // A latitude of 91 is refused, and the link falls back to the place alone.
  expect(yandexRouteUrl({ lat: 91, lon: 5 })).toContain('pt=82.92000,55.03000&');
  expect(twoGisPlaceUrl()).toBe('https://2gis.ru/geo/82.92000%2C55.03000');
});

it('a key is sent encoded, and a blank one is none', () => {
  // Covers three things at once: the spaces are trimmed, & is escaped, and a pixel ratio of 1.5
  // asks for scale 2.
  expect(resolveTileSetup({ yandexKey: ' a&b ', pixelRatio: 1.5 }).urlTemplate).toMatch(
    /&scale=2&apikey=a%26b$/,
  );
  expect(resolveTileSetup({ yandexKey: '  ' }).provider.id).toBe('osm');
});
