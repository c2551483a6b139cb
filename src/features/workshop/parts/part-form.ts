/*
 * Converts a part to form text and back. partFormOf fills the strings, partFormBody checks them
 * and gives a body or the message of the first wrong field, and partPatch reduces that body to
 * what has changed. Prices are whole roubles in the form and kopecks outside it.
 */
import type { NewPartRequest, Part, UpdatePartRequest } from '@tavo/contract/schemas/parts';
import { PART_NAME_MAX, PART_QTY_MAX, PART_SKU_MAX } from '@tavo/domain/parts-stock';
import { ru } from '@/i18n';
import { wholeRoubles } from './part-views';

const PRICE_RUB_MAX = 1_000_000;

export interface PartForm {
  name: string;
  sku: string;
  models: readonly string[];
  minQty: string;
  /** In whole roubles. */
  price: string;
}

export type Parsed<Body> = { ok: true; body: Body } | { ok: false; message: string };

export function partFormOf(part: Part | null): PartForm {
  // A new part gives empty fields, and so does a stored null.
  const { name = '', sku, models = [], minQty, priceKopecks = null } = part ?? {};
  return {
    name,
    sku: sku ?? '',
    models,
    minQty: String(minQty ?? ''),
    price: priceKopecks === null ? '' : String(wholeRoubles(priceKopecks)),
  };
}

/** Null for an empty field, NaN for anything but a whole number up to `max`. Blanks don't count. */
export function typedCount(text: string, max: number): number | null {
  // With a max of 500, '1 00' gives 100, while '501', '-1' and '1.5' give NaN.
  const digits = text.replace(/\s/g, '');
  if (digits === '') return null;
  return /^\d+$/.test(digits) && Number(digits) <= max ? Number(digits) : NaN;
}

export function partFormBody(form: PartForm, canPrice: boolean): Parsed<NewPartRequest> {
  const { errName, errMin, errPrice } = ru.parts224;
  const name = form.name.trim();
  if (name === '' || name.length > PART_NAME_MAX) return { ok: false, message: errName };
  const minQty = typedCount(form.minQty, PART_QTY_MAX);
  // An empty minimum passes as null; only NaN is refused.
  if (Number.isNaN(minQty)) return { ok: false, message: errMin };
  // Unlike a long name, a long SKU is cut, and an empty one becomes null.
  const sku = form.sku.trim().slice(0, PART_SKU_MAX) || null;
  const body = { name, sku, models: [...form.models], minQty };
  // The missing price key, unlike a null, makes partPatch leave the price alone.
  if (!canPrice) return { ok: true, body };

  const price = typedCount(form.price, PRICE_RUB_MAX);
  if (Number.isNaN(price)) return { ok: false, message: errPrice };
  return { ok: true, body: { ...body, priceKopecks: price === null ? null : price * 100 } };
}

/** What differs from the part that the form was filled from; null when nothing does. */
export function partPatch(part: Part, body: NewPartRequest): UpdatePartRequest | null {
  const { name, sku = null, models, minQty = null, priceKopecks } = body;
  // The form can't show kopecks: a price that was left alone keeps them.
  const stored = part.priceKopecks ?? null;
  // 12345 kopecks show as 123 roubles, which come back as 12300; compared with 12300, not 12345,
  // an untouched price stays out of the patch.
  const shownPrice = stored === null ? null : wholeRoubles(stored) * 100;
  // Spreading false adds no key. Models are compared as joined text, so their order counts.
  const patch = {
    ...(name !== part.name && { name }),
    ...(sku !== part.sku && { sku }),
    ...(models && models.join() !== part.models.join() && { models }),
    ...(minQty !== part.minQty && { minQty }),
    ...(priceKopecks !== undefined && priceKopecks !== shownPrice && { priceKopecks }),
  };
  return Object.keys(patch).length > 0 ? patch : null;
}
