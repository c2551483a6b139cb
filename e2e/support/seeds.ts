import { type FirstIn, firstOf, PARAMS } from '../../phone/routes';
import type { Park } from './park';
import { callAs } from './sign-in';

export const PHONES = {
  rider: '9130000002',
  technician: '9130000003',
  manager: '9130000004',
  owner: '9130000005',
};

/** The route with a seeded record for its `[id]`, and for a `{/list/path}` that list's first id. */
export async function seededPath(park: Park, phone: string, route: string): Promise<string> {
  const firstIn: FirstIn = async (listPath, field) =>
    firstOf(await callAs(park, phone, listPath), listPath, field);
  const params = await PARAMS[route.replace(/\?.*/, '')]?.(firstIn);
  const path = route.replace(/\[(\w+)\]/g, (_, name: string) => params?.[name] ?? '');
  const [hole, listPath] = /\{(.+)\}/.exec(path) ?? [];
  return hole && listPath ? path.replace(hole, await firstIn(listPath)) : path;
}
