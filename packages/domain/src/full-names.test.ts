/*
 * Covers the strict check of a passport name, the lenient one for forms, and the lookup of problem
 * texts. The strict cases show both the tidied result and which problem is reported first.
 */
import { describe, expect, test } from 'vitest';
import { checkFio, fioDraft, fioIssue, fioProblemText, FIO_PROBLEM_TEXT } from './full-names';

describe('a full name as in the passport', () => {
  // Case and spacing are repaired, also around a hyphen, while a particle such as оглы stays in
  // lower case within the patronymic.
  test.each([
    ['  иванов   иван  иванович ', 'Иванов', 'Иван', 'Иванович'],
    ['Петров - Водкин Кузьма', 'Петров-Водкин', 'Кузьма', null],
    ['Мамедов Эльдар Ахмед ОГЛЫ', 'Мамедов', 'Эльдар', 'Ахмед оглы'],
    ['ПУГАЧЁВА АННА-МАРИЯ', 'Пугачёва', 'Анна-Мария', null],
  ])('%s', (text, surname, name, patronymic) => {
    // Drops a null patronymic, so no space is left at the end.
    const value = [surname, name, patronymic].filter(Boolean).join(' ');
    expect(checkFio(text)).toEqual({ ok: true, value, surname, name, patronymic });
  });

  // Words are checked from the left, so `Иванов2 И` fails on the digit before the short name is
  // reached. The repeated surname has 31 letters, one over the limit, and Вкбр has no vowel.
  test.each([
    ['', 'parts'],
    ['Иванов', 'parts'],
    ['Мамедов Эльдар Ахмед Иванович', 'parts'],
    ['Мамедов Эльдар Ахмед оглы оглы', 'parts'],
    ['Ivanov Иван', 'letters'],
    ['Иванов2 И', 'letters'],
    ['Петров-Водкин-Белый Кузьма', 'letters'],
    ['Иванов И', 'length'],
    ['Петров-В Кузьма', 'length'],
    [`${'Ва'.repeat(15)}н Иван`, 'length'],
    ['Ивановвв Иван', 'junk'],
    ['Вкбр Иван', 'junk'],
    ['Иванов-Вкбр Иван', 'junk'],
    ['Иванов Долбоёб', 'banned'],
  ])('%j fails with %s', (text, problem) => {
    expect(checkFio(text)).toEqual({ ok: false, problem });
  });

  // Real surnames that come close to a banned stem. Лебанидзе contains ебан, but the list holds
  // the longer ебанут.
  test.each([
    ...['Лебанидзе', 'Теблоев', 'Мударисов', 'Сукачёв', 'Мандельштам', 'Херсонский', 'Гребенюк'],
    ...['Хлебалин', 'Требухов', 'Сидоренко', 'Бляхин', 'Целковский', 'Жопуа', 'Аблятипов'],
  ])('the surname %s is no swearing', (surname) => {
    expect(checkFio(`${surname} Иван`)).toMatchObject({ ok: true });
  });
});

test('a form takes any name up to 100 characters', () => {
  // 49 letters, a space and 50 letters make exactly 100 characters.
  const longest = `${'и'.repeat(49)} ${'и'.repeat(50)}`;
  // Spaces are collapsed before counting, so the extra ones do not push the name over the limit.
  expect(fioDraft(` ${longest.replace(' ', '   ')} `)).toEqual({ ok: true, value: longest });
  expect(fioDraft('John  Smith')).toEqual({ ok: true, value: 'John Smith' });
  expect(fioDraft(`${longest}и`)).toEqual({
    ok: false,
    text: 'Слишком длинно — не больше 100 знаков.',
  });
  expect(fioDraft('   ')).toEqual({ ok: false, text: FIO_PROBLEM_TEXT.parts });
});

test('the server’s codes become texts, unknown ones do not', () => {
  expect(fioProblemText('patronymic')).toBe('Отчество — как в паспорте.');
  expect(fioProblemText('too_long')).toBeNull();
  // Every object inherits a `toString`, so a plain lookup would find a function here instead of
  // nothing.
  expect(fioProblemText('toString')).toBeNull();
  expect(fioIssue('junk')).toEqual({ code: 'junk', message: FIO_PROBLEM_TEXT.junk });
});
