import { collapseSpaces } from './text';

export interface UnitNumber {
  series: string;
  num: number;
}

const LATIN_TWINS: Readonly<Record<string, string>> = {
  а: 'a',
  в: 'b',
  е: 'e',
  ё: 'e',
  к: 'k',
  м: 'm',
  н: 'h',
  о: 'o',
  р: 'p',
  с: 'c',
  т: 't',
  у: 'y',
  х: 'x',
};

const UNIT_NUMBER = /(?:^|[\s№#-])([a-zа-яё]{0,4})[\s-]?(\d{1,9})$/i;

/** Staff type unit numbers in either alphabet, so they are compared by how the letters look. */
export function foldUnitText(text: string): string {
  return text.toLowerCase().replace(/[а-яё]/g, (letter) => LATIN_TWINS[letter] ?? letter);
}

export function unitNumberOf(text: string): UnitNumber | null {
  const match = UNIT_NUMBER.exec(text.trim());
  if (!match) return null;
  const [, letters = '', digits] = match;
  return { series: foldUnitText(letters), num: Number(digits) };
}

/** Sorts titles by unit number; titles without one come last. */
export function compareUnitNumbers(a: string, b: string): number {
  const [first, second] = [unitNumberOf(a), unitNumberOf(b)];
  if (first && second) {
    const byNumber = compareText(first.series, second.series) || first.num - second.num;
    if (byNumber !== 0) return byNumber;
  } else if (first || second) {
    return first ? -1 : 1;
  }
  return compareText(foldUnitText(a), foldUnitText(b));
}

function compareText(a: string, b: string): number {
  if (a === b) return 0;
  return a < b ? -1 : 1;
}

/** A unit's title without the word "аренда" that the park's records put in front. */
export function unitDisplayTitle(title: string): string {
  const collapsed = collapseSpaces(title);
  return collapsed.replace(/^аренда /i, '') || collapsed;
}

export function unitsDisplayList(text: string): string {
  return text.split(',').map(unitDisplayTitle).filter(Boolean).join(', ');
}
