/*
 * Checks the bodies of broadcasts and reply templates and turns them into typed values with the
 * defaults filled in. Each validator hands `checkBody` a callback that reads the fields through a
 * shared `FieldChecks`; helpers note failures there and return a harmless value, so one pass can
 * report several errors. The audience is read first, because it decides whether riders, a model or
 * days of absence are required or forbidden. The send time is read before the repeats, whose last
 * send is counted from it.
 */
import { CONTENT_LIMITS } from './content';
import {
  checkBody,
  type FieldChecks,
  type InputCheck,
  isAbsent,
  isUuid,
  isWholeBetween,
} from './field-checks';
import { HOUR_MS } from './park-time';

export const BROADCAST_AUDIENCES = [
  'all',
  'active_rent',
  'rent_ending',
  'debtors',
  'unverified',
] as const;

/**
 * Built on the older list, so an audience added there is accepted here too.
 */
export const BROADCAST_AUDIENCES_V2 = [
  ...BROADCAST_AUDIENCES,
  'riders',
  'model',
  'inactive',
  'never_rented',
  'birthday_month',
  'referred',
] as const;

export const BROADCAST_LIMITS = {
  ridersMax: 500,
  inactiveDaysMin: 7,
  inactiveDaysMax: 365,
  repeatMax: 30,
  repeatHoursMin: 1,
  repeatHoursMax: 720,
} as const;

export interface BroadcastMessage<Audience> {
  title: string;
  text: string;
  audience: Audience;
  /** Null sends at once. */
  sendAt: number | null;
  advertising: boolean;
}

export interface BroadcastInputV2 extends BroadcastMessage<
  (typeof BROADCAST_AUDIENCES_V2)[number]
> {
  /**
   * Empty unless the audience is `riders`.
   */
  riderIds: string[];
  modelId: string | null;
  inactiveDays: number | null;
  /**
   * Counts the first send too, so 1 means no repeat and goes with a null interval.
   */
  repeatCount: number;
  repeatEveryHours: number | null;
}

/** Staff pick "now" on a clock that may be behind the server's. */
const LATE_SEND_MS = 60_000;
/**
 * Checks the form only, not whether such a model exists.
 */
const MODEL_ID = /^[a-z\d-]{1,40}$/;
export const MESSAGE_FIELDS = ['title', 'text', 'audience', 'sendAt', 'advertising'];

export function validateBroadcastInputV2(body: unknown, now: number): InputCheck<BroadcastInputV2> {
  return checkBody(body, (fields) => {
    // The audience is taken out of the message because it may be null here, and it is put back
    // once that is ruled out.
    const { audience, ...message } = messageOf(fields, BROADCAST_AUDIENCES_V2, now);
    const riderIds = ridersOf(fields, audience === 'riders');
    const modelId = modelOf(fields, audience === 'model');
    const inactiveDays = inactiveDaysOf(fields, audience === 'inactive');
    // The last send is limited from `now`, not from the first send, so a late start leaves less
    // room for repeats. A message without a send time counts as starting now.
    const repeat = repeatOf(fields, message.sendAt ?? now, now + CONTENT_LIMITS.scheduleAheadMaxMs);
    fields.onlyKnown([
      ...MESSAGE_FIELDS,
      'riderIds',
      'modelId',
      'inactiveDays',
      'repeatCount',
      'repeatEveryHours',
    ]);
    // Without a valid audience the result is null rather than a half-built value; `oneOf` has
    // noted the error by then.
    return audience && { ...message, audience, riderIds, modelId, inactiveDays, ...repeat };
  });
}

export function validateTemplateInput(body: unknown): InputCheck<{ title: string; text: string }> {
  return checkBody(body, (fields) => {
    const title = fields.text('title', 40);
    const text = fields.text('text', 1000);
    fields.onlyKnown(['title', 'text']);
    return { title, text };
  });
}

export function messageOf<Audience extends string>(
  fields: FieldChecks,
  audiences: readonly Audience[],
  now: number,
): BroadcastMessage<Audience | null> {
  const title = fields.text('title', 100);
  const text = fields.text('text', 1000);
  const audience = fields.oneOf('audience', audiences);
  // An absent time skips the range check and stays null.
  const sendAt = isAbsent(fields.get('sendAt'))
    ? null
    : fields.whole('sendAt', now - LATE_SEND_MS, now + CONTENT_LIMITS.scheduleAheadMaxMs);
  const advertising = fields.flag('advertising');
  return { title, text, audience, sendAt, advertising };
}

function ridersOf(fields: FieldChecks, isWanted: boolean): string[] {
  const value = fields.get('riderIds');
  const isList = Array.isArray(value);
  // An empty list counts as absent, so a form may send it with any audience.
  const isEmpty = isAbsent(value) || (isList && value.length === 0);
  if (!isWanted) {
    if (!isEmpty) fields.fail('riderIds', 'not_allowed');
    return [];
  }
  if (isEmpty || !isList) fields.fail('riderIds', 'required');
  else if (value.length > BROADCAST_LIMITS.ridersMax) fields.fail('riderIds', 'too_long');
  else if (value.every(isUuid)) {
    // A Set keeps the order of the first picks. The limit above is checked before duplicates go,
    // so 501 entries are too many even if some repeat.
    return [...new Set<string>(value)];
  } else fields.fail('riderIds', 'invalid');
  return [];
}

function modelOf(fields: FieldChecks, isWanted: boolean): string | null {
  const value = fields.get('modelId');
  if (isWanted && typeof value === 'string' && MODEL_ID.test(value)) return value;
  // The valid case has returned by now, so a wanted model is either missing or malformed.
  if (isWanted) fields.fail('modelId', isAbsent(value) ? 'required' : 'invalid');
  else if (!isAbsent(value)) fields.fail('modelId', 'not_allowed');
  return null;
}

function inactiveDaysOf(fields: FieldChecks, isWanted: boolean): number | null {
  const { inactiveDaysMin, inactiveDaysMax } = BROADCAST_LIMITS;
  if (isWanted) return fields.whole('inactiveDays', inactiveDaysMin, inactiveDaysMax);
  if (!isAbsent(fields.get('inactiveDays'))) fields.fail('inactiveDays', 'not_allowed');
  return null;
}

function repeatOf(
  fields: FieldChecks,
  firstAt: number,
  lastAllowedAt: number,
): Pick<BroadcastInputV2, 'repeatCount' | 'repeatEveryHours'> {
  const { repeatMax, repeatHoursMin, repeatHoursMax } = BROADCAST_LIMITS;
  // Null is taken as 1, just like a missing field.
  const repeatCount = fields.get('repeatCount') ?? 1;
  const once = { repeatCount: 1, repeatEveryHours: null };
  // Stopping here keeps a wrong count out of the sum below and leaves the interval unchecked.
  if (!isWholeBetween(repeatCount, 1, repeatMax)) {
    fields.fail('repeatCount', 'invalid');
    return once;
  }
  if (repeatCount === 1) {
    // An interval makes no sense for a single send, so it is refused rather than dropped.
    if (!isAbsent(fields.get('repeatEveryHours'))) fields.fail('repeatEveryHours', 'not_allowed');
    return once;
  }
  const repeatEveryHours = fields.whole('repeatEveryHours', repeatHoursMin, repeatHoursMax);
  // Three sends every 24 hours end 2 × 24 = 48 hours after the first. A failed interval counts as
  // 0, so it doesn't cause a second error about the count.
  const lastAt = firstAt + (repeatCount - 1) * (repeatEveryHours ?? 0) * HOUR_MS;
  if (lastAt > lastAllowedAt) fields.fail('repeatCount', 'invalid');
  return { repeatCount, repeatEveryHours };
}
