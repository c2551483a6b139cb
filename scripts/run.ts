import { spawn } from 'node:child_process';

/** Runs a command with its output shown; gives its exit code. */
export function run(
  command: string,
  args: readonly string[],
  env: Record<string, string> = {},
  cwd = '.',
) {
  return new Promise<number>((resolve, reject) => {
    const child = spawn(command, args, {
      cwd,
      stdio: 'inherit',
      shell: process.platform === 'win32',
      env: { ...process.env, ...env },
    });
    child.on('error', reject);
    child.on('exit', (code) => resolve(code ?? 1));
  });
}
