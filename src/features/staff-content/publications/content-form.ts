/*
 * Holds the values of the publication form, checks them and turns them into what is sent. Inputs
 * stay as typed: formProblem names the first thing to mend, or null, and formBody then trims and
 * converts. formBody checks nothing itself, so formProblem has to pass first, or an unreadable
 * price would go out as 0. Edits of an existing item take the shorter way through editProblem and
 * editPatch.
 */
import type { AdminContent, ContentBody, ContentKind } from '@tavo/contract/schemas/content';
import { addDays, MONTHS_SHORT, weekdayIndex, WEEKDAYS_SHORT } from '@tavo/domain/calendar';
import { CONTENT_LIMITS } from '@tavo/domain/content';
import { BIKE_TARIFFS } from '@tavo/domain/tariffs';
import { changedFields } from '@/core/record-changes';
import { ru } from '@/i18n';
import type { UploadedPhoto } from './content-calls';

const texts = ru.contentPanel;

export interface Words {
  title: string;
  text: string;
}

export interface ContentEditValues extends Words {
  /** In an edit, null keeps the item's photo. */
  photo: UploadedPhoto | null;
  /**
   * Null for no end.
   */
  endsAt: number | null;
  /** Absent until its row is touched. */
  pinned?: boolean;
}

export interface ContentForm extends ContentEditValues {
  kind: ContentKind;
  promoModel: string;
  priceOld: string;
  priceNew: string;
  period: string;
  notify: boolean;
}

export const PROMO_MODELS = BIKE_TARIFFS.map(({ id, name }) => ({ id, label: name }));

export const EMPTY_FORM: ContentForm = {
  kind: 'story',
  title: '',
  text: '',
  photo: null,
  promoModel: PROMO_MODELS[0]?.id ?? '',
  priceOld: '',
  priceNew: '',
  period: texts.period,
  endsAt: null,
  notify: false,
};

export const needsText = (kind: ContentKind) => kind === 'banner';

export const textMax = (kind: ContentKind) =>
  kind === 'banner' ? CONTENT_LIMITS.bannerTextMax : CONTENT_LIMITS.textMax;

/** The last moments of the next 30 days, by the device's clock. */
export function untilDays(now: number): { at: number; label: string }[] {
  return Array.from({ length: 30 }, (_, index) => {
    // Index 0 is tomorrow, so today is not offered: from 31 December the list runs from 1 to 30
    // January.
    const day = addDays(new Date(now), index + 1);
    const label = `${WEEKDAYS_SHORT[weekdayIndex(day)]}, ${day.getDate()} ${MONTHS_SHORT[day.getMonth()]}`;
    // setHours changes the date in place and returns its milliseconds, so this is the day's last
    // moment as a number.
    return { at: day.setHours(23, 59, 59, 999), label };
  });
}

/** 0 for what is no price. */
function wholeRubles(text: string): number {
  // Spaces may group the digits: "4 300" gives 4300. "39.5", an empty text and eight digits all
  // give 0.
  const digits = text.replace(/\s/g, '');
  return /^\d{1,7}$/.test(digits) ? Number(digits) : 0;
}

const promoOf = (form: ContentForm) => ({
  modelId: form.promoModel,
  priceOld: wholeRubles(form.priceOld),
  priceNew: wholeRubles(form.priceNew),
  periodLabel: form.period.trim(),
});

/**
 * The title is checked first, so a missing text is reported only once there is a title.
 */
export function editProblem({ title, text }: Words, isTextRequired: boolean): string | null {
  if (title.trim() === '') return texts.needTitle;
  return isTextRequired && text.trim() === '' ? texts.needText : null;
}

export function formProblem(form: ContentForm): string | null {
  const inWords = editProblem(form, needsText(form.kind));
  // A banner needs words alone; its photo and prices are not sent, so they are not checked.
  if (inWords !== null || form.kind === 'banner') return inWords;
  if (!form.photo) return texts.needPhoto;
  if (form.kind !== 'promo') return null;
  const { priceOld, priceNew, periodLabel } = promoOf(form);
  // Catches both a typed zero and the 0 that wholeRubles gives for what it can't read.
  if (priceOld < 1 || priceNew < 1) return texts.needPrices;
  // An equal price is refused too: 4300 against 4300 is no offer.
  if (priceNew >= priceOld) return texts.newLess;
  return periodLabel === '' ? texts.needPeriod : null;
}

export function formBody(form: ContentForm, startsAt: number): ContentBody {
  const { kind, endsAt, pinned } = form;
  // The form may still hold a photo from a kind chosen before; a banner goes out without it.
  const photo = kind === 'banner' ? null : form.photo;
  return {
    kind,
    title: form.title.trim(),
    text: form.text.trim(),
    mediaId: photo?.mediaId ?? null,
    thumbId: photo?.thumbId ?? null,
    cta: kind === 'promo' ? { label: texts.promoCta, action: 'goBooking' } : null,
    promo: kind === 'promo' ? promoOf(form) : null,
    startsAt,
    endsAt,
    draft: false,
    notify: kind !== 'banner' && form.notify,
    ...(pinned !== undefined && { pinned }),
  };
}

/** Only what differs from the item; null when nothing does. */
export function editPatch(
  item: AdminContent,
  { title, text, photo, endsAt, pinned }: Required<ContentEditValues>,
): ContentBody | null {
  // Spreading a null photo adds no keys, so the item's own mediaId and thumbId stay out of the
  // comparison.
  const edited = { title: title.trim(), text: text.trim(), ...photo, endsAt, pinned };
  // An item without pinned is taken as not pinned, so a false in the form is no change. The item
  // is spread last, so its own value wins.
  return changedFields({ pinned: false, ...item }, edited);
}
