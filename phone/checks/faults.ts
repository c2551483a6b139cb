import { format } from 'node:util';

const faults = new Set<string>();

/** Notes what a phone would refuse. A thrown error wouldn't do: the app might swallow it. */
export const noteFault = (text: string) => void faults.add(text);

export function takeFaults(): string[] {
  const taken = [...faults];
  faults.clear();
  return taken;
}

export const isAppCode = (place: string) =>
  /\/(src|packages)\//.test(place) && !place.includes('node_modules');

export function watchConsole() {
  for (const level of ['error', 'warn'] as const) {
    console[level] = (...parts) => noteFault(`console.${level}: ${format(...parts).slice(0, 600)}`);
  }
}
