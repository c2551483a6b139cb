/*
 * Turns the state of the position lookup into what the map and its footer show. userFix decides
 * whether there is a point worth a pin, and mapFooter relies on the same decision, so the distance
 * appears exactly when the pin can.
 */
import { type GeoPoint, PARK_COORDS } from '@tavo/domain/park-location';
import type { Located } from '@/features/workshop/sos/locator';
import { ru } from '@/i18n';
import { haversineMeters, isPositive, toGeoPoint } from './geometry';

export type Position = Located | { status: 'idle' | 'loading' };

export interface UserFix {
  point: GeoPoint;
  accuracyM: number | null;
}

export type LabelSide = 'above' | 'below';

const texts = ru.walletMap;

/**
 * A granted position can still lack usable coordinates and then gives null. A bad accuracy alone
 * costs only the ring: the point is kept.
 */
export function userFix(position: Position): UserFix | null {
  if (position.status !== 'granted') return null;
  const point = toGeoPoint(position);
  return point && { point, accuracyM: isPositive(position.accuracyM) ? position.accuracyM : null };
}

/** The two labels point away from each other. */
export function labelSides(
  pickup: GeoPoint,
  rider?: GeoPoint | null,
): Record<'pickup' | 'user', LabelSide> {
  // With no rider, or one on the same latitude, the comparison is false and the pickup label goes
  // above.
  const isNorth = (toGeoPoint(rider)?.lat ?? pickup.lat) > pickup.lat;
  return isNorth ? { pickup: 'below', user: 'above' } : { pickup: 'above', user: 'below' };
}

export const routeLabel = (knowsRider: boolean) =>
  knowsRider ? texts.routeInYandex : texts.openInYandex;

export function formatDistance(metres: number): string {
  if (!Number.isFinite(metres) || metres < 0) return '';
  // The unit is chosen before rounding: 999.4 reads as 999 metres, 1234 as 1,2 kilometres with a
  // decimal comma.
  return metres < 1000
    ? texts.metres(Math.round(metres))
    : texts.kilometres((metres / 1000).toFixed(1).replace('.', ','));
}

export function mapFooter(position: Position): {
  line: string | null;
  action: 'locate' | 'retry' | null;
} {
  const fix = userFix(position);
  if (fix)
    return {
      line: texts.distance(formatDistance(haversineMeters(fix.point, PARK_COORDS))),
      action: null,
    };
  // Reached only without a usable point. A granted position with broken coordinates lands in the
  // default branch with the other failures and offers a retry; an unsupported device offers none.
  switch (position.status) {
    case 'idle':
      return { line: null, action: 'locate' };
    case 'loading':
      return { line: texts.geoLoading, action: null };
    case 'unsupported':
      return { line: texts.noUserPin(texts.geoUnsupported), action: null };
    case 'denied':
      return { line: texts.noUserPin(texts.geoDenied), action: 'retry' };
    default:
      return { line: texts.noUserPin(texts.geoFailed), action: 'retry' };
  }
}
