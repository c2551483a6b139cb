import { quietly } from '@/core/quietly';
import type { LiveHandler, LiveHandlers } from './handlers';

export type Audience = 'rider' | 'staff' | null;

/** Hands each event to those it concerns. `audience` is null for a rider without a profile. */
export function createDispatch(handlers: LiveHandlers, audience: () => Audience) {
  return (type: string, id: string | null = null) => {
    const run = (list: readonly LiveHandler[]) => {
      for (const handler of list) void quietly(() => handler({ type, id }));
    };
    run(handlers.everybody);
    const listener = audience();
    if (listener === null || type === 'devices.updated') return;
    run(handlers.members);
    run(listener === 'rider' ? handlers.riders : handlers.staff);
  };
}
