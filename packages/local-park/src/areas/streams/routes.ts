/*
 * Registers one GET per audience that turns the reply into a lasting event stream. The session
 * gives the account and the sign-in under which the stream is opened.
 */
import type { FastifyReply, FastifyRequest } from 'fastify';
import { sessionOf, staffOf } from '../../server/guard';
import type { StreamOwner } from '../../telling/events';
import type { Routes } from '../../area';

const STREAMS: readonly [path: string, audience: StreamOwner['audience']][] = [
  ['/me/events', 'rider'],
  ['/admin/events', 'staff'],
  ['/auth/events', 'account'],
];

export const streamRoutes: Routes = (app, park) => {
  for (const [path, audience] of STREAMS) {
    const open = async (request: FastifyRequest, reply: FastifyReply) => {
      const { id, account } = sessionOf(park, request);
      // Riders have a session too, so the staff stream needs this second check.
      if (audience === 'staff') staffOf(park, request);
      park.events.open(reply, { audience, accountId: account.id, sessionId: id });
      // In an async Fastify handler, returning the reply says that the response is sent by other
      // means and not by the returned value.
      return reply;
    };
    app.get(path, { config: { outsideContract: true } }, open);
  }
};
