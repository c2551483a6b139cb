const WIDE = new Set('жмшщыюфЖМШЩЫЮФmwMW@');
const NARROW = new Set('ilj.,:;!|\'"()[] ');

function charEm(char: string): number {
  if (WIDE.has(char)) return 0.84;
  if (NARROW.has(char)) return 0.34;
  return char === char.toLowerCase() ? 0.6 : 0.72;
}

/** A rough width, in font sizes: a text can't be measured before it is drawn. */
export function textEm(text: string): number {
  return [...text].reduce((sum, char) => sum + charEm(char), 0);
}

/** The widest of the parts between which a line may break. */
export function widestWord(text: string): string {
  return text
    .split(/[ \n-]+/)
    .reduce((widest, word) => (textEm(word) > textEm(widest) ? word : widest));
}
