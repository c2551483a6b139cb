/** The price editor's fields: staff type whole roubles, the server keeps kopecks. */
import { BIKE_LINES, BIKE_VARIANTS, type BikeLine } from './bikes';
import {
  batteryPriceKey,
  depositPriceKey,
  RENT_TERMS,
  rentPriceKey,
  type RentTerm,
} from './tariffs';

export interface PriceGroup {
  title: string;
  fields: { label: string; key: string }[];
  /** The line that this group's switch shows or hides; null for a group without one. */
  toggleLine: BikeLine | null;
}

export type PriceChanges = Record<string, number | null>;

const TERM_FIELD_LABELS: Readonly<Record<RentTerm, string>> = {
  week: 'Неделя',
  twoWeeks: '2 недели',
  month: 'Месяц',
};

/**
 * \s also covers the non-breaking space. Only the first comma turns into a point, so '1,500,00'
 * becomes '1.500,00' and fails the patterns below.
 */
function cleaned(text: string): string {
  return text.replace(/[\s₽]/g, '').replace(',', '.');
}

/**
 * Takes up to seven digits of roubles, with a fraction only of zeros: '1500,0' gives 150 000,
 * while '1500,5' gives null. Null also stands for blank text, so callers must test for that
 * themselves.
 */
export function rubToKopecks(text: string): number | null {
  const amount = cleaned(text);
  return /^\d{1,7}(\.0{1,2})?$/.test(amount) ? Math.round(Number(amount)) * 100 : null;
}

export function priceFieldError(text: string): 'kopecks' | 'invalid' | null {
  if (text.trim() === '' || rubToKopecks(text) !== null) return null;
  // Tells a well-formed price with kopecks, such as '1500,50', from text that is no price; three
  // decimals are already 'invalid'.
  return /^\d{1,7}\.\d{1,2}$/.test(cleaned(text)) ? 'kopecks' : 'invalid';
}

export function kopecksToField(kopecks: number | null): string {
  if (kopecks === null) return '';
  // Whole roubles lose the fraction, others keep two digits: 150 050 becomes '1500,50' and 5
  // becomes '0,05'.
  return kopecks % 100 === 0 ? String(kopecks / 100) : (kopecks / 100).toFixed(2).replace('.', ',');
}

/** What to send to the server; null puts a price back to its built-in one, as an empty field does. */
export function priceChanges(
  rows: readonly { key: string; kopecks: number | null; baseKopecks: number | null }[],
  fields: Readonly<Partial<Record<string, string>>>,
): { ok: true; changes: PriceChanges } | { ok: false; bad: string[] } {
  const changes: PriceChanges = {};
  const bad: string[] = [];
  for (const { key, kopecks, baseKopecks } of rows) {
    const text = fields[key];
    // A row without a field was not edited, which differs from a field that was emptied.
    if (text === undefined) continue;
    const isEmpty = text.trim() === '';
    const value = isEmpty ? baseKopecks : rubToKopecks(text);
    // A null value is a mistake only when something was typed, since an empty field may have a
    // null base. With kopecks 150 000 and base 100 000, '1000' and an empty field both give 100
    // 000, which differs from the current price and is stored as null.
    if (value === null && !isEmpty) bad.push(key);
    else if (value !== kopecks) changes[key] = value === baseKopecks ? null : value;
  }
  return bad.length > 0 ? { ok: false, bad } : { ok: true, changes };
}

export function priceGroups(): PriceGroup[] {
  // The outer loop goes by line and the index counts within that line, so only the first variant
  // gets the switch and a line never has two.
  const bikes = BIKE_LINES.flatMap((line) =>
    BIKE_VARIANTS.filter((variant) => variant.line === line).map(({ id, name }, index) => ({
      title: name,
      fields: [
        ...termFields((term) => rentPriceKey(id, term)),
        { label: 'Залог', key: depositPriceKey(id) },
      ],
      toggleLine: index === 0 ? line : null,
    })),
  );
  // The const assertion keeps 30 and 45 as literal types instead of widening them to number.
  const batteries = ([30, 45] as const).map((ah) => ({
    title: `Доп. аккумулятор ${ah} А·ч`,
    fields: termFields((term) => batteryPriceKey(ah, term)),
    toggleLine: null,
  }));
  return [...bikes, ...batteries];
}

function termFields(keyOf: (term: RentTerm) => string): PriceGroup['fields'] {
  return RENT_TERMS.map((term) => ({ label: TERM_FIELD_LABELS[term], key: keyOf(term) }));
}
