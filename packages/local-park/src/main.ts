import { spawn } from 'node:child_process';
import { parseArgs } from 'node:util';
import { createPark } from './create-park';
import { SIGN_IN_NUMBERS } from './cast/sign-in-numbers';
import { keepRunningDueWork } from './due-work';
import { seed } from './seed';
import { BOTH_SIDES_PATH } from './server/both-sides';
import { createServer } from './server/server';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '4000' },
    web: { type: 'string' },
    /** Where the app is, when it isn't served here. */
    app: { type: 'string' },
    open: { type: 'boolean', default: false },
  },
});

const park = createPark({
  log: (line) => console.log(line),
  callArrivesMs: 6000,
});
seed(park);
keepRunningDueWork(park);
const server = await createServer(park, { webRoot: values.web });
// Its passwords are printed and its sign-in calls arrive by themselves: no park for the whole network.
const host = process.env.TAVO_PARK_HOST ?? '127.0.0.1';
const address = await server.listen({ port: Number(values.port), host });
const { port } = new URL(address);

const url = `http://localhost:${port}`;
const bothSides = `${url}${BOTH_SIDES_PATH}`;

const app = values.app ?? (values.web && url);
console.log(app ? `\nТАВО is open at ${app}` : `\nThe park answers at ${url}/api`);
if (values.web) console.log(`Two phones side by side: ${bothSides}`);
console.log('\nSign in as');
for (const [phone, who] of SIGN_IN_NUMBERS) console.log(`  +7 ${phone}  ${who}`);
console.log('\nThe code of each sign-in appears here.\n');

if (values.open) {
  const opener = { darwin: 'open', win32: 'explorer' }[process.platform as string] ?? 'xdg-open';
  // Without a desktop there is nothing to open it with; the address is printed above.
  spawn(opener, [bothSides], { stdio: 'ignore' }).on('error', () => {});
}
