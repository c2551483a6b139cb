import type { FastifyReply } from 'fastify';
import type { Park } from '../park';

export interface StreamOwner {
  /** Which stream was opened; each has its own set of events. */
  audience: 'rider' | 'staff' | 'account';
  accountId: string;
  sessionId: string;
}

export type EventTarget = (owner: StreamOwner) => boolean;

/** The open event streams, and who listens on each. */
export function createEvents() {
  const streams = new Map<FastifyReply, StreamOwner>();
  let nextId = 1;

  function write(reply: FastifyReply, name: string, data: object) {
    reply.raw.write(`id: ${nextId++}\nevent: ${name}\ndata: ${JSON.stringify(data)}\n\n`);
  }

  return {
    open(reply: FastifyReply, owner: StreamOwner) {
      reply.hijack();
      reply.raw.writeHead(200, {
        'content-type': 'text/event-stream',
        'cache-control': 'no-cache, no-transform',
        'access-control-allow-origin': '*',
        'x-accel-buffering': 'no',
      });
      streams.set(reply, owner);
      reply.raw.on('close', () => streams.delete(reply));
      write(reply, 'ready', {});
    },
    send(target: EventTarget, name: string, data: object = {}) {
      for (const [reply, owner] of streams) if (target(owner)) write(reply, name, data);
    },
    cut(target: EventTarget = toEverybody) {
      for (const [reply, owner] of streams) {
        if (!target(owner)) continue;
        // `close` comes later, and an event written in between would bring the process down.
        streams.delete(reply);
        reply.raw.end();
      }
    },
    count: () => streams.size,
  };
}

export type Events = ReturnType<typeof createEvents>;

export const toEverybody: EventTarget = () => true;
export const toStaff: EventTarget = (owner) => owner.audience === 'staff';
export const toRider =
  (accountId: string): EventTarget =>
  (owner) =>
    owner.audience === 'rider' && owner.accountId === accountId;
export const toAllRiders: EventTarget = (owner) => owner.audience === 'rider';
/** Whatever stream the account listens on. */
export const toAccount =
  (accountId: string): EventTarget =>
  (owner) =>
    owner.accountId === accountId;

/** Something that only the staff's card of the rider shows has changed. */
export function tellStaffOfRider({ events }: Park, id: string) {
  events.send(toStaff, 'rider.updated', { id });
}

/** Something that the rider's profile shows has changed. */
export function tellOfRider(park: Park, id: string) {
  tellStaffOfRider(park, id);
  park.events.send(toRider(id), 'rider.updated', { id });
}
