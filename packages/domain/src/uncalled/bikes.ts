/*
 * Narrows an unknown value to a bike line listed in BIKE_LINES.
 */
import { type BikeLine, BIKE_LINES } from '../bikes';

export function isBikeLine(value: unknown): value is BikeLine {
  return BIKE_LINES.some((line) => line === value);
}
