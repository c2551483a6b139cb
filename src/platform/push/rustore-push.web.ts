/*
 * Hands on the `rustorePush` that the shared browser facilities define.
 */
import { browserFacilities } from './browser-facilities';

export const { rustorePush } = browserFacilities;
