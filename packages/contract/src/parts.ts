/*
 * Wraps the spare parts endpoints in typed calls over a JSON client that the caller supplies.
 * `PARTS_PATHS` encodes the ids, and the calls add the method, the token, the body and the keys by
 * which an answer is recognised.
 */
import type { JsonRequest } from './request';
import type {
  NewPartRequest,
  Part,
  PartDetail,
  PartList,
  PartMoveRequest,
  UnitPartList,
  UpdatePartRequest,
} from './schemas/parts';

export const PARTS_PATHS = {
  list: '/admin/parts',
  part: (id: string) => `/admin/parts/${encodeURIComponent(id)}`,
  moves: (id: string) => `/admin/parts/${encodeURIComponent(id)}/moves`,
  unit: (unitId: string) => `/admin/units/${encodeURIComponent(unitId)}/parts`,
} as const;

/**
 * The factory keeps nothing but `request`, so the access token has to come with every call.
 */
export function createPartsApi(request: JsonRequest) {
  return {
    list: (accessToken: string) =>
      request<PartList>(PARTS_PATHS.list, { accessToken, keys: ['items'] }),
    detail: (accessToken: string, id: string) =>
      request<PartDetail>(PARTS_PATHS.part(id), { accessToken, keys: ['part', 'moves'] }),
    // The new part is recognised by its `id` alone; the other fields are typed but not named for
    // the check.
    create: (accessToken: string, body: NewPartRequest) =>
      request<Part>(PARTS_PATHS.list, { method: 'POST', accessToken, body, keys: ['id'] }),
    // No keys are passed, so the client's other overload applies and the answer is `unknown`. A
    // caller that needs the changed part has to load it again. The same holds for `move`.
    update: (accessToken: string, id: string, body: UpdatePartRequest) =>
      request(PARTS_PATHS.part(id), { method: 'PATCH', accessToken, body }),
    move: (accessToken: string, id: string, body: PartMoveRequest) =>
      request(PARTS_PATHS.moves(id), { method: 'POST', accessToken, body }),
    onUnit: (accessToken: string, unitId: string) =>
      request<UnitPartList>(PARTS_PATHS.unit(unitId), { accessToken, keys: ['items'] }),
  };
}
export type PartsApi = ReturnType<typeof createPartsApi>;
