/*
 * Does the arithmetic of the pickup map: checks coordinates, chooses the camera, builds the
 * accuracy circle and measures distances. For the camera both points are projected onto a unit
 * square, the zoom is taken from their spans, and the shifted middle is projected back. Angles
 * come in and go out in degrees and are radians only inside the formulas.
 */
import type { GeoPoint } from '@tavo/domain/park-location';
import type { Feature, Polygon } from 'geojson';
import { recordOf } from '@/core/records';

export const MIN_VIEW_ZOOM = 1;
const MAX_FIT_ZOOM = 16;
const PICKUP_ONLY_ZOOM = 15;

/** Kept free around the two points, for their labels and the route button. */
const VIEW_PADDING = { top: 112, right: 96, bottom: 64, left: 96 };
const UNMEASURED_FRAME = { width: 360, height: 560 };
/** In screen points, at zoom 0. */
const WORLD_SIZE = 512;
/**
 * Here the Web Mercator square ends; at the poles themselves the projection runs to infinity.
 */
const LATITUDE_LIMIT = 85.0511287798;
const EARTH_RADIUS_M = 6_371_000;

export interface FrameSize {
  width: number;
  height: number;
}

const radians = (angle: number) => (angle * Math.PI) / 180;
const degrees = (angle: number) => (angle * 180) / Math.PI;
const clamp = (value: number, min: number, max: number) => Math.min(Math.max(value, min), max);

/**
 * NaN fails as well, since no comparison with it is true.
 */
const isWithin = (value: unknown, limit: number): value is number =>
  typeof value === 'number' && Math.abs(value) <= limit;

export const isPositive = (value: unknown): value is number =>
  typeof value === 'number' && Number.isFinite(value) && value > 0;

/**
 * Takes input of any shape and returns a new object with just the two fields, or null when either
 * is missing or out of range.
 */
export function toGeoPoint(value: unknown): GeoPoint | null {
  const { lat, lon } = recordOf(value);
  return isWithin(lat, 90) && isWithin(lon, 180) ? { lat, lon } : null;
}

/** Web Mercator, from 0 to 1. */
function project({ lat, lon }: GeoPoint) {
  const sine = Math.sin(radians(clamp(lat, -LATITUDE_LIMIT, LATITUDE_LIMIT)));
  // x grows eastward and y southward: the equator lies at 0.5 and the north at smaller values.
  return { x: (lon + 180) / 360, y: 0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI) };
}

/**
 * The inverse of `project`, save that a latitude cut off by the limit comes back as the limit.
 */
function unproject(x: number, y: number): GeoPoint {
  return { lat: degrees(Math.atan(Math.sinh(Math.PI - 2 * Math.PI * y))), lon: x * 360 - 180 };
}

/** The closest view that shows the pickup point and the rider. */
export function computeMapView(
  pickup: GeoPoint,
  rider?: GeoPoint | null,
  frame?: FrameSize | null,
  padding = VIEW_PADDING,
) {
  // A frame with a zero side, as before layout, counts as not measured.
  const size = isPositive(frame?.width) && isPositive(frame.height) ? frame : null;
  const measured = size !== null;
  const user = toGeoPoint(rider);
  if (!user) return { center: pickup, zoom: PICKUP_ONLY_ZOOM, showsUser: false, measured };

  const { width, height } = size ?? UNMEASURED_FRAME;
  // The caps leave at least half the height and a third of the width for the points, however small
  // the frame is.
  const top = clamp(padding.top, 0, height / 4);
  const bottom = clamp(padding.bottom, 0, height / 4);
  const left = clamp(padding.left, 0, width / 3);
  const right = clamp(padding.right, 0, width / 3);

  const [a, b] = [project(pickup), project(user)];
  // The zoom at which the span just fills the room. 0.01 degrees of longitude in 360 - 96 - 96 =
  // 168 points gives about 13.5. A span of zero gives Infinity, so that axis sets no limit and
  // MAX_FIT_ZOOM holds.
  const zoomFor = (room: number, span: number) => Math.log2(room / (Math.abs(span) * WORLD_SIZE));
  const fitting = Math.min(
    zoomFor(width - left - right, a.x - b.x),
    zoomFor(height - top - bottom, a.y - b.y),
    MAX_FIT_ZOOM,
  );
  // Rounded down, as rounding up could push the points out of the free room. The minimum wins over
  // the fit for points very far apart.
  const zoom = Math.max(MIN_VIEW_ZOOM, Math.floor(fitting));

  const scale = WORLD_SIZE * 2 ** zoom;
  // Uneven padding moves the centre: with 112 above and 64 below it goes 24 points north, and the
  // two points sit lower on the screen, in the middle of the free room.
  const center = unproject(
    (a.x + b.x - (left - right) / scale) / 2,
    (a.y + b.y - (top - bottom) / scale) / 2,
  );
  return { center, zoom, showsUser: true, measured };
}

/** A circle on the globe, from due north clockwise. */
export function accuracyRing(
  centre: GeoPoint,
  radiusM: number | null,
  steps = 48,
): Feature<Polygon> | null {
  if (!isPositive(radiusM) || !toGeoPoint(centre)) return null;
  const { sin, cos } = Math;
  const from = radians(centre.lat);
  const arc = radiusM / EARTH_RADIUS_M;
  // One point more than `steps` closes the ring. The remainder gives the last point a bearing of
  // exactly 0, so it equals the first without a rounding error, as a GeoJSON polygon requires.
  const ring = Array.from({ length: steps + 1 }, (_, step) => {
    const bearing = ((step % steps) / steps) * 2 * Math.PI;
    const lat = Math.asin(sin(from) * cos(arc) + cos(from) * sin(arc) * cos(bearing));
    const east = Math.atan2(sin(bearing) * sin(arc) * cos(from), cos(arc) - sin(from) * sin(lat));
    return [centre.lon + degrees(east), degrees(lat)];
  });
  return { type: 'Feature', properties: {}, geometry: { type: 'Polygon', coordinates: [ring] } };
}

/**
 * Great-circle distance by the haversine formula on a round Earth: one degree of latitude is about
 * 111,195 m, and equal points give 0.
 */
export function haversineMeters(a: GeoPoint, b: GeoPoint): number {
  const haversine = (angle: number) => Math.sin(radians(angle) / 2) ** 2;
  const h =
    haversine(b.lat - a.lat) +
    Math.cos(radians(a.lat)) * Math.cos(radians(b.lat)) * haversine(b.lon - a.lon);
  return 2 * EARTH_RADIUS_M * Math.atan2(Math.sqrt(h), Math.sqrt(1 - h));
}
