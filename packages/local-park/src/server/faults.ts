import type { FastifyInstance, FastifyReply } from 'fastify';

export interface Fault {
  method: string;
  /** Path under `/api`, without the query. */
  path: string;
  /** `error` answers with `status` and `code`; `stall` never answers; `break` cuts the body off. */
  kind: 'error' | 'stall' | 'break';
  status?: number;
  code?: string;
  /** How many calls it hits; one by default. */
  times?: number;
}

/** Lets the next calls of a path go wrong, so that tests see how the app takes it. */
export function createFaults() {
  const planned: Fault[] = [];
  let untilReleased = Promise.resolve();
  let letPass = () => {};

  function take(method: string, path: string): Fault | undefined {
    const index = planned.findIndex((fault) => fault.method === method && fault.path === path);
    const fault = planned[index];
    if (!fault) return undefined;
    const left = (fault.times ?? 1) - 1;
    if (left > 0) planned[index] = { ...fault, times: left };
    else planned.splice(index, 1);
    return fault;
  }

  return {
    plan: (fault: Fault) => void planned.push(fault),
    clear: () => void planned.splice(0),
    /** Keeps all answers back until `release`. */
    hold: () => void (untilReleased = new Promise((resolve) => (letPass = resolve))),
    release: () => letPass(),
    watch(api: FastifyInstance) {
      api.addHook('onRequest', async (request, reply) => {
        const path = request.url.replace(/^\/api/, '').replace(/\?.*$/, '');
        const fault = take(request.method, path);
        if (fault) return go(fault, reply);
      });
      api.addHook('onSend', () => untilReleased);
    },
  };
}

export type Faults = ReturnType<typeof createFaults>;

function go(fault: Fault, reply: FastifyReply) {
  if (fault.kind === 'error') {
    return reply.status(fault.status ?? 500).send({ error: fault.code ?? 'server_error' });
  }
  reply.hijack();
  if (fault.kind === 'stall') return reply;
  reply.raw.writeHead(200, {
    'content-type': 'application/json',
    'access-control-allow-origin': '*',
    'content-length': 1000,
  });
  reply.raw.write('{"items":[', () => reply.raw.destroy());
  return reply;
}
