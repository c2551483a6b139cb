import { parseArgs } from 'node:util';
import fastify from 'fastify';
import { createPark } from './create-park';
import { seed } from './seed';
import { createServer } from './server/server';

/**
 * Opens a fresh park for each test that asks: `POST /parks` answers with its address, and
 * `DELETE /parks/:port` closes it. Starting a process for each would cost a second a test.
 */
const { values } = parseArgs({ options: { web: { type: 'string' } } });
const parks = new Map<string, { close(): Promise<unknown> }>();
const host = fastify({ forceCloseConnections: true });

host.post<{ Body: { now: number } }>('/parks', async ({ body }) => {
  const park = createPark();
  // The seeds date their people's rents from the park's own today.
  park.clock.set(body.now);
  seed(park);
  const server = await createServer(park, { webRoot: values.web, testControls: true });
  const { port } = new URL(await server.listen({ port: 0, host: '127.0.0.1' }));
  parks.set(port, server);
  return { port: Number(port) };
});

host.delete<{ Params: { port: string } }>('/parks/:port', async ({ params }) => {
  await parks.get(params.port)?.close();
  parks.delete(params.port);
  return {};
});

console.log(await host.listen({ port: 0, host: '127.0.0.1' }));
