import type { TouchAction } from './touch-action.types';

/** A phone scrolls only its scroll views. */
export const touchAction: TouchAction = () => ({});
