import { expect, it } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import {
  checklistBlocker,
  checklistRequest,
  initialChecklist,
  restOk,
  setCheckState,
  setCheckText,
  setCheckTimer,
} from './checklist-draft';
import { doneFailureText, maintenanceRows } from './maintenance-views';

const REMARK = setCheckTimer(
  setCheckText(setCheckState(initialChecklist(), 'tread', 'note'), 'tread', ' стёрт '),
  'tread',
  5,
);

it.each([
  ['note', { text: 'стёрт', remindAt: 5 }],
  ['replaced', { text: 'стёрт' }],
  ['ok', {}],
] as const)('a remark turned to "%s" sends %j', (state, rest) => {
  expect(checklistRequest(setCheckState(REMARK, 'tread', state))).toStrictEqual([
    { key: 'tread', state, ...rest },
  ]);
});

it('"the rest is fine" leaves a remark, which needs a bike', () => {
  expect(checklistBlocker(REMARK)).toBe('Не отмечено пунктов: 15');
  expect(checklistBlocker(restOk(REMARK))).toBeNull();
  expect(checklistBlocker(restOk(REMARK), false)).toMatch(/^У аренды не указан байк/);
  expect(checklistBlocker(restOk(initialChecklist()), false)).toBeNull();
});

it('rows go by urgency, then by the alphabet, and only the near ones can be marked', () => {
  const item = {
    riderId: 'r',
    phone: '+7 (913) 000-00-02',
    bikeTitle: ' ',
    modelId: null,
    dueAt: 0,
    overdueDays: 0,
    note: null,
  };
  const rows = maintenanceRows([
    { ...item, name: 'Яшин', inDays: 4, phone: '112' },
    { ...item, name: 'Жуков', inDays: 3 },
    { ...item, name: 'Ёлкин', inDays: 3 },
    { ...item, name: ' ', overdueDays: 5 },
  ]);
  expect(
    rows.map(({ title, whenText, canMark, phone }) => [title, whenText, canMark, phone]),
  ).toEqual([
    ['Без имени', 'ТО просрочено на 5 дн., было 1 января', true, '9130000002'],
    ['Ёлкин', 'ТО через 3 дн., 1 января', true, '9130000002'],
    ['Жуков', 'ТО через 3 дн., 1 января', true, '9130000002'],
    ['Яшин', 'ТО через 4 дн., 1 января', false, null],
  ]);
  expect(rows[0]?.bikeLine).toBe('байк не указан');
});

it('only a conflict is read as a refused mark', () => {
  expect(doneFailureText(new ApiError(409, 'already_done'))).toBe('ТО за этот срок уже отмечено.');
  expect(doneFailureText(new ApiError(500, 'not_due'))).toMatch(/пошло не так/);
});
