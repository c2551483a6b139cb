/*
 * Checks Russian full names in two degrees. checkFio tidies the text, splits it into words, passes
 * them through wordProblem and stops at the first problem, while fioDraft just collapses spaces
 * and limits the length. Both draw on the same table of texts, whose keys are also the problem
 * codes.
 */
import { capitalize, collapseSpaces } from './text';

export const FIO_MAX = 100;

/**
 * checkFio does not return `patronymic`; that key is there for codes that arrive through
 * fioProblemText.
 */
export const FIO_PROBLEM_TEXT = {
  parts: 'Напишите фамилию, имя и отчество (если есть) через пробел — как в паспорте.',
  letters: 'Только русские буквы и дефис — как в паспорте.',
  length: 'Каждая часть ФИО — от 2 до 30 букв.',
  patronymic: 'Отчество — как в паспорте.',
  junk: 'Похоже на опечатку — проверьте, как написано в паспорте.',
  banned: 'Укажите настоящее ФИО, как в паспорте.',
} as const;

export type FioProblem = keyof typeof FIO_PROBLEM_TEXT;

export type FioCheck =
  | { ok: true; value: string; surname: string; name: string; patronymic: string | null }
  | { ok: false; problem: FioProblem };

export type FioDraft = { ok: true; value: string } | { ok: false; text: string };

const WORD_MIN = 2;
const WORD_MAX = 30;
/**
 * Words that may follow a patronymic as a fourth word, compared in lower case.
 */
const PARTICLES: ReadonlySet<string> = new Set(['оглы', 'кызы', 'улы', 'кизи']);

// Long enough to miss real surnames: Лебанидзе, Мударисов and Сукачёв must pass.
const BANNED_STEMS = [
  'хуй',
  'хуесос',
  'хуило',
  'хуяч',
  'охуел',
  'пизд',
  'бляд',
  'блять',
  'долбоеб',
  'уебок',
  'уебищ',
  'заебал',
  'выеб',
  'ебанут',
  'ебуч',
  'мудак',
  'мудозв',
  'пидор',
  'пидар',
  'гандон',
  'гондон',
  'залуп',
  'шлюх',
];

/**
 * Expects a word in lower case. The order of the tests decides which problem is named when several
 * apply.
 */
function wordProblem(word: string): FioProblem | null {
  if (!/^[а-яё]+(?:-[а-яё]+)?$/.test(word)) return 'letters';
  const parts = word.split('-');
  // The upper limit counts the whole word with its hyphen, the lower one each half, so Петров-В is
  // too short.
  if (word.length > WORD_MAX || parts.some((part) => part.length < WORD_MIN)) return 'length';
  // Junk is the same character three times in a row, or a half without a vowel.
  if (/(.)\1\1/.test(word) || parts.some((part) => !/[аеёиоуыэюя]/.test(part))) return 'junk';
  // The stems are spelt with е, so ё is folded first and долбоёб is found as долбоеб.
  const plain = word.replaceAll('ё', 'е');
  return BANNED_STEMS.some((stem) => plain.includes(stem)) ? 'banned' : null;
}

function titleCase(word: string): string {
  return word.split('-').map(capitalize).join('-');
}

/** Strict check of a full name as written in a Russian passport. */
export function checkFio(text: string): FioCheck {
  // Hyphens are closed up before the split, or `Петров - Водкин Кузьма` would give four words
  // instead of two. An empty text gives one empty word and fails as parts.
  const words = collapseSpaces(text)
    .replace(/\s*-\s*/g, '-')
    .toLowerCase()
    .split(' ');
  // Cuts off everything from the fourth word on and leaves at most three in `words`.
  const particles = words.splice(3);
  if (words.length < 2 || particles.length > 1 || particles.some((word) => !PARTICLES.has(word))) {
    return { ok: false, problem: 'parts' };
  }
  for (const word of words) {
    const problem = wordProblem(word);
    if (problem) return { ok: false, problem };
  }
  // Particles join after the title-casing and keep their lower case: ахмед and оглы become `Ахмед
  // оглы`.
  const [surname = '', name = '', ...rest] = [...words.map(titleCase), ...particles];
  // With two words nothing is left over, and the empty string becomes null.
  const patronymic = rest.join(' ') || null;
  return { ok: true, value: [surname, name, ...rest].join(' '), surname, name, patronymic };
}

/** Lenient check for forms: the server has the last word on names. */
export function fioDraft(text: string): FioDraft {
  const value = collapseSpaces(text);
  if (!value) return { ok: false, text: FIO_PROBLEM_TEXT.parts };
  if (value.length > FIO_MAX) {
    return { ok: false, text: `Слишком длинно — не больше ${FIO_MAX} знаков.` };
  }
  return { ok: true, value };
}

export function fioProblemText(code: string): string | null {
  // The code may be any string, so inherited keys must not count as known.
  return Object.hasOwn(FIO_PROBLEM_TEXT, code) ? FIO_PROBLEM_TEXT[code as FioProblem] : null;
}

export function fioIssue(code: FioProblem): { code: FioProblem; message: string } {
  return { code, message: FIO_PROBLEM_TEXT[code] };
}
