/*
 * Tells whether maintenance was missed from its inDays count alone.
 */
import { type BikeMaintenanceDate, isMissed } from '../maintenance-marks';

export function isMaintenanceMissed(at: Pick<BikeMaintenanceDate, 'inDays'>): boolean {
  return isMissed(at.inDays);
}
