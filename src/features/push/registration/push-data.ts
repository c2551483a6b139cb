import { PUSH_ROUTES, type PushData } from '@tavo/contract/push';
import { isUuid, recordOf } from '@/core/records';

// Any app on the phone can send a link, so nothing of a push is trusted before it is checked here.
const RECORD_ID = /^[a-z0-9-]{1,64}$/i;

export type LinkParams = Partial<Record<string, string | string[]>>;

/** An invalid id is dropped; the push still leads to its list. */
export function pushDataOf(raw: unknown): PushData | null {
  const { route: name, id } = recordOf(raw);
  const route = PUSH_ROUTES.find((known) => known === name);
  if (route === undefined) return null;
  return typeof id === 'string' && RECORD_ID.test(id) ? { route, id } : { route };
}

export function pidOf(raw: unknown): string | null {
  const { pid } = recordOf(raw);
  return isUuid(pid) ? pid : null;
}

export function pushDataFromLink(params: LinkParams) {
  const [route, id, pid] = [params.route, params.id, params.pid].map((value) =>
    Array.isArray(value) ? value[0] : value,
  );
  return { data: pushDataOf({ route, id }), pid: pidOf({ pid }) };
}
