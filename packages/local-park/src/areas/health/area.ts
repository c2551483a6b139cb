/*
 * Offers GET /health as an area; the answer reads nothing from the park, so it shows only that the
 * server responds.
 */
import { closed } from '@tavo/contract/schemas/common';
import { Type } from 'typebox';
import type { Area, Routes } from '../../area';

const Health = closed({ ok: Type.Boolean() });

const healthRoutes: Routes = (app) => {
  app.get('/health', { schema: { response: { 200: Health } } }, async () => ({ ok: true }));
};

export const health = { routes: [healthRoutes] } satisfies Area;
