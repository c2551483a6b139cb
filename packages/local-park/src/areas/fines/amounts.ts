import { FINE_AMOUNT_MAX_KOPECKS } from '@tavo/domain/fines';
import type { FastifyRequest } from 'fastify';
import { fieldRefusal } from '../../server/refusal';

/** Runs before the schema, which would call a sum above the limit merely invalid. */
export async function refuseTooBig({ body }: Pick<FastifyRequest, 'body'>) {
  const { items } = (body ?? {}) as { items?: unknown };
  const isTooBig = (item: unknown) =>
    Number((item as { amountKopecks?: unknown } | null)?.amountKopecks) > FINE_AMOUNT_MAX_KOPECKS;
  if (Array.isArray(items) && items.some(isTooBig)) throw fieldRefusal('items', 'total_too_big');
}
