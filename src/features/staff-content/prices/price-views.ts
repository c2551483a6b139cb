/*
 * Turns price items and typed texts into what the price form shows: field texts, errors and hints.
 * Amounts are held in kopecks and are converted only here for display.
 */
import type { PriceItem } from '@tavo/contract/schemas/finance';
import { formatPrice } from '@tavo/domain/money';
import { kopecksToField, priceFieldError } from '@tavo/domain/price-fields';
import { ru } from '@/i18n';

/** By price key. */
export type PriceTexts = Readonly<Partial<Record<string, string>>>;

export const priceTexts = (items: readonly PriceItem[]): PriceTexts =>
  Object.fromEntries(items.map(({ key, kopecks }) => [key, kopecksToField(kopecks)]));

/**
 * Undefined means the text is fine; an error about kopecks gets its own wording.
 */
export function priceProblem(text: string): string | undefined {
  const error = priceFieldError(text);
  if (error === null) return undefined;
  return error === 'kopecks' ? ru.battery8.priceKopecks : ru.battery8.priceInvalid;
}

export function priceHint({ kopecks, baseKopecks }: PriceItem): string | undefined {
  // With a base of 10000, a price of 12000 or none at all shows the base, and a price of 10000
  // shows no hint. Without a base, only a missing price is remarked on.
  if (baseKopecks !== null && kopecks !== baseKopecks)
    return ru.staff.pricesBase(formatPrice(baseKopecks));
  return kopecks === null ? ru.battery8.noPrice : undefined;
}

/**
 * One kopecks error among the bad fields is enough to choose the more precise text for all.
 */
export function badPricesText(badKeys: readonly string[], texts: PriceTexts): string {
  const hasKopecks = badKeys.some((key) => priceFieldError(texts[key] ?? '') === 'kopecks');
  return hasKopecks ? ru.battery8.pricesKopecks : ru.staff.pricesBad;
}
