/*
 * Serves the files of a browser build, if a root is given, and answers a request that no route
 * matches with index.html or a JSON 404.
 */
import { existsSync } from 'node:fs';
import { join, resolve } from 'node:path';
import staticFiles from '@fastify/static';
import type { FastifyInstance } from 'fastify';

/** Serves the exported browser build; every other page address is a route of the app. */
export async function addWebApp(app: FastifyInstance, webRoot: string | undefined) {
  if (!webRoot) return;
  if (!existsSync(join(webRoot, 'index.html'))) {
    throw new Error(`no browser build in ${webRoot}: run "npm run build:web"`);
  }
  await app.register(staticFiles, {
    root: resolve(webRoot),
    wildcard: false,
    setHeaders: (response, path) => {
      const hashed = path.includes('/_expo/') || path.includes('/assets/');
      response.setHeader('cache-control', hashed ? 'public, max-age=31536000' : 'no-cache');
    },
  });
  app.setNotFoundHandler((request, reply) => {
    const isPage = request.method === 'GET' && !/^\/(api|test)\//.test(request.url);
    // The query is cut off first, so a dot in it doesn't count: `/orders/5?v=1.2` gets the page,
    // while a missing `/logo.png` gets the 404 instead of HTML.
    if (isPage && !/\.\w+$/.test(request.url.replace(/\?.*$/, ''))) {
      return reply.type('text/html').sendFile('index.html');
    }
    return reply.status(404).send({ error: 'not_found' });
  });
}
