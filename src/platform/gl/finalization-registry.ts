/**
 * Hermes has none, and three makes one with every renderer. It only takes out of three's lists what
 * was collected without being disposed of, so nothing is lost if it never does.
 */
class IdleRegistry implements FinalizationRegistry<unknown> {
  readonly [Symbol.toStringTag] = 'FinalizationRegistry';
  register() {}
  unregister() {
    return false;
  }
}

globalThis.FinalizationRegistry ??= IdleRegistry as FinalizationRegistryConstructor;
