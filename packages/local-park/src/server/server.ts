/*
 * Assembles the park's HTTP server. The API lives in its own scope under `/api`, where the
 * contract check, picture parsing, planned faults and the areas' routes are set up; the site, the
 * tiles and the web app are added outside it, so the contract doesn't bind them. Errors from
 * either part end in one handler, which turns them into a status and an error body.
 */
import cors from '@fastify/cors';
import type { TypeBoxTypeProvider } from '@fastify/type-provider-typebox';
import fastify, { type FastifyError, type FastifyReply, type FastifyRequest } from 'fastify';
import { addBothSides } from './both-sides';
import { checkContract } from './contract-check';
import { createFaults } from './faults';
import { acceptImages } from './images';
import type { Park } from '../park';
import { Refusal } from './refusal';
import { addSite } from './site';
import { addTiles } from './tiles';
import { addTestControls } from '../test-controls';
import { addWebApp } from './web-app';

export interface ServerOptions {
  /** The exported browser build; without it the server answers the API only. */
  webRoot?: string;
  testControls?: boolean;
}

/** The park's server: the API under `/api`, and beside it what the park's site has. */
export async function createServer(park: Park, options: ServerOptions = {}) {
  // 20 MiB is the limit for calls that set no `bodyLimit` of their own. Connections still open are
  // cut on closing, so a stalled call can't hold up the shutdown.
  const app = fastify({ forceCloseConnections: true, bodyLimit: 20 * 1024 * 1024 });
  // Browsers hide `Date` and `Age` from scripts of another origin unless they are exposed.
  await app.register(cors, {
    origin: true,
    methods: ['GET', 'POST', 'PUT', 'PATCH', 'DELETE'],
    exposedHeaders: ['Date', 'Age'],
  });
  // The date comes from the park's clock, so a moved clock shows in the answers too.
  app.addHook('onSend', async (_request, reply) => {
    reply.header('date', new Date(park.clock.now()).toUTCString());
  });
  app.setErrorHandler<FastifyError | Refusal>(answerError(park));

  const faults = createFaults();
  await app.register(
    async (api) => {
      // This must stand before the routes: its `onRoute` hook sees only routes added after it, and
      // earlier ones would keep incomplete schemas.
      checkContract(api);
      acceptImages(api);
      faults.watch(api);
      // Throwing sends an unknown call through the common error handler, so it gets the same error
      // body as other refusals.
      api.setNotFoundHandler(async () => {
        throw new Refusal(404, 'not_found');
      });
      for (const routes of park.areas.flatMap((area) => area.routes ?? [])) {
        routes(api.withTypeProvider<TypeBoxTypeProvider>(), park);
      }
    },
    { prefix: '/api' },
  );
  if (options.testControls) addTestControls(app, park, faults);
  addSite(app, park);
  addTiles(app);
  if (options.webRoot) await addBothSides(app);
  await addWebApp(app, options.webRoot);
  return app;
}

/** What Fastify refuses by itself. */
const FASTIFY_CODES: Record<number, string> = { 413: 'too_large', 415: 'unsupported_media_type' };

function answerError(park: Park) {
  return (error: FastifyError | Refusal, _request: FastifyRequest, reply: FastifyReply) => {
    if (error instanceof Refusal) return reply.status(error.status).send(error.body);
    const status = error.statusCode ?? 500;
    if (status >= 500) park.log(`! ${error.message}`);
    // A 413 becomes `too_large`, another status below 500 without an entry, such as 400, becomes
    // `refused`, and everything from 500 up is `server_error`.
    const code = status >= 500 ? 'server_error' : (FASTIFY_CODES[status] ?? 'refused');
    return reply.status(status).send({ error: code, message: error.message.slice(0, 300) });
  };
}
