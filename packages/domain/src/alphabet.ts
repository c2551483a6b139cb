/** Russian alphabetical order; runs of digits count as numbers, so that 2 comes before 10. */
export const compareRussian = new Intl.Collator('ru', { numeric: true }).compare;
