import { jest } from '@jest/globals';
import { isAppCode, noteFault } from './faults';

interface WorkletSource {
  code: string;
  location?: string;
}

/**
 * A worklet runs on another thread, where a plain function can't be called. Babel gives each one
 * its `__closure` and then its `__initData`: that is the moment to look.
 */
export function watchWorklets() {
  // eslint-disable-next-line no-extend-native
  Object.defineProperty(Function.prototype, '__initData', {
    set(this: { __closure: object }, value: WorkletSource) {
      Object.defineProperty(this, '__initData', { value, configurable: true, writable: true });
      if (isAppCode(value.location ?? '')) checkCalls(value, this.__closure);
    },
  });
}

function checkCalls({ code, location }: WorkletSource, closure: object) {
  const library = jest.requireActual<object>('react-native-worklets');
  for (const [name, used] of Object.entries(closure)) {
    const isPlain = typeof used === 'function' && !('__workletHash' in used) && !(name in library);
    if (isPlain && code.includes(`${name}(`)) noteFault(`${location}: ${name} is no worklet`);
  }
}
