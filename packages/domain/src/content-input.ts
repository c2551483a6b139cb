/*
 * Turns a request body into a ContentInput or into a list of field errors. checkBody hands the
 * callback a reader, and the helpers below read one nested part or field through it and note
 * errors in a shared list. Reading goes on after an error, with an empty value in place of the
 * wrong one, so one answer can report several faults. The kind is read first because it decides
 * the text limit and which of the other parts are required or refused.
 */
import {
  CONTENT_CTA_ACTIONS,
  CONTENT_KINDS,
  CONTENT_LIMITS,
  type ContentCta,
  type ContentKind,
  type ContentPromo,
  type ContentRelocation,
  RELOCATION_LIMITS,
  safeRelocationMapUrl,
} from './content';
import {
  checkBody,
  type FieldChecks,
  type InputCheck,
  isAbsent,
  isUuid,
  isWholeBetween,
} from './field-checks';
import { isPlainRecord } from './orders';

export interface ContentInput {
  kind: ContentKind;
  title: string;
  text: string;
  mediaId: string | null;
  thumbId: string | null;
  cta: ContentCta | null;
  promo: ContentPromo | null;
  startsAt: number;
  endsAt: number | null;
  draft: boolean;
  notify: boolean;
  /** Left out when the body says nothing of it. */
  pinned?: boolean;
  relocation?: ContentRelocation | null;
}

/**
 * The last millisecond of that year in UTC, so an accepted opening time has a year of at most four
 * digits.
 */
const END_OF_YEAR_9999 = 253_402_300_799_999;

/**
 * The `satisfies` clause catches a misspelt name but not a forgotten one: a field added to
 * ContentInput and left out here is refused as not_allowed.
 */
const FIELDS: readonly string[] = [
  'kind',
  'title',
  'text',
  'mediaId',
  'thumbId',
  'cta',
  'promo',
  'startsAt',
  'endsAt',
  'draft',
  'notify',
  'pinned',
  'relocation',
] satisfies (keyof ContentInput)[];

/** Checks what staff publish; `modelIds` are the models that an offer may name. */
export function validateContentInput(
  body: unknown,
  now: number,
  modelIds: readonly string[],
): InputCheck<ContentInput> {
  return checkBody(body, (fields) => {
    const kind = fields.oneOf('kind', CONTENT_KINDS);
    const title = fields.text('title', CONTENT_LIMITS.titleMax);
    // A banner needs text of its own. The other kinds may send an empty string, yet a missing or
    // null text still fails as required.
    const text =
      kind === 'banner'
        ? fields.text('text', CONTENT_LIMITS.bannerTextMax)
        : fields.text('text', CONTENT_LIMITS.textMax, { mayBeEmpty: true });
    // Must come after the kind. An error noted inside gets the dotted name, such as
    // `relocation.address`.
    const relocation = relocationOf(fields, kind);
    const mediaId = mediaOf(fields, 'mediaId', kind);
    const thumbId = mediaOf(fields, 'thumbId', kind);
    const cta = ctaOf(fields, kind);
    const promo = promoOf(fields, kind, modelIds);
    // A start in the past is accepted; the upper bound moves with `now`.
    const startsAt = fields.whole('startsAt', 0, now + CONTENT_LIMITS.scheduleAheadMaxMs);
    const endsAt = endOf(fields, startsAt);
    const draft = fields.flag('draft');
    const notify = fields.flag('notify');
    // False when the body has no such key, and spreading false adds nothing, so the result then
    // lacks `pinned` too. A null under the key is an error, not an omission.
    const pinned = fields.has('pinned') && { pinned: fields.flag('pinned') };
    if (kind === 'banner' && notify) fields.fail('notify', 'not_allowed');
    fields.onlyKnown(FIELDS);

    // Both nulls already have an error in the list. The test narrows the types for the object
    // below.
    if (kind === null || startsAt === null) return null;
    // A relocation sent as null stays in the result as null, while one not sent leaves no key, so
    // a caller can tell the two apart.
    return {
      ...{ kind, title, text, mediaId, thumbId, cta, promo, startsAt, endsAt, draft, notify },
      ...pinned,
      ...(fields.has('relocation') && { relocation }),
    };
  });
}

function relocationOf(fields: FieldChecks, kind: ContentKind | null): ContentRelocation | null {
  if (isAbsent(fields.get('relocation'))) return null;
  const inner = fields.inner('relocation');
  if (!inner) return null;
  // Noted without returning, so faults inside the record are reported along with this one.
  if (kind !== 'story') fields.fail('relocation', 'not_allowed');

  const { textMax, mapUrlMax } = RELOCATION_LIMITS;
  // Read raw because the draft flag is checked later. Anything but true counts as no draft here
  // and gets the strict rules.
  const isDraft = fields.get('draft') === true;
  const address = inner.text('address', textMax, { mayBeEmpty: isDraft });
  const hours = inner.text('hours', textMax, { mayBeEmpty: isDraft });
  const workStartsAt = inner.get('workStartsAt');
  const isOpening = isWholeBetween(workStartsAt, 0, END_OF_YEAR_9999);
  // A draft may leave the opening time open, but must say so with null: a missing key is undefined
  // and fails even in a draft.
  if (!isOpening && !(isDraft && workStartsAt === null)) inner.fail('workStartsAt', 'invalid');
  // No link is fine, but an empty string is noted as required.
  const mapUrl = isAbsent(inner.get('mapUrl')) ? null : inner.text('mapUrl', mapUrlMax);
  if (mapUrl !== null && !safeRelocationMapUrl(mapUrl)) inner.fail('mapUrl', 'invalid');
  const confetti = inner.flag('confetti');
  inner.onlyKnown(['address', 'workStartsAt', 'hours', 'mapUrl', 'confetti']);
  return { address, workStartsAt: isOpening ? workStartsAt : null, hours, mapUrl, confetti };
}

function mediaOf(fields: FieldChecks, field: string, kind: ContentKind | null): string | null {
  const value = fields.get(field);
  if (isAbsent(value)) {
    // News of a relocation may go without a photo. That the record is there is enough, even if its
    // fields turn out wrong.
    const isRelocation = kind === 'story' && isPlainRecord(fields.get('relocation'));
    // With an unknown kind nothing is demanded, since the need for media depends on it.
    const isNeeded = kind !== null && kind !== 'banner' && !isRelocation;
    if (isNeeded) fields.fail(field, 'required');
    return null;
  }
  // A value that is not a string becomes '', which fails the UUID pattern below. So does an id in
  // upper case.
  const id = typeof value === 'string' ? value.trim() : '';
  if (kind === 'banner') fields.fail(field, 'not_allowed');
  else if (!isUuid(id)) fields.fail(field, 'invalid');
  return id;
}

function ctaOf(fields: FieldChecks, kind: ContentKind | null): ContentCta | null {
  if (isAbsent(fields.get('cta'))) return null;
  if (kind === 'banner') {
    fields.fail('cta', 'not_allowed');
    return null;
  }
  const inner = fields.inner('cta');
  if (!inner) return null;
  const label = inner.text('label', CONTENT_LIMITS.ctaLabelMax);
  const action = inner.oneOf('action', CONTENT_CTA_ACTIONS);
  inner.onlyKnown(['label', 'action']);
  // Without a valid action the whole button is null; oneOf has noted why.
  return action && { label, action };
}

function promoOf(
  fields: FieldChecks,
  kind: ContentKind | null,
  modelIds: readonly string[],
): ContentPromo | null {
  if (isAbsent(fields.get('promo'))) {
    if (kind === 'promo') fields.fail('promo', 'required');
    return null;
  }
  // An unknown kind passes on, so the offer's own faults are still reported.
  if (kind !== null && kind !== 'promo') {
    fields.fail('promo', 'not_allowed');
    return null;
  }
  const inner = fields.inner('promo');
  if (!inner) return null;

  const wanted = inner.get('modelId');
  const modelId = typeof wanted === 'string' ? wanted.trim() : '';
  // A missing model is required, one outside the list is invalid.
  if (!modelIds.includes(modelId)) inner.fail('modelId', isAbsent(wanted) ? 'required' : 'invalid');
  const priceOld = inner.whole('priceOld', 1, CONTENT_LIMITS.priceMax);
  const priceNew = inner.whole('priceNew', 1, CONTENT_LIMITS.priceMax);
  const hasPrices = priceOld !== null && priceNew !== null;
  // Compared when both prices are valid. The new one must be strictly lower: 500 after 500 fails
  // with order.
  if (hasPrices && priceNew >= priceOld) inner.fail('priceNew', 'order');
  const periodLabel = inner.text('periodLabel', CONTENT_LIMITS.periodLabelMax);
  inner.onlyKnown(['modelId', 'priceOld', 'priceNew', 'periodLabel']);
  return hasPrices ? { modelId, priceOld, priceNew, periodLabel } : null;
}

function endOf(fields: FieldChecks, startsAt: number | null): number | null {
  const value = fields.get('endsAt');
  if (isAbsent(value)) return null;
  // Infinite bounds leave just the test for a safe integer.
  if (!isWholeBetween(value, -Infinity, Infinity)) {
    fields.fail('endsAt', 'invalid');
    return null;
  }
  // Equal times fail too, as such an item would end at the moment it starts. Without a valid start
  // there is nothing to compare.
  if (startsAt !== null && value <= startsAt) fields.fail('endsAt', 'order');
  return value;
}
