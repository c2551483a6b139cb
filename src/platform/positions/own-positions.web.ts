/*
 * Throws at once from either operation, before any promise or subscription exists.
 */
import type { Positions } from './positions.types';

const nowhere = () => {
  throw new Error('a browser has one source of positions');
};

export const ownPositions: Positions = { lastKnown: nowhere, watch: nowhere };
