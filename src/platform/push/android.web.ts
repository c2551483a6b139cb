/*
 * Takes the Android part out of the facilities chosen for browsers.
 */
import { browserFacilities } from './browser-facilities';

export const { android } = browserFacilities;
