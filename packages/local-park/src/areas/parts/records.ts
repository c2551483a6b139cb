/*
 * Keeps a park's spare parts, each with the list of its moves. No quantity is stored: stock,
 * pieces on a bike and placements are worked out from the moves when asked for, so they cannot
 * drift apart. movePart is the one place here that adds a move, after checking it against those
 * sums. partSeenBy makes the view that may leave the server.
 */
import { randomUUID } from 'node:crypto';
import type { NewPartRequest, Part, PartMove, PartMoveRequest } from '@tavo/contract/schemas/parts';
import {
  installedOnUnit,
  isLowStock,
  partHistoryText,
  partMoveProblem,
  stockDelta,
} from '@tavo/domain/parts-stock';
import { ownRecords } from '../../area';
import type { Park } from '../../park';
import type { Staff } from '../../records/accounts';
import { logRepair, unitById } from '../../records/units';
import { mayDo } from '../../server/guard';
import { Refusal } from '../../server/refusal';

/** Stock and placements follow from the moves. */
export interface StoredPart extends Required<Omit<Part, 'qty' | 'low'>> {
  /** Newest first. */
  moves: PartMove[];
}

export const partsOf = ownRecords<StoredPart[]>(() => []);

export function addPart(park: Park, card: NewPartRequest): StoredPart {
  const blank = { sku: null, models: [], minQty: null, priceKopecks: null };
  // The card overrides the blanks, so fields left out end up null. The id comes after the card, so
  // a card cannot bring its own.
  const part = { ...blank, ...card, id: randomUUID(), updatedAt: park.clock.now(), moves: [] };
  partsOf(park).push(part);
  return part;
}

const stockOf = ({ moves }: StoredPart) =>
  moves.reduce((stock, { kind, qty }) => stock + stockDelta(kind, qty), 0);

/**
 * With a null unit this looks at the moves tied to no bike, as movePart does for an arrival or a
 * write-off.
 */
export const piecesOn = ({ moves }: StoredPart, unitId: string | null) =>
  installedOnUnit(moves.filter((move) => move.unitId === unitId));

export function placementsOf(part: StoredPart) {
  // Keyed by unit, so a bike with several moves of this part gives one row.
  const units = new Map(
    part.moves.flatMap(({ unitId, unitTitle }) =>
      unitId === null ? [] : [[unitId, unitTitle] as const],
    ),
  );
  return [...units]
    .map(([unitId, unitTitle]) => ({ unitId, unitTitle, qty: piecesOn(part, unitId) }))
    .filter(({ qty }) => qty > 0);
}

export function partSeenBy(member: Staff, part: StoredPart): Part {
  const { moves, priceKopecks, ...shown } = part;
  const qty = stockOf(part);
  // Spreading `false` adds nothing, so without `viewFinance` the price key is missing altogether.
  // The moves are left out of this view too.
  return {
    ...shown,
    qty,
    low: isLowStock(qty, part.minQty),
    ...(mayDo(member, 'viewFinance') && { priceKopecks }),
  };
}

export function movePart(
  park: Park,
  member: Staff,
  part: StoredPart,
  { kind, qty, ...more }: PartMoveRequest,
): PartMove {
  const isOnUnit = kind === 'install' || kind === 'remove';
  // A unit counts only for installing and removing, and a reason only for a write-off; sent with
  // another kind, they are dropped. An empty unit id or a blank reason becomes null.
  const unitId = (isOnUnit && more.unitId) || null;
  const reason = (kind === 'writeoff' && more.reason?.trim()) || null;
  const unit = unitById(park, unitId);
  // An id that matches no unit stops here, while a missing id goes on as null for partMoveProblem
  // to judge.
  if (unitId !== null && !unit) throw new Refusal(409, 'unknown_unit');
  const problem = partMoveProblem({
    kind,
    qty,
    unitId,
    reason,
    stock: stockOf(part),
    installedOnUnit: piecesOn(part, unitId),
  });
  if (problem) throw new Refusal(409, problem);

  const at = park.clock.now();
  // Role and title are written into the move, as the unit's title is, so the history can be read
  // without looking anyone up.
  const by = { byRole: member.staff.role, byTitle: member.staff.title };
  const move = {
    id: randomUUID(),
    kind,
    qty,
    unitId,
    unitTitle: unit?.title ?? null,
    reason,
    ...by,
    at,
  };
  // Put at the front to keep the newest first. From here on the stock sums include this move, so
  // the checks had to come earlier.
  part.moves.unshift(move);
  part.updatedAt = at;
  // Moves tied to no unit, such as an arrival, leave nothing in a repair log.
  if (unit) logRepair(park, member, unit, partHistoryText(kind, part.name, qty));
  return move;
}
