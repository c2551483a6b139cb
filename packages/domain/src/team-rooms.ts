/*
 * Builds the list of team members and decides who may enter which room. A room for two carries
 * both phones in its id, so access needs no stored record: canUseRoom takes the peer from the id,
 * checks that both are members and rebuilds the id to compare.
 */
import { roleForPhone, staffEntries, type StaffRole } from './roles';

export const TEAM_ROOM = 'team';
export const TEAM_ROOM_PATTERN = '^(team|dm:[0-9]{10}:[0-9]{10})$';

export interface TeamMember {
  phone: string;
  role: StaffRole;
}

const ROOM_ORDER: Readonly<Record<StaffRole, number>> = { owner: 0, manager: 1, technician: 2 };

/** Every member once, under the most senior of his roles. */
export function teamMembers(staffList: unknown): TeamMember[] {
  const phones = new Set(staffEntries(staffList).map((entry) => entry.phone));
  const members: TeamMember[] = [];
  for (const phone of phones) {
    const role = roleForPhone(phone, staffList);
    if (role !== 'rider') members.push({ phone, role });
  }
  return members.sort(
    (a, b) => ROOM_ORDER[a.role] - ROOM_ORDER[b.role] || a.phone.localeCompare(b.phone),
  );
}

/** One room for two members, whoever opens it. */
export function dmRoom(phoneA: string, phoneB: string): string {
  // The smaller string goes first, so both members get the same id.
  return phoneA < phoneB ? `dm:${phoneA}:${phoneB}` : `dm:${phoneB}:${phoneA}`;
}

export function roomPeer(room: string, myPhone: string): string | null {
  // Without a match exec gives null, and the empty array leaves both phones undefined.
  const [, first, second] = /^dm:(\d{10}):(\d{10})$/.exec(room) ?? [];
  if (!first || !second || first === second) return null;
  if (myPhone === first) return second;
  return myPhone === second ? first : null;
}

export function canUseRoom(
  room: string,
  myPhone: string,
  memberPhones: ReadonlySet<string>,
): boolean {
  if (!memberPhones.has(myPhone)) return false;
  if (room === TEAM_ROOM) return true;
  const peer = roomPeer(room, myPhone);
  // Comparing with dmRoom refuses the reversed spelling, which would otherwise be a second room
  // for the same pair.
  return peer !== null && memberPhones.has(peer) && room === dmRoom(myPhone, peer);
}
