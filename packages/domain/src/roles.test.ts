/*
 * Checks the permission table, the lookup of a role by phone, and the titles and signatures shown
 * for staff. The phone tests share one messy staff list, which shows both which entries count and
 * which of several entries for one phone wins. Permissions are pinned by their number per role
 * plus a few telling examples, so adding an action or moving a permission fails here until the
 * numbers are updated.
 */
import { describe, expect, test } from 'vitest';
import {
  ADMIN_ACTIONS,
  can,
  canAs,
  roleForPhone,
  STAFF_TITLE_CAPITAL,
  staffSignature,
  timingSafeEqual,
  viewRoles,
  viewRoleTitle,
} from './roles';
import { entryTitle, sessionTitle, staffTitleFor } from './uncalled/roles';

const ANNA = '+7 913 000-00-01';
const BORIS = '+7 913 000-00-02';
/**
 * ANNA's manager entry stands between two technician ones, so taking the first match or the last
 * would both give the wrong role. The null, the bare string, the rider and the empty phone must be
 * skipped.
 */
const STAFF = [
  null,
  'owner',
  { role: 'technician', phone: ANNA },
  { role: 'manager', phone: '89130000001' },
  { role: 'technician', phone: ANNA },
  { role: 'owner', phone: BORIS, title: 'programmer' },
  { role: 'rider', phone: '9130000003' },
  { role: 'manager', phone: '' },
];

describe('permissions', () => {
  test('each role holds its number of the 40 actions', () => {
    const held = (role: Parameters<typeof can>[0]) =>
      ADMIN_ACTIONS.filter((action) => can(role, action)).length;
    // A name listed twice would count once in the set but twice in the owner's total, so both have
    // to come to 40.
    expect(new Set(ADMIN_ACTIONS).size).toBe(40);
    expect([held('rider'), held('technician'), held('manager'), held('owner')]).toEqual([
      0, 15, 35, 40,
    ]);
  });

  test('money is the owner’s, the workshop is not the manager’s', () => {
    expect(can('manager', 'viewFinance')).toBe(false);
    expect(can('manager', 'intake')).toBe(false);
    expect(can('technician', 'intake')).toBe(true);
    expect(can('technician', 'workshopCosmetic')).toBe(false);
  });

  test('staff view the app as their own role or a lower one', () => {
    expect(viewRoles('manager')).toEqual(['manager', 'technician', 'rider']);
    expect(viewRoles('rider')).toEqual([]);
  });

  test('a viewed role never adds permissions', () => {
    expect(canAs('owner', 'technician', 'viewFinance')).toBe(false);
    // The check is symmetric: the technician's lack of viewFinance decides, whether that is the
    // real role or the viewed one.
    expect(canAs('technician', 'owner', 'viewFinance')).toBe(false);
    expect(canAs('owner', 'manager', 'sendBroadcast')).toBe(true);
  });
});

describe('who a phone belongs to', () => {
  test.each([
    [ANNA, 'manager'],
    ['8 (913) 000-00-02', 'owner'],
    ['9130000003', 'rider'],
    ['9139999999', 'rider'],
    ['', 'rider'],
  ])('%s is %s in either order of the list', (phone, role) => {
    expect(roleForPhone(phone, STAFF)).toBe(role);
    // toReversed returns a copy, so the shared list keeps its order for the next row.
    expect(roleForPhone(phone, STAFF.toReversed())).toBe(role);
  });

  test('a list that is no list has no staff', () => {
    // An object with a numeric key fails Array.isArray, so even ANNA's entry inside it is not
    // read.
    expect(roleForPhone(ANNA, { 0: STAFF[2] })).toBe('rider');
    expect(staffTitleFor('owner', BORIS, null)).toBe('owner');
  });

  test('only an owner can be the programmer', () => {
    expect(staffTitleFor('owner', BORIS, STAFF)).toBe('programmer');
    expect(staffTitleFor('owner', ANNA, STAFF)).toBe('owner');
    expect(staffTitleFor('manager', BORIS, STAFF)).toBe('manager');
    expect(sessionTitle('owner', BORIS, STAFF)).toBe('programmer');
    expect(sessionTitle('rider', BORIS, STAFF)).toBeNull();
    expect(sessionTitle(null, BORIS, STAFF)).toBeNull();
    expect(entryTitle({ role: 'manager', title: 'programmer' })).toBe('manager');
    expect(entryTitle({ role: 'owner', title: 'programmer' })).toBe('programmer');
  });

  test('the own role is labelled by the title, another by itself', () => {
    expect(viewRoleTitle('owner', 'owner', 'programmer')).toBe('programmer');
    expect(viewRoleTitle('rider', 'owner', 'programmer')).toBe('rider');
  });
});

test.each([
  ['manager', '45-67', 'Менеджер · 45-67'],
  ['manager', '', 'Менеджер'],
  ['owner', '45-67', 'Владелец'],
  ['programmer', '45-67', 'Программист'],
] as const)('%s with "%s" signs as %s', (title, detail, signature) => {
  expect(staffSignature(title, detail, STAFF_TITLE_CAPITAL)).toBe(signature);
});

test.each([
  ['', '', true],
  ['9130000001', '9130000001', true],
  ['9130000001', '9130000002', false],
  ['913', '9130', false],
  ['913', '913\0', false],
])('%j equals %j: %s', (a, b, equal) => {
  // In the last pair the extra NUL has code 0, the same as the padding of the shorter text, so the
  // length comparison alone tells them apart.
  expect(timingSafeEqual(a, b)).toBe(equal);
});
