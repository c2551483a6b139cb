/*
 * Takes the notification centre out of the facilities chosen for browsers.
 */
import { browserFacilities } from './browser-facilities';

export const { notificationCentre } = browserFacilities;
