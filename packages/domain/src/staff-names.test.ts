/*
 * Covers how staff are kept apart from clients and how names appear in lists, team messages and
 * pushes. The set of staff phones is built once from mixed notations and shared by the checks of
 * the client lists.
 */
import { expect, test } from 'vitest';
import { pushFirstName, staffMessageSummary, validStaffFirstName } from './staff-names';
import {
  crmClientRowName,
  staffOutsideCrm,
  staffPhoneSet,
  withoutStaff,
} from './uncalled/staff-names';

const STAFF = staffPhoneSet([
  { role: 'manager', phone: '+7 913 000-00-01' },
  { role: 'technician', phone: '89130000002' },
  { role: 'rider', phone: '9130000003' },
  { role: 'owner', phone: '' },
]);

test('staff stay out of client lists, however their phones are written', () => {
  // The rider's number stays because his entry doesn't make him staff, and the row without digits
  // stays because it matches nobody.
  const rows = ['8 (913) 000-00-01', '9130000003', '+79130000002', 'без телефона'];
  const phoneOf = (row: string) => row;
  expect(withoutStaff(rows, phoneOf, STAFF)).toEqual(['9130000003', 'без телефона']);
  expect(withoutStaff(rows, phoneOf, staffPhoneSet('none'))).toEqual(rows);
  // The second number is already in the CRM, so the first is the one left over.
  expect(staffOutsideCrm(STAFF, ['+7 913 000 00 02'])).toEqual(new Set(['9130000001']));
});

test('a row takes the other name when the preferred one is empty', () => {
  expect(crmClientRowName('Анна', 'Аня', false)).toBe('Анна');
  expect(crmClientRowName('Анна', 'Аня', true)).toBe('Аня');
  expect(crmClientRowName('Анна', '', true)).toBe('Анна');
  expect(crmClientRowName('', 'Аня', false)).toBe('Аня');
});

test.each([
  ['manager', 'Анна', 'Менеджер Анна: новое сообщение'],
  ['manager', 'Анна Ивановна', 'Менеджер: новое сообщение'],
  ['programmer', undefined, 'Программист: новое сообщение'],
] as const)('%s %s writes to the team', (title, name, summary) => {
  // A name with a space fails validStaffFirstName and is left out, while the title still stands.
  expect(staffMessageSummary(title, name)).toBe(summary);
});

test.each([
  ['Анна-Мария', true],
  ['Jean-Luc', true],
  ['Ё', false],
  ['а'.repeat(31), false],
  ['Анна-Мария-Луиза', false],
  ['Анна2', false],
  ['Анна ', false],
])('"%s" as a first name: %s', (name, valid) => {
  // The limits are 2 to 30 letters in each part and one hyphen at most; a trailing space is not
  // trimmed away.
  expect(validStaffFirstName(name)).toBe(valid);
});

test('a push shows the given name of a full name only', () => {
  expect(pushFirstName('иванов иван иванович')).toBe('Иван');
  // A single word doesn't pass as a full name, so nothing is guessed from it.
  expect(pushFirstName('Иван')).toBeNull();
});
