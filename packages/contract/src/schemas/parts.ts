/*
 * Schemas for the stock of spare parts: the list, one part with its placements and moves, and the
 * requests that create, edit or move parts. No edit request carries `qty`, so a quantity is
 * changed by sending a move. Limits, move kinds and refusal codes come from the domain package, so
 * they are changed there.
 */
import {
  PART_MODEL_RE,
  PART_MODELS_MAX,
  PART_MOVE_KINDS,
  PART_MOVE_PROBLEMS,
  PART_NAME_MAX,
  PART_QTY_MAX,
  PART_REASON_MAX,
  PART_SKU_MAX,
} from '@tavo/domain/parts-stock';
import Type, { type Static } from 'typebox';
import { StaffRole, StaffTitle } from './auth';
import { closed, Count, Instant, LowerUuid, nullable, optionalNull } from './common';

/**
 * At least one, because a move or a placement of zero pieces would mean nothing. `Part.qty` uses
 * `Count` instead.
 */
const Pieces = Type.Integer({ minimum: 1 });

export const PartIdParams = closed({ id: LowerUuid });
export type PartIdParams = Static<typeof PartIdParams>;

/** Into stock, onto a unit, off a unit back into stock, out of stock for good. */
export const PartMoveKind = Type.Enum(PART_MOVE_KINDS);
export type PartMoveKind = Static<typeof PartMoveKind>;

export const Part = closed({
  id: Type.String(),
  name: Type.String(),
  sku: nullable(Type.String()),
  /** Bike variants that it fits; empty for all of them. */
  models: Type.Array(Type.String()),
  minQty: nullable(Count),
  qty: Count,
  /** Stock runs low against `minQty`. */
  low: Type.Boolean(),
  priceKopecks: optionalNull(Count),
  updatedAt: Instant,
});
export type Part = Static<typeof Part>;

export const PartList = closed({ items: Type.Array(Part), canManage: Type.Boolean() });
export type PartList = Static<typeof PartList>;

export const PartMove = closed({
  id: Type.String(),
  kind: PartMoveKind,
  qty: Pieces,
  unitId: nullable(Type.String()),
  unitTitle: nullable(Type.String()),
  reason: nullable(Type.String()),
  byRole: StaffRole,
  byTitle: StaffTitle,
  at: Instant,
});
export type PartMove = Static<typeof PartMove>;

export const PartPlacement = closed({
  unitId: Type.String(),
  unitTitle: nullable(Type.String()),
  qty: Pieces,
});
export type PartPlacement = Static<typeof PartPlacement>;

export const PartDetail = closed({
  part: Part,
  placements: Type.Array(PartPlacement),
  moves: Type.Array(PartMove),
  canManage: Type.Boolean(),
});
export type PartDetail = Static<typeof PartDetail>;

const PartName = Type.String({ minLength: 1, maxLength: PART_NAME_MAX });

/**
 * Spread into both the create and the update request, so the limits can't drift apart. `source`
 * gives the pattern without the regular expression's flags, so the expression must not depend on
 * any. The price limit of 100,000,000 kopecks is 1,000,000 roubles.
 */
const partDetails = {
  sku: optionalNull(Type.String({ minLength: 1, maxLength: PART_SKU_MAX })),
  models: Type.Optional(
    Type.Array(Type.String({ pattern: PART_MODEL_RE.source }), { maxItems: PART_MODELS_MAX }),
  ),
  minQty: optionalNull(Type.Integer({ minimum: 0, maximum: PART_QTY_MAX })),
  priceKopecks: optionalNull(Type.Integer({ minimum: 0, maximum: 100_000_000 })),
};

export const NewPartRequest = closed({ name: PartName, ...partDetails });
export type NewPartRequest = Static<typeof NewPartRequest>;

/**
 * `{ sku: null }` counts as one property and passes, while `{}` fails.
 */
export const UpdatePartRequest = closed(
  { name: Type.Optional(PartName), ...partDetails },
  { minProperties: 1 },
);
export type UpdatePartRequest = Static<typeof UpdatePartRequest>;

/**
 * `unitId` and `reason` are optional whatever the `kind`, so validation doesn't show that a move
 * is complete; one that passes here can still be refused with a `PartMoveRefusal` code.
 */
export const PartMoveRequest = closed({
  kind: PartMoveKind,
  qty: Type.Integer({ minimum: 1, maximum: PART_QTY_MAX }),
  /** Where the part goes, or where it comes from. */
  unitId: Type.Optional(Type.String({ minLength: 1, maxLength: 32 })),
  /** Why the part is written off. */
  reason: Type.Optional(Type.String({ minLength: 1, maxLength: PART_REASON_MAX })),
});
export type PartMoveRequest = Static<typeof PartMoveRequest>;

/** The error codes of a refused move. */
export const PartMoveRefusal = Type.Enum([...PART_MOVE_PROBLEMS, 'unknown_unit']);
export type PartMoveRefusal = Static<typeof PartMoveRefusal>;

/**
 * The opposite view to `PartPlacement`: the parts on one unit instead of the units that hold one
 * part.
 */
export const UnitPartList = closed({
  items: Type.Array(
    closed({
      partId: Type.String(),
      name: Type.String(),
      sku: nullable(Type.String()),
      qty: Pieces,
    }),
  ),
});
export type UnitPartList = Static<typeof UnitPartList>;
