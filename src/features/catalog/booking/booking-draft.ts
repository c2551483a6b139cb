/*
 * Defines the booking draft and turns a value of unknown shape back into one. draftFromSaved
 * checks field by field and gives null at the first misfit, so a caller gets a whole draft or
 * none. The result is built from named fields, which leaves unknown keys behind. The guards at the
 * end also narrow `unknown` for the compiler, so the return needs no casts.
 */
import { type BatteryAh, isBatteryAh } from '@tavo/domain/bikes';
import { isPlainRecord, ORDER_LIMITS } from '@tavo/domain/orders';
import { isPickupSlotId } from '@tavo/domain/pickup-slots';
import { findBikeTariff, isRentTerm, type RentTerm } from '@tavo/domain/tariffs';

export const COMMENT_MAX = ORDER_LIMITS.commentMax;

/** What the rider has filled in so far. */
export interface BookingDraft {
  modelId: string | null;
  term: RentTerm;
  startDate: string | null;
  pickupSlot: string | null;
  extraBattery: boolean;
  extraAh?: BatteryAh;
  helmet: boolean;
  gloves: boolean;
  comment: string;
  /** The orders that were there when it was sent first, with no answer so far. */
  sentBeside?: readonly string[];
}

export type ChangeDraft = (change: (draft: BookingDraft) => BookingDraft) => void;

/** A draft kept from an earlier run, unless this version can't use it. */
export function draftFromSaved(value: unknown): BookingDraft | null {
  if (!isPlainRecord(value)) return null;
  const { modelId, term, startDate, extraBattery, extraAh, helmet, gloves, comment } = value;
  // Reads a missing window like a null one, so a draft kept without this field still passes.
  const pickupSlot = value.pickupSlot ?? null;

  // Null means nothing is picked yet; an id has to have a tariff now, not just when the draft was
  // kept.
  if (modelId !== null && !(typeof modelId === 'string' && findBikeTariff(modelId))) return null;
  if (!isRentTerm(term)) return null;
  if (startDate !== null && !isDayText(startDate)) return null;
  if (pickupSlot !== null && !isPickupSlotId(pickupSlot)) return null;
  if (!isFlag(extraBattery) || !isFlag(helmet) || !isFlag(gloves)) return null;
  if (extraAh !== undefined && !isBatteryAh(extraAh)) return null;
  if (typeof comment !== 'string' || comment.length > COMMENT_MAX) return null;

  // Spreading `false` adds no key, so an absent `extraAh` stays absent and a malformed
  // `sentBeside` is left out.
  return {
    modelId,
    term,
    startDate,
    pickupSlot,
    extraBattery,
    ...(extraAh !== undefined && { extraAh }),
    helmet,
    gloves,
    comment,
    ...(isIds(value.sentBeside) && { sentBeside: value.sentBeside }),
  };
}

const isFlag = (value: unknown): value is boolean => typeof value === 'boolean';
/**
 * An empty list passes: sent beside no orders is not the same as not sent yet.
 */
const isIds = (value: unknown): value is string[] =>
  Array.isArray(value) && value.every((id) => typeof id === 'string');
const isDayText = (value: unknown): value is string =>
  typeof value === 'string' && /^\d{4}-\d{2}-\d{2}$/.test(value);
