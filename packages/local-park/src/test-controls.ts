import type { FastifyInstance } from 'fastify';
import type * as allAreas from './areas/all';
import { runDueWork } from './due-work';
import type { Park } from './park';
import type { Fault, Faults } from './server/faults';

/** The controls that belong to no area. */
const parkControls = (park: Park, faults: Faults) => ({
  /** Whatever has fallen due by the new time is done before this answers. */
  clock({ now, frozen }: { now: number | null; frozen?: boolean }) {
    if (now === null) park.clock.reset();
    else park.clock.set(now, frozen);
    runDueWork(park);
  },
  versionFile: (file: object) => void (park.versionFile = file),
  fault: (fault: Fault) => faults.plan(fault),
  clearFaults: () => faults.clear(),
  holdAnswers: () => faults.hold(),
  releaseAnswers: () => faults.release(),
});

type ControlsOf<Each> = Each extends { controls(park: Park): infer Controls } ? Controls : never;
type AllOf<Each> = (Each extends unknown ? (one: Each) => void : never) extends (
  all: infer All,
) => void
  ? All
  : never;

/** What browser tests turn on the park with; off unless the server was started for tests. */
export type TestControls = ReturnType<typeof parkControls> &
  AllOf<ControlsOf<(typeof allAreas)[keyof typeof allAreas]>>;

/** Each control is a `POST /test/<name>` with its input as the JSON body. */
export function addTestControls(app: FastifyInstance, park: Park, faults: Faults) {
  const sets = [parkControls(park, faults), ...park.areas.map((area) => area.controls?.(park))];
  for (const [name, control] of sets.flatMap((set) => Object.entries(set ?? {}))) {
    app.post(`/test/${name}`, async (request, reply) => {
      const result = (control as (input: unknown) => unknown)(request.body);
      return reply.type('application/json').send(JSON.stringify(result ?? null));
    });
  }
}
