/*
 * Opens an event stream on each of three paths, one per audience, and hands the reply over to the
 * park's events. All three need a session.
 */
import type { FastifyReply, FastifyRequest } from 'fastify';
import { sessionOf, staffOf } from '../accounts/guard';
import type { StreamOwner } from '../events';
import type { Area } from '../server';

const STREAMS: readonly [path: string, audience: StreamOwner['audience']][] = [
  ['/me/events', 'rider'],
  ['/admin/events', 'staff'],
  ['/auth/events', 'account'],
];

export const streams: Area = (app, park) => {
  for (const [path, audience] of STREAMS) {
    const open = async (request: FastifyRequest, reply: FastifyReply) => {
      const { id, account } = sessionOf(park, request);
      // Has to come before the stream is opened, while a refusal can still go out as an ordinary
      // error reply.
      if (audience === 'staff') staffOf(park, request);
      park.events.open(reply, { audience, accountId: account.id, sessionId: id });
      return reply;
    };
    app.get(path, { config: { outsideContract: true } }, open);
  }
};
