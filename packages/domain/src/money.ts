const NO_BREAK_SPACE = '\u00a0';

// By hand: the engines on phones disagree about Russian grouping of four-digit numbers.
export function groupDigits(whole: number): string {
  return String(whole).replace(/\B(?=(\d{3})+$)/g, NO_BREAK_SPACE);
}

export function formatPrice(kopecks: number): string {
  return `${groupDigits(Math.round(kopecks / 100))} ₽`;
}

export function rubText(roubles: number): string {
  return formatPrice(roubles * 100);
}

/** For running text, where the sign must not be left alone on the next line. */
export function unbrokenRubText(roubles: number): string {
  return `${groupDigits(roubles)}${NO_BREAK_SPACE}₽`;
}

const SUM = /\d+(?:\s\d{3})*\s₽/g;

/** `text` as it is drawn: no line may end inside one of its sums. */
export function keepSumsWhole(text: string): string {
  return text.includes('₽') ? text.replace(SUM, (sum) => sum.replace(/\s/g, NO_BREAK_SPACE)) : text;
}

/** For sums that can't be below zero, such as fines. */
export function kopecksText(kopecks: number): string {
  return formatPrice(Math.max(0, kopecks));
}
