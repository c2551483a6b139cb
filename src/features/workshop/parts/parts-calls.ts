/*
 * Wraps the parts API in calls that get their token from withToken. Creating and moving go through
 * once.send, which is given a way to load the list and to recognise the request's record in it; an
 * update is sent directly.
 */
import { createPartsApi } from '@tavo/contract/parts';
import type { NewPartRequest, PartMoveRequest } from '@tavo/contract/schemas/parts';
import { request } from '@/core/http/request';
import { hasFields, type SendOnce } from '@/core/send-once';
import { withToken } from '@/features/staff/api/staff-call';

const partsApi = createPartsApi(request);

export const fetchParts = withToken(partsApi.list);
export const fetchPart = withToken(partsApi.detail);
export const fetchUnitParts = withToken(
  async (token, unitId: string) => (await partsApi.onUnit(token, unitId)).items,
);

export const createPart = withToken((token, once: SendOnce, body: NewPartRequest) =>
  once.send({
    listed: null,
    load: async () => (await partsApi.list(token)).items,
    isSent: hasFields(body),
    send: () => partsApi.create(token, body),
  }),
);
export const updatePart = withToken(partsApi.update);
/**
 * Listed moves hold null where moveBody leaves unitId or reason out, so both start as null before
 * the body overrides them.
 */
export const movePart = withToken((token, once: SendOnce, partId: string, body: PartMoveRequest) =>
  once.send({
    // The answer names no move, so one made before may be missing on the page.
    listed: null,
    load: async () => (await partsApi.detail(token, partId)).moves,
    isSent: hasFields({ unitId: null, reason: null, ...body }),
    send: () => partsApi.move(token, partId, body),
  }),
);
