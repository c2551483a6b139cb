import { spawn } from 'node:child_process';
import { run } from './run';

/** How each kind of device reaches this machine; an emulator has a name of its own for it. */
const TARGETS = {
  web: {
    host: 'localhost',
    command: ['expo', 'start', '--web', '--port', '8081'],
    parkOptions: ['--app', 'http://localhost:8081'],
  },
  android: { host: '10.0.2.2', command: ['expo', 'run:android'], parkOptions: [] },
};

/** The app with its code reloading as it changes, against a local park beside it. */
async function dev(target: keyof typeof TARGETS) {
  const port = process.env.PORT ?? '4000';
  const { host, command, parkOptions } = TARGETS[target];
  const parkCommand = ['tsx', 'packages/local-park/src/main.ts', '--port', port, ...parkOptions];
  const park = spawn('npx', parkCommand, { stdio: 'inherit' });
  process.on('exit', () => park.kill());
  const apiUrl = process.env.EXPO_PUBLIC_API_URL ?? `http://${host}:${port}/api`;
  return run('npx', command, { EXPO_PUBLIC_API_URL: apiUrl });
}

dev(process.argv[2] === 'android' ? 'android' : 'web').then((code) => process.exit(code));
