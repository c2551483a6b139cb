import { isAppCode, noteFault } from './faults';

/** Asks whether there is a `document`, and does without. */
const MAY_ASK = 'src/config.ts';

export function withholdWhatHermesLacks() {
  withhold(globalThis, ['document', 'location', 'history', 'matchMedia']);
  withhold(globalThis, ['localStorage', 'sessionStorage', 'crypto', 'Buffer']);
  withhold(Intl, ['PluralRules', 'RelativeTimeFormat', 'ListFormat', 'Segmenter', 'DisplayNames']);
  withhold(Array.prototype, ['toSorted']);
  // Libraries must do without it too: three needs it.
  Reflect.deleteProperty(globalThis, 'FinalizationRegistry');
}

/** The app's own code finds nothing under these names; libraries and Jest find what was there. */
function withhold(owner: object, names: string[]) {
  for (const name of names) {
    let value: unknown = Reflect.get(owner, name);
    Object.defineProperty(owner, name, {
      configurable: true,
      set: (next) => void (value = next),
      get() {
        const caller = new Error().stack?.split('\n')[2] ?? '';
        if (!isAppCode(caller)) return value;
        if (!caller.includes(MAY_ASK)) noteFault(`a phone has no ${name}: ${caller.trim()}`);
        return undefined;
      },
    });
  }
}
