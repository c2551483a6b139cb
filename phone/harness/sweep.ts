/*
 * Makes one test for each route that a role may open: push it, let the app settle, note where it
 * landed, go back, and only then judge. A route passes if none of the calls made meanwhile was
 * refused and, unless it is known to send its visitor on, if the path reached is its own with the
 * parameters filled in. Those come from seeded records, read from the park.
 */
import { expect, test } from '@jest/globals';
import type { Role } from '@tavo/contract/schemas/auth';
import { type Href, router } from 'expo-router';
import {
  belongsTo,
  type FirstIn,
  firstOf,
  LEADS_ELSEWHERE,
  PARAMS,
  type Route,
  routesIn,
} from '../routes';
import { routeFiles, settle } from './app';
import { calls } from './networking';
import { readAs } from './park';
import { pathname, pressBack } from './user';

/**
 * One global pattern can serve both uses, as neither `matchAll` nor `replace` leaves a `lastIndex`
 * behind. In `/staff-order/[id]` it finds `id`.
 */
const PARAMETER = /\[(\w+)\]/g;

/** One test for each route of the role. They are read off the files: a new one joins by itself. */
export function sweepRoutes(role: Role, phone: string) {
  // This runs while the test file loads, but the tests themselves need an app that an earlier test
  // has launched and signed in as this role.
  const routes = routesIn('(app)', routeFiles.keys()).filter((route) => belongsTo(role, route));

  test.each(routes)(`the ${role} opens $path`, async (route) => {
    const params = await paramsOf(route, phone);
    const callsBefore = calls.length;
    router.push({ pathname: route.path, params } as Href);
    await settle();
    const reached = pathname();
    await pressBack();

    // Else it was the screen's error that was drawn, and not its content.
    const refused = calls.slice(callsBefore).filter(({ status = 0 }) => status >= 400);
    // Strings are compared, and not a count, so that a failure names the call. One that has no
    // answer yet counts as 0 and passes.
    expect(refused.map(({ status, method, url }) => `${status} ${method} ${url}`)).toEqual([]);
    if (LEADS_ELSEWHERE.includes(route.path)) return;
    // For `/staff-chat/[id]` with the id `7` this expects `/staff-chat/7`.
    expect(reached).toBe(route.path.replace(PARAMETER, (_, name) => params[name] ?? ''));
  });
}

async function paramsOf({ path }: Route, phone: string): Promise<Record<string, string>> {
  const names = [...path.matchAll(PARAMETER)].map(([, name]) => name);
  const find = PARAMS[path];
  // Thrown before the route is opened, so a new route with a parameter fails with the place to
  // mend rather than on a screen without its record.
  if (!find && names.length > 0) throw new Error(`${path} needs a line in phone/routes.ts`);
  const firstIn: FirstIn = async (list, field) => firstOf(await readAs(phone, list), list, field);
  return find ? find(firstIn) : {};
}
