/*
 * Checks which checklists are accepted and what the history then says about them. The checklist
 * helper builds a full list for either version with every state ok, and each case changes only the
 * parts it is about. The expected history texts are written out whole, so the order of sentences
 * and their punctuation are fixed as well.
 */
import { describe, expect, test } from 'vitest';
import {
  LEGACY_MAINTENANCE_CHECK_KEYS,
  MAINTENANCE_CHECK_KEYS,
  maintenanceChecklistProblem,
  maintenanceHistoryText,
  type CheckResult,
} from './maintenance-checklist';

type Changes = Partial<Record<string, Omit<CheckResult, 'key'>>>;

/**
 * A change is looked up by key, so one for a part that the chosen version lacks is silently
 * ignored.
 */
function checklist(version: 1 | 2, changes: Changes = {}): CheckResult[] {
  const keys = version === 1 ? LEGACY_MAINTENANCE_CHECK_KEYS : MAINTENANCE_CHECK_KEYS;
  return keys.map((key) => ({ key, state: 'ok', ...changes[key] }));
}

const full = checklist(2);
/**
 * Drops the first check and doubles the last. The length is still sixteen, so only the comparison
 * of keys can refuse it.
 */
const twice = [...full.slice(1), ...full.slice(-1)];

describe('a checklist is accepted whole', () => {
  // An undefined version counts as 1. The same silent note on the motor passes in version 2 but
  // gives 'text' in version 1, where blanks don't count as a remark.
  test.each<[string, CheckResult[], number | undefined, string | null]>([
    ['all sixteen checks in order', full, 2, null],
    ['thirteen checks of the first version', checklist(1), undefined, null],
    ['sixteen checks as the first version', full, 1, 'incomplete'],
    ['fifteen checks', full.slice(1), 2, 'incomplete'],
    ['a check twice', twice, 2, 'incomplete'],
    ['no mirrors', checklist(2, { mirrors: { state: 'not_installed' } }), 2, null],
    ['no motor', checklist(2, { motor: { state: 'not_installed' } }), 2, 'incomplete'],
    [
      'an unfitted part in the first version',
      checklist(1, { motor: { state: 'not_installed', text: 'нет' } }),
      1,
      'incomplete',
    ],
    ['replaced pressure', checklist(2, { tire_pressure: { state: 'replaced' } }), 2, 'incomplete'],
    ['low pressure', checklist(2, { tire_pressure: { state: 'note' } }), 2, null],
    ['a silent note', checklist(2, { motor: { state: 'note' } }), 2, null],
    ['a silent note before', checklist(1, { motor: { state: 'note', text: ' ' } }), 1, 'text'],
    ['a remark before', checklist(1, { motor: { state: 'note', text: 'гудит' } }), 1, null],
  ])('%s', (_, items, version, problem) => {
    expect(maintenanceChecklistProblem(items, version)).toBe(problem);
  });
});

describe('the history tells what was done', () => {
  const time = (at: number) => `в ${at}`;

  test('nothing but the pressure', () => {
    expect(maintenanceHistoryText(full, time, 2)).toBe(
      'ТО пройдено. Давление в шинах: подкачано. Всё в порядке.',
    );
    // Without a version the pressure sentence is left out, although the check itself is in the
    // list.
    expect(maintenanceHistoryText(checklist(1), time)).toBe('ТО пройдено. Всё в порядке.');
  });

  test('missing, replaced and postponed parts', () => {
    const items = checklist(2, {
      mirrors: { state: 'not_installed', text: 'сняты' },
      brake_pads: { state: 'replaced', text: ' передние ' },
      motor: { state: 'note', remindAt: 5 },
    });
    // The items arrive reversed, yet the text keeps the order of MAINTENANCE_CHECKS. The remark on
    // the mirrors is not shown, as missing parts are named by label alone.
    expect(maintenanceHistoryText(items.reverse(), time, 2)).toBe(
      'ТО пройдено. Давление в шинах: подкачано. Не установлено: Зеркала. ' +
        'Заменено: Тормозные колодки — передние. ' +
        'На будущее: Мотор (шумы) (напомнить в 5). Остальное в порядке.',
    );
  });

  test('flat tires stand in the pressure and among the things for later', () => {
    // A note on the pressure also counts as a thing for later, so the ending is about the rest,
    // not about everything.
    const items = checklist(2, { tire_pressure: { state: 'note', text: 'нет насоса' } });
    expect(maintenanceHistoryText(items, time, 2)).toBe(
      'ТО пройдено. Давление в шинах: не подкачано. ' +
        'На будущее: Давление в шинах — нет насоса. Остальное в порядке.',
    );
  });
});
