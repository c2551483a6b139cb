/*
 * Decides what a person may do and how staff are named. A phone is looked up in the raw staff
 * list, which staffEntries first reduces to well-formed entries; the role found then indexes a
 * fixed table of permitted actions. Titles are kept apart from roles: they change wording, while
 * permissions depend on the role alone. SENIORITY ties the parts together, since it ranks staff,
 * limits which roles they may view and defines which strings count as staff roles.
 */
import { normalizePhone } from './phones';

export const ROLES = ['rider', 'technician', 'manager', 'owner'] as const;
export type Role = (typeof ROLES)[number];

export type StaffRole = Exclude<Role, 'rider'>;

/**
 * A programmer is an owner with another title, so it appears here but not in ROLES and has no row
 * of permissions.
 */
export const STAFF_TITLES = ['owner', 'programmer', 'manager', 'technician'] as const;
export type StaffTitle = (typeof STAFF_TITLES)[number];

export const STAFF_TITLE_WORD: Readonly<Record<StaffTitle, string>> = {
  owner: 'владелец',
  programmer: 'программист',
  manager: 'менеджер',
  technician: 'техник',
};

export const STAFF_TITLE_CAPITAL: Readonly<Record<StaffTitle, string>> = {
  owner: 'Владелец',
  programmer: 'Программист',
  manager: 'Менеджер',
  technician: 'Техник',
};

export const ADMIN_ACTIONS = [
  'confirmAccount',
  'unconfirmAccount',
  'changeBike',
  'issueBattery',
  'extendRental',
  'markMaintenance',
  'startQuest',
  'sendNotification',
  'acceptTicket',
  'replyTicket',
  'resetAccount',
  'publishContent',
  'sendBroadcast',
  'editTemplates',
  'manageBookings',
  'handleSos',
  'writeNote',
  'viewAudit',
  'manageOrders',
  'viewFinance',
  'editPrices',
  'manageReferrals',
  'viewRiders',
  'viewSummary',
  'logRepairs',
  'deleteRider',
  'manageBlacklist',
  'chatWithRiders',
  'intake',
  'workshopRepair',
  'workshopCosmetic',
  'manageFines',
  'viewMaintenance',
  'editWorkshopHours',
  'viewRiderBasic',
  'teamChat',
  'viewParts',
  'manageParts',
  'viewDeposits',
  'editRiderName',
] as const;

export type AdminAction = (typeof ADMIN_ACTIONS)[number];

/**
 * Managers get every action except these, so a new entry in ADMIN_ACTIONS is theirs at once unless
 * it is added here. Technicians work the other way round and gain nothing until it is listed for
 * them.
 */
const NOT_FOR_MANAGERS: ReadonlySet<AdminAction> = new Set([
  'viewFinance',
  'markMaintenance',
  'intake',
  'workshopRepair',
  'manageParts',
]);

const ROLE_ACTIONS: Readonly<Record<Role, ReadonlySet<AdminAction>>> = {
  rider: new Set(),
  technician: new Set([
    'markMaintenance',
    'acceptTicket',
    'replyTicket',
    'manageBookings',
    'handleSos',
    'logRepairs',
    'chatWithRiders',
    'intake',
    'workshopRepair',
    'viewMaintenance',
    'editWorkshopHours',
    'viewRiderBasic',
    'teamChat',
    'viewParts',
    'manageParts',
  ]),
  manager: new Set(ADMIN_ACTIONS.filter((action) => !NOT_FOR_MANAGERS.has(action))),
  owner: new Set(ADMIN_ACTIONS),
};

export function can(role: Role, action: AdminAction): boolean {
  return ROLE_ACTIONS[role].has(action);
}

/** For staff who view the app as a lower role: allowed only what both roles may do. */
export function canAs(realRole: Role, viewedRole: Role, action: AdminAction): boolean {
  return can(realRole, action) && can(viewedRole, action);
}

/** Text equality in time that depends only on the longer length. */
export function timingSafeEqual(a: string, b: string): boolean {
  const length = Math.max(a.length, b.length);
  // Unequal lengths are recorded at the start, because padding with 0 would otherwise make "913"
  // equal to "913" followed by a NUL.
  let difference = a.length === b.length ? 0 : 1;
  for (let i = 0; i < length; i++) {
    const left = i < a.length ? a.charCodeAt(i) : 0;
    const right = i < b.length ? b.charCodeAt(i) : 0;
    // Differences pile up in the bits and the loop runs on to the end, so the place of the first
    // mismatch doesn't shorten it.
    difference |= left ^ right;
  }
  return difference === 0;
}

/**
 * The numbers matter only by comparison. The keys also serve as the list of staff roles for
 * isStaffRole, so a key added here becomes valid in the staff list.
 */
const SENIORITY: Readonly<Record<StaffRole, number>> = { technician: 1, manager: 2, owner: 3 };

/** Staff may view the app as their own role or any below it; a rider has no such choice. */
export function viewRoles(realRole: Role): Role[] {
  if (realRole === 'rider') return [];
  // Written from senior to junior, and filter keeps that order: a manager (2) drops owner (3) and
  // gets manager, technician, rider.
  const staff = ['owner', 'manager', 'technician'] as const;
  return [...staff.filter((role) => SENIORITY[role] <= SENIORITY[realRole]), 'rider'];
}

export interface StaffEntry {
  role: StaffRole;
  phone: string;
  title?: 'programmer';
}

function isStaffRole(value: unknown): value is StaffRole {
  // Object.hasOwn rejects inherited names such as "toString", which the in operator would accept.
  return typeof value === 'string' && Object.hasOwn(SENIORITY, value);
}

/** The staff list comes from the server's settings and is trusted in nothing but its order. */
export function staffEntries(staffList: unknown): StaffEntry[] {
  if (!Array.isArray(staffList)) return [];
  const entries: StaffEntry[] = [];
  for (const item of staffList as unknown[]) {
    if (typeof item !== 'object' || item === null) continue;
    const { role, phone, title } = item as Record<string, unknown>;
    const digits = normalizePhone(phone);
    // An entry without a usable phone is dropped, so an empty phone in roleForPhone can't match
    // one.
    if (!isStaffRole(role) || !digits) continue;
    const programmer = role === 'owner' && title === 'programmer';
    // Spreading false adds nothing, so title is absent, not undefined, for everyone but a
    // programmer.
    entries.push({ role, phone: digits, ...(programmer && { title }) });
  }
  return entries;
}

export function roleForPhone(phone: unknown, staffList: unknown): Role {
  const digits = normalizePhone(phone);
  let found: StaffRole | null = null;
  for (const entry of staffEntries(staffList)) {
    if (!timingSafeEqual(entry.phone, digits)) continue;
    // One phone may have several entries and the most senior wins. With technician, manager,
    // technician the role goes from 1 to 2 and stays, as 1 is not above 2.
    if (!found || SENIORITY[entry.role] > SENIORITY[found]) found = entry.role;
  }
  return found ?? 'rider';
}

/** An owner who is the programmer sees their own role under their own title. */
export function viewRoleTitle<T extends Role | StaffTitle>(
  viewedRole: Role,
  realRole: Role,
  title: T,
): Role | T {
  return viewedRole === realRole ? title : viewedRole;
}

/** How a member signs a message: owner and programmer by title alone, the others with a detail. */
export function staffSignature<T extends string>(
  title: T,
  detail: string,
  words: Readonly<Record<T, string>>,
): string {
  const word = words[title];
  // An empty detail also leaves the title alone, so no separator is left hanging after the word.
  const titleAlone = title === 'owner' || title === 'programmer' || !detail;
  return titleAlone ? word : `${word} · ${detail}`;
}
