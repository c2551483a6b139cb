/*
 * Takes the background tasks out of the facilities chosen for browsers.
 */
import { browserFacilities } from './browser-facilities';

export const { backgroundTasks } = browserFacilities;
