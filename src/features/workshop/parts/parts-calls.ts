import { createPartsApi } from '@tavo/contract/parts';
import { request } from '@/core/http/request';
import { withToken } from '@/features/staff/api/staff-call';

const partsApi = createPartsApi(request);

export const fetchParts = withToken(partsApi.list);
export const fetchPart = withToken(partsApi.detail);
export const fetchUnitParts = withToken(
  async (token, unitId: string) => (await partsApi.onUnit(token, unitId)).items,
);

export const createPart = withToken(partsApi.create);
export const updatePart = withToken(partsApi.update);
export const movePart = withToken(partsApi.move);
