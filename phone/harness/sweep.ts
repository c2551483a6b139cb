import { expect, test } from '@jest/globals';
import type { Role } from '@tavo/contract/schemas/auth';
import { can } from '@tavo/domain/roles';
import { type Href, router } from 'expo-router';
import { staffTabsFor } from '@/core/staff-tabs';
import { type FirstIn, firstOf, LEADS_ELSEWHERE, NEEDS, PARAMS } from '../routes';
import { routeFiles, settle } from './app';
import { calls } from './networking';
import { readAs } from './park';
import { pathname, pressBack } from './user';

const PARAMETER = /\[(\w+)\]/g;

interface Route {
  file: string;
  path: string;
}

/** One test for each route of the role. They are read off the files: a new one joins by itself. */
export function sweepRoutes(role: Role, phone: string) {
  const routes = routeFiles
    .keys()
    .filter((file) => file.startsWith('./(app)/') && !file.includes('_layout'))
    .map((file) => ({ file, path: file.replace(/^\.|\/\([^)]+\)|(\/index)?\.tsx$/g, '') }))
    .filter((route) => belongsTo(role, route));

  test.each(routes)(`the ${role} opens $path`, async (route) => {
    const params = await paramsOf(route, phone);
    const callsBefore = calls.length;
    router.push({ pathname: route.path, params } as Href);
    await settle();
    const reached = pathname();
    await pressBack();

    // Else it was the screen's error that was drawn, and not its content.
    const refused = calls.slice(callsBefore).filter(({ status = 0 }) => status >= 400);
    expect(refused.map(({ status, method, url }) => `${status} ${method} ${url}`)).toEqual([]);
    if (LEADS_ELSEWHERE.includes(route.path)) return;
    expect(reached).toBe(route.path.replace(PARAMETER, (_, name) => params[name] ?? ''));
  });
}

function belongsTo(role: Role, { file, path }: Route): boolean {
  const needs = NEEDS[path];
  const isForStaff = file.includes('staff') || needs !== undefined;
  if (role === 'rider' || !isForStaff) return role === 'rider' && !isForStaff;
  if (file.includes('(staff)') && !LEADS_ELSEWHERE.includes(path)) {
    return staffTabsFor(role).some((tab) => path === `/${tab}`);
  }
  return needs === undefined || (needs === 'owner' ? role === 'owner' : can(role, needs));
}

async function paramsOf({ path }: Route, phone: string): Promise<Record<string, string>> {
  const names = [...path.matchAll(PARAMETER)].map(([, name]) => name);
  const find = PARAMS[path];
  if (!find && names.length > 0) throw new Error(`${path} needs a line in phone/routes.ts`);
  const firstIn: FirstIn = async (list, field) => firstOf(await readAs(phone, list), list, field);
  return find ? find(firstIn) : {};
}
