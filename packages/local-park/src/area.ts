import type { TypeBoxTypeProvider } from '@fastify/type-provider-typebox';
import type {
  FastifyBaseLogger,
  FastifyInstance,
  RawReplyDefaultExpression,
  RawRequestDefaultExpression,
  RawServerDefault,
} from 'fastify';
import type { Park } from './park';
import type { Account, Rider } from './records/accounts';

export type Api = FastifyInstance<
  RawServerDefault,
  RawRequestDefaultExpression,
  RawReplyDefaultExpression,
  FastifyBaseLogger,
  TypeBoxTypeProvider
>;

/** Adds calls under `/api`. */
export type Routes = (app: Api, park: Park) => void;

/** All that one area brings to the park. Write it with `satisfies`: journeys get the controls' types. */
export interface Area {
  routes?: readonly Routes[];
  /** Runs after the cast stands. */
  seed?(park: Park): void;
  /** Areas whose seeds this one's refer to. */
  seedAfter?: readonly Area[];
  /** What journeys may turn, by name; each takes one JSON object. */
  controls?(park: Park): Record<string, (input: never) => unknown>;
  /** Does what has fallen due by the park's clock. Called again and again, so it notes what it did. */
  dueWork?(park: Park): void;
  /** A rider has just got his card. */
  welcome?(park: Park, rider: Rider): void;
  /** An account is about to be deleted: let go of what is kept under its id. */
  forget?(park: Park, account: Account): void;
}

/** Records that belong to one area: `const calls = ownRecords<Call[]>(() => [])`, then `calls(park)`. */
export function ownRecords<Records extends object>(create: (park: Park) => Records) {
  const byPark = new WeakMap<Park, Records>();
  return (park: Park): Records => {
    const records = byPark.get(park) ?? create(park);
    byPark.set(park, records);
    return records;
  };
}
