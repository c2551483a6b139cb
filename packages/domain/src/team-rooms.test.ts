/*
 * Checks the member list and the access rules with three members and one phone from outside the
 * team. Room ids come from dmRoom, except where a hand-written order or a repeated phone is the
 * case under test.
 */
import { expect, test } from 'vitest';
import { canUseRoom, dmRoom, roomPeer, teamMembers } from './team-rooms';

const ANNA = '9130000001';
const BORIS = '9130000002';
const VERA = '9130000003';
const STRANGER = '9139999999';
const MEMBERS = new Set([ANNA, BORIS, VERA]);

test('the team lists each phone once, seniors first', () => {
  // ANNA comes twice with different prefixes and must end up as one manager. The rider, the entry
  // without a phone and the null must vanish.
  const staff = [
    { role: 'technician', phone: VERA },
    { role: 'technician', phone: `+7${ANNA}` },
    { role: 'manager', phone: BORIS },
    { role: 'manager', phone: `8${ANNA}` },
    { role: 'owner', phone: '9130000009', title: 'programmer' },
    { role: 'rider', phone: STRANGER },
    { role: 'manager' },
    null,
  ];
  expect(teamMembers(staff)).toEqual([
    { phone: '9130000009', role: 'owner' },
    { phone: ANNA, role: 'manager' },
    { phone: BORIS, role: 'manager' },
    { phone: VERA, role: 'technician' },
  ]);
  expect(teamMembers({ length: 1 })).toEqual([]);
});

test.each([
  ['team', ANNA, true],
  ['team', STRANGER, false],
  [dmRoom(ANNA, BORIS), BORIS, true],
  [dmRoom(BORIS, ANNA), ANNA, true],
  [`dm:${BORIS}:${ANNA}`, ANNA, false],
  [dmRoom(ANNA, BORIS), VERA, false],
  [dmRoom(ANNA, STRANGER), ANNA, false],
  [`dm:${ANNA}:${ANNA}`, ANNA, false],
  ['kitchen', ANNA, false],
])('room %s is open to %s: %s', (room, phone, open) => {
  expect(canUseRoom(room, phone, MEMBERS)).toBe(open);
});

test('the peer is the other one of two', () => {
  // roomPeer accepts the phones in either order; it is canUseRoom that refuses this reversed id.
  expect(roomPeer(`dm:${BORIS}:${ANNA}`, ANNA)).toBe(BORIS);
  expect(roomPeer('team', ANNA)).toBeNull();
});
