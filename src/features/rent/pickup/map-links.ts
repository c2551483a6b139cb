/*
 * Builds the addresses that open Yandex Maps or 2GIS at the pickup point, on a route to it or on a
 * text search. Coordinates are written with five decimals throughout.
 */
import { type GeoPoint, PARK_COORDS } from '@tavo/domain/park-location';
import { TWO_GIS_SITE_URL, YANDEX_SITE_URL } from '@/config';
import { toGeoPoint } from './geometry';

/**
 * A tiny negative number would round to "-0.00000"; the minus is dropped only when all the digits
 * are zero.
 */
const fixed = (degrees: number) => degrees.toFixed(5).replace(/^-(?=0\.0+$)/, '');
const lonLat = ({ lat, lon }: GeoPoint) => `${fixed(lon)},${fixed(lat)}`;
const latLon = ({ lat, lon }: GeoPoint) => `${fixed(lat)},${fixed(lon)}`;

export const yandexPlaceUrl = () => `${YANDEX_SITE_URL}/maps/?pt=${lonLat(PARK_COORDS)}&z=17`;

/** On foot from the rider to the pickup point; the place alone when the rider's is unknown. */
export function yandexRouteUrl(rider?: GeoPoint | null): string {
  const from = toGeoPoint(rider);
  if (!from) return yandexPlaceUrl();
  // `rtext` takes latitude first, whereas `pt` takes longitude first, hence the two helpers.
  return `${YANDEX_SITE_URL}/maps/?rtext=${latLon(from)}~${latLon(PARK_COORDS)}&rtt=pd`;
}

export const twoGisPlaceUrl = () =>
  `${TWO_GIS_SITE_URL}/geo/${encodeURIComponent(lonLat(PARK_COORDS))}`;

/**
 * Encoding keeps characters such as & and # inside the search text.
 */
export const yandexMapsUrl = (text: string) =>
  `${YANDEX_SITE_URL}/maps/?text=${encodeURIComponent(text)}`;

export const twoGisUrl = (text: string) => `${TWO_GIS_SITE_URL}/search/${encodeURIComponent(text)}`;
