/*
 * Describes the waiting list for bike lines, as riders and staff see it. A rider joins with
 * JoinWaitlist and reads his entries in MyWaitlist, while staff get totals for each line in
 * WaitlistOverview and the people waiting in WaitlistClientsPage. WaitlistModelId ties these
 * together and takes its values from BIKE_LINES, so a line added there is accepted here without an
 * edit.
 */
import { BIKE_LINES } from '@tavo/domain/bikes';
import Type, { type Static } from 'typebox';
import { closed, Count, Day, Instant, page, Uuid } from './common';

/** Riders wait for a bike line, whatever its battery. */
export const WaitlistModelId = Type.Enum(BIKE_LINES);
export type WaitlistModelId = Static<typeof WaitlistModelId>;

/**
 * modelId holds a bike line, not the id of a single bike.
 */
export const WaitlistItem = closed({ modelId: WaitlistModelId, createdAt: Instant });
export type WaitlistItem = Static<typeof WaitlistItem>;

export const MyWaitlist = closed({ items: Type.Array(WaitlistItem) });
export type MyWaitlist = Static<typeof MyWaitlist>;

/** The rider acknowledges that the notice reserves no bike. */
export const JoinWaitlist = closed({
  modelId: WaitlistModelId,
  acknowledged: Type.Literal(true),
});
/**
 * Since acknowledged is the literal true, a request with false or without the key is refused, so
 * no one joins without the acknowledgement.
 */
export type JoinWaitlist = Static<typeof JoinWaitlist>;

export const WaitlistModelParams = closed({ modelId: WaitlistModelId });
export type WaitlistModelParams = Static<typeof WaitlistModelParams>;

/**
 * trend holds one count per listed day, and the schema sets no number of days, so a chart should
 * go by day and not by index.
 */
export const WaitlistOverview = closed({
  models: Type.Array(
    closed({
      modelId: WaitlistModelId,
      modelName: Type.String(),
      count: Count,
      newSubscriptions90d: Count,
      trend: Type.Array(closed({ day: Day, count: Count })),
    }),
  ),
});
export type WaitlistOverview = Static<typeof WaitlistOverview>;

export const WaitlistClientsPage = page(
  closed({ riderId: Uuid, name: Type.String(), createdAt: Instant }),
);
export type WaitlistClientsPage = Static<typeof WaitlistClientsPage>;
