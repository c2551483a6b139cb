/*
 * Answers GET /health with a constant body, without looking at who asks.
 */
import { closed } from '@tavo/contract/schemas/common';
import { Type } from 'typebox';
import type { Area } from '../server';

export const health: Area = (app) => {
  app.get(
    '/health',
    { schema: { response: { 200: closed({ ok: Type.Boolean() }) } } },
    async () => ({
      ok: true,
    }),
  );
};
