import { firstOf, PARAMS } from '../../phone/routes';
import type { Park } from './park';
import { callAs } from './sign-in';

export const PHONES = {
  rider: '9130000002',
  technician: '9130000003',
  manager: '9130000004',
  owner: '9130000005',
};

/** The route with a seeded record, which the number may open, in the place of its `[id]`. */
export async function seededPath(park: Park, phone: string, route: string): Promise<string> {
  const params = await PARAMS[route]?.(async (listPath, field) =>
    firstOf(await callAs(park, phone, listPath), listPath, field),
  );
  return route.replace(/\[(\w+)\]/g, (_, name: string) => params?.[name] ?? '');
}
