/*
 * Answers each tile request that carries a key with one and the same picture, and a request
 * without a key with 403.
 */
import { Resvg } from '@resvg/resvg-js';
import type { FastifyInstance } from 'fastify';

/**
 * The streets run from edge to edge at the same offsets, so copies laid side by side join up.
 */
const STREETS = `<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256">
  <rect width="256" height="256" fill="#dfe6d8"/>
  <path d="M0 64h256M0 192h256M48 0v256M176 0v256" stroke="#fff" stroke-width="7"/>
  <path d="M0 128h256M112 0v256" stroke="#f6e3a1" stroke-width="4"/>
</svg>`;

/** Plays the map's tile service: the same drawn streets for every place. */
export function addTiles(app: FastifyInstance) {
  let tile: Buffer | undefined;
  app.get<{ Querystring: { apikey?: string } }>('/v1/tiles/', async ({ query }, reply) => {
    if (!query.apikey) return reply.status(403).send();
    // Drawn on the first request with a key and kept for the later ones.
    tile ??= new Resvg(STREETS, { font: { loadSystemFonts: false } }).render().asPng();
    return reply.type('image/png').send(tile);
  });
}
