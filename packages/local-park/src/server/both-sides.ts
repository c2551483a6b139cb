/*
 * Serves one HTML page that shows the app in two frames beside a list of numbers to sign in with.
 * The first frame uses the page's own origin; the second goes through an extra listener on another
 * port that hands its requests to the same Fastify routing, so both frames act on one park. The
 * listener lives as long as the app does.
 */
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { FastifyInstance } from 'fastify';
import { SIGN_IN_NUMBERS } from '../cast/sign-in-numbers';

export const BOTH_SIDES_PATH = '/both-sides';

/**
 * A page with the app twice. A browser keeps one sign-in for each origin, so the second frame
 * reaches the same server through another port.
 */
export async function addBothSides(app: FastifyInstance) {
  // Port 0 lets the system pick a free port, so several servers can run at once.
  const secondDoor = createServer(app.routing).listen(0, '127.0.0.1');
  // Until the listener is up, `address()` gives null, and the port read below would fail.
  await once(secondDoor, 'listening');
  // `close` alone waits for open connections to end, and a frame may keep one open, so they are
  // cut as well.
  app.addHook('onClose', async () => secondDoor.close().closeAllConnections());

  const { port } = secondDoor.address() as AddressInfo;
  app.get(BOTH_SIDES_PATH, async (_request, reply) =>
    reply.type('text/html; charset=utf-8').send(page(`http://localhost:${port}/`)),
  );
}

const frame = (title: string, address: string) =>
  `<iframe title="${title}" src="${address}" allow="geolocation; clipboard-read; clipboard-write; web-share"></iframe>`;

/**
 * 9130000002 is shown as 913 000-00-02.
 */
const numberRow = ([phone, who]: readonly [string, string]) =>
  `<dt>${phone.replace(/(...)(...)(..)(..)/, '$1 $2-$3-$4')}</dt><dd>${who}</dd>`;

const page = (secondAddress: string) => `<!doctype html>
<html lang="en">
  <meta name="viewport" content="width=device-width" />
  <title>ТАВО</title>
  <style>
    body { display: flex; flex-wrap: wrap; justify-content: center; align-items: center; gap: 28px;
      min-height: 100vh; margin: 0; background: #1b1d21; color: #e8eaed; font: 14px/1.4 system-ui; }
    iframe { width: 390px; height: clamp(600px, 100vh - 48px, 844px);
      border: 6px solid #3a3d44; border-radius: 24px; }
    aside { width: 390px; }
    h1 { margin: 0; font-size: 22px; }
    p, dd { color: #aab0ba; }
    dl { display: grid; grid-template-columns: auto 1fr; gap: 8px 14px; }
    dt { font-variant-numeric: tabular-nums; font-weight: 600; white-space: nowrap; }
    dd { margin: 0; }
    a { color: inherit; }
  </style>
  ${frame('First phone', '/')}
  ${frame('Second phone', secondAddress)}
  <aside>
    <h1>Two phones, one park</h1>
    <p>
      Sign in as a rider on one and as staff on the other. Codes appear in the terminal; with
      «Войти звонком» the call arrives by itself.
    </p>
    <dl>${SIGN_IN_NUMBERS.map(numberRow).join('')}</dl>
    <p><a href="/">The app alone</a></p>
  </aside>
</html>
`;
