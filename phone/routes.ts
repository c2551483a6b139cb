// What the sweeps must know of a route beyond its file. Most routes need no line here.
import { CHAT_PATHS } from '@tavo/contract/chat';
import { MAINTENANCE_PATHS } from '@tavo/contract/maintenance';
import { ORDER_PATHS } from '@tavo/contract/orders';
import { PARTS_PATHS } from '@tavo/contract/parts';
import type { Role } from '@tavo/contract/schemas/auth';
import { SOS_PATHS } from '@tavo/contract/sos';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import { SUPPORT_PATHS } from '@tavo/contract/support';
import { TICKET_PATHS } from '@tavo/contract/tickets';
import { type AdminAction, can } from '@tavo/domain/roles';
import { recordOf } from '@/core/records';
import { staffTabsFor } from '@/core/staff-tabs';

export interface Route {
  file: string;
  path: string;
}

/** The routes of a group, from the files of src/app, named like `./(app)/chat.tsx`. */
export function routesIn(group: '(app)' | '(auth)', files: string[]): Route[] {
  return files
    .filter((file) => file.startsWith(`./${group}/`) && !file.includes('_layout'))
    .map((file) => ({ file, path: file.replace(/^\.|\/\([^)]+\)|(\/index)?\.tsx$/g, '') }));
}

export function belongsTo(role: Role, { file, path }: Route): boolean {
  const needs = NEEDS[path];
  const isForStaff = file.includes('staff') || needs !== undefined;
  if (role === 'rider' || !isForStaff) return role === 'rider' && !isForStaff;
  if (file.includes('(staff)') && !LEADS_ELSEWHERE.includes(path)) {
    return staffTabsFor(role).some((tab) => path === `/${tab}`);
  }
  return needs === undefined || (needs === 'owner' ? role === 'owner' : can(role, needs));
}

/** The first `field` (`id`, or a path like `rider.id`) in the park's list, as the role reads it. */
export type FirstIn = (listPath: string, field?: string) => Promise<string>;

/** What `FirstIn` answers, once the list is read. */
export function firstOf(list: unknown, listPath: string, field = 'id'): string {
  const found = (list as { items: unknown[] }).items
    .map((item) => field.split('.').reduce((value, key) => recordOf(value)[key], item))
    .find((value) => typeof value === 'string');
  if (found === undefined) throw new Error(`no seeded record in ${listPath} has a ${field}`);
  return found;
}

/** The parameters that open a route on a seeded record. A route with an `[id]` must have them. */
export const PARAMS: Record<string, (firstIn: FirstIn) => Promise<Record<string, string>>> = {
  '/staff-chat/[id]': async (firstIn) => ({ id: await firstIn(CHAT_PATHS.threads, 'rider.id') }),
  '/staff-client/[id]': async (firstIn) => ({ id: await firstIn(ADMIN_PATHS.clients, 'riderId') }),
  '/staff-crm/[crmId]': async (firstIn) => ({ crmId: await firstIn(ADMIN_PATHS.clients, 'crmId') }),
  '/staff-intake/[id]': async (firstIn) => ({ id: await firstIn(ADMIN_PATHS.units) }),
  '/staff-maintenance/[riderId]': async (firstIn) => ({
    riderId: await firstIn(`${MAINTENANCE_PATHS.list}?scope=all`, 'riderId'),
  }),
  '/staff-order/[id]': async (firstIn) => ({ id: await firstIn(ORDER_PATHS.staff) }),
  '/staff-part/[id]': async (firstIn) => ({ id: await firstIn(PARTS_PATHS.list) }),
  '/staff-rider/[id]': async (firstIn) => ({ id: await firstIn(CHAT_PATHS.threads, 'rider.id') }),
  '/staff-sos/[id]': async (firstIn) => ({ id: await firstIn(SOS_PATHS.staff) }),
  '/staff-support/[id]': async (firstIn) => ({ id: await firstIn(SUPPORT_PATHS.threads) }),
  '/staff-team/[room]': async () => ({ room: 'team' }),
  '/staff-ticket/[id]': async (firstIn) => ({ id: await firstIn(TICKET_PATHS.staff) }),
  '/staff-unit-notes/[id]': async (firstIn) => ({ id: await firstIn(ADMIN_PATHS.units) }),
  '/staff-unit/[id]': async (firstIn) => ({ id: await firstIn(ADMIN_PATHS.units) }),
};

/** Staff routes that only some open: those with this right, or the owner alone. */
const NEEDS: Record<string, AdminAction | 'owner'> = {
  '/staff-blacklist': 'manageBlacklist',
  '/staff-broadcasts': 'sendBroadcast',
  '/staff-client/[id]': 'viewRiders',
  '/staff-content': 'publishContent',
  '/staff-content-edit': 'publishContent',
  '/staff-crm/[crmId]': 'viewRiders',
  '/staff-deposits': 'viewDeposits',
  '/staff-intake/[id]': 'intake',
  '/staff-look': 'publishContent',
  '/staff-maintenance/[riderId]': 'markMaintenance',
  '/staff-order/[id]': 'manageOrders',
  '/staff-prices': 'editPrices',
  '/staff-push-settings': 'owner',
  '/staff-socials': 'publishContent',
  '/staff-support': 'owner',
  '/staff-support/[id]': 'owner',
  '/staff-templates': 'editTemplates',
  '/support-faq-edit': 'owner',
};

/** Routes that send on whoever opens them just so. */
export const LEADS_ELSEWHERE = ['/push', '/register', '/staff-team', '/tickets'];
