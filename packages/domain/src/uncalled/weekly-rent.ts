/*
 * Gives the weekly price from weekSplit, or null without one.
 */
import { weekSplit } from '../weekly-rent';

export function weekPriceRub(sumRub: number | null, contractDays: number): number | null {
  return weekSplit(sumRub, contractDays)?.weekRub ?? null;
}
