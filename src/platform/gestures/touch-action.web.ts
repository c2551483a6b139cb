/*
 * Hands the choice to the CSS property touch-action as it is.
 */
import type { TouchAction } from './touch-action.types';

export const touchAction: TouchAction = (allowed) => ({ touchAction: allowed }) as object;
