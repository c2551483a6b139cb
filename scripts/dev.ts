import { spawn } from 'node:child_process';
import { run } from './run';

/** The app with its code reloading as it changes, against a local park beside it. */
async function dev() {
  const port = process.env.PORT ?? '4000';
  const park = spawn('npx', ['tsx', 'packages/local-park/src/main.ts', '--port', port], {
    stdio: 'inherit',
  });
  process.on('exit', () => park.kill());
  return run('npx', ['expo', 'start', '--web'], {
    EXPO_PUBLIC_API_URL: `http://localhost:${port}/api`,
  });
}

dev().then((code) => process.exit(code));
