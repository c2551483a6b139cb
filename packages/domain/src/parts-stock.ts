/**
 * Decides whether a move of spare parts is allowed and works out what it does to the counts. A
 * move is checked against the stock and the pieces on the unit that the caller passes in; its
 * effect on stock and on the unit is computed separately. Nothing is stored here, so the result is
 * only as current as those figures.
 */
export const PART_MOVE_KINDS = ['in', 'install', 'remove', 'writeoff'] as const;
export type PartMoveKind = (typeof PART_MOVE_KINDS)[number];

export const PART_NAME_MAX = 120;
export const PART_SKU_MAX = 60;
export const PART_REASON_MAX = 300;
export const PART_MODELS_MAX = 20;
export const PART_QTY_MAX = 10_000;
/**
 * One to 40 characters: lower-case Latin letters, digits and hyphens, with no hyphen first.
 */
export const PART_MODEL_RE = /^[a-z0-9][a-z0-9-]{0,39}$/;

export interface PartMoveInput {
  kind: PartMoveKind;
  qty: number;
  stock: number;
  unitId: string | null;
  /** Pieces of this part on that unit. */
  installedOnUnit: number;
  /**
   * Read for write-offs only; blank text counts as none.
   */
  reason?: string | null;
}

export const PART_MOVE_PROBLEMS = [
  'qty',
  'not_enough',
  'unit_required',
  'not_installed',
  'reason_required',
] as const;
export type PartMoveProblem = (typeof PART_MOVE_PROBLEMS)[number];

/** A removed part goes back into stock. */
export function stockDelta(kind: PartMoveKind, qty: number): number {
  return kind === 'in' || kind === 'remove' ? qty : -qty;
}

/** Takes the moves of one part on one unit. */
export function installedOnUnit(moves: readonly { kind: PartMoveKind; qty: number }[]): number {
  const sum = moves.reduce((total, { kind, qty }) => {
    if (kind === 'install') return total + qty;
    // Receipts and write-offs concern the shelf, so they leave the unit's count alone.
    return kind === 'remove' ? total - qty : total;
  }, 0);
  return Math.max(0, sum);
}

export function isLowStock(qty: number, minQty: number | null): boolean {
  return minQty !== null && qty <= minQty;
}

/**
 * Returns the first problem found, or null. The order matters when several apply: a write-off of 6
 * from a stock of 5 without a reason reports the stock.
 */
export function partMoveProblem(input: PartMoveInput): PartMoveProblem | null {
  const { kind, qty, stock, unitId, reason } = input;
  // The integer test also turns away NaN and infinities, which later comparisons could let
  // through.
  if (!Number.isInteger(qty) || qty < 1 || qty > PART_QTY_MAX) return 'qty';
  const onUnit = kind === 'install' || kind === 'remove';
  if (onUnit && !unitId?.trim()) return 'unit_required';
  const fromStock = kind === 'install' || kind === 'writeoff';
  if (fromStock && qty > stock) return 'not_enough';
  if (kind === 'remove' && qty > input.installedOnUnit) return 'not_installed';
  if (kind === 'writeoff' && !reason?.trim()) return 'reason_required';
  return null;
}

/** The line in the unit's history. */
export function partHistoryText(kind: PartMoveKind, name: string, qty: number): string {
  if (kind === 'install') return `Поставлена деталь: ${name} ×${qty}`;
  return `Снята деталь: ${name} ×${qty} (на склад)`;
}
