/*
 * Carries news of a move between a stored item, an editable form and the body that is sent.
 * relocationForm fills the form, relocationProblem checks it, and relocationBody or
 * relocationPatch builds the request. The preview shares newsOf with the body, so both take the
 * words and the place from one source. The conversions report no bad input: an unreadable opening
 * simply becomes null, so the check has to come before a save.
 */
import { CONTENT_PATHS } from '@tavo/contract/content';
import type { Role, StaffTitle } from '@tavo/contract/schemas/auth';
import type {
  AdminContent,
  ContentBody,
  ContentRelocation,
  PublicContent,
} from '@tavo/contract/schemas/content';
import { changedFields } from '@/core/record-changes';
import {
  novosibirskInput,
  parseNovosibirskDate,
  relocationMapUrl,
} from '@/features/content/relocation/relocation-rules';
import { ru } from '@/i18n';
import type { UploadedPhoto } from './content-calls';

const texts = ru.relocation;

/** The texts are as typed; the two times are in the park's zone. */
export interface RelocationForm {
  title: string;
  text: string;
  address: string;
  opening: string;
  hours: string;
  map: string;
  publishAt: string;
  enabled: boolean;
  notify: boolean;
  confetti: boolean;
  photo: UploadedPhoto | null;
}

/**
 * Both names must pass, so a null in either one refuses.
 */
export const canEditRelocation = (role: Role | null, staffTitle: StaffTitle | null) =>
  [role, staffTitle].every((name) => name === 'owner' || name === 'manager');

/**
 * The typeof test keeps 0 as a real moment; null and undefined give an empty field.
 */
const timeText = (ms?: number | null) => (typeof ms === 'number' ? novosibirskInput(ms) : '');
const timeOf = (text: string) => parseNovosibirskDate(text.trim());
const isBlank = (text: string) => text.trim() === '';

/**
 * Without an item this is a fresh draft, switched off and with confetti on. A stored photo without
 * a thumbnail gets the full photo's id in its place, so the form's photo is either null or has
 * both ids.
 */
export function relocationForm(item?: AdminContent): RelocationForm {
  const place = item?.relocation;
  return {
    title: item?.title ?? texts.template,
    text: item?.text ?? '',
    address: place?.address ?? '',
    opening: timeText(place?.workStartsAt),
    hours: place?.hours ?? '',
    map: place?.mapUrl ?? '',
    publishAt: timeText(item?.startsAt),
    enabled: item ? !item.draft : false,
    notify: item?.notify ?? false,
    confetti: place?.confetti ?? true,
    photo: item?.mediaId ? { mediaId: item.mediaId, thumbId: item.thumbId ?? item.mediaId } : null,
  };
}

export function relocationProblem(form: RelocationForm): string | null {
  const { title, publishAt, opening, map } = form;
  if (isBlank(title)) return ru.contentPanel.needTitle;
  // A blank time is allowed and means "when saved"; only a filled one has to be readable.
  if (!isBlank(publishAt) && timeOf(publishAt) === null) return texts.needPublishAt;
  if (!isBlank(opening) && timeOf(opening) === null) return texts.needOpening;
  if (!isBlank(map) && relocationMapUrl(map.trim()) === null) return texts.badMap;
  // While switched off it is saved as a draft, so the place may still be incomplete.
  if (!form.enabled) return null;
  if (isBlank(form.address)) return texts.needAddress;
  if (isBlank(form.hours)) return texts.needHours;
  // An unreadable opening has been refused above, so only a blank one is left to catch.
  return isBlank(opening) ? texts.needOpening : null;
}

function newsOf(form: RelocationForm) {
  // The map goes out as typed, only trimmed; an empty one becomes null.
  const relocation: ContentRelocation = {
    address: form.address.trim(),
    hours: form.hours.trim(),
    workStartsAt: timeOf(form.opening),
    mapUrl: form.map.trim() || null,
    confetti: form.confetti,
  };
  const words = { title: form.title.trim(), text: form.text.trim() };
  // The const assertion keeps kind as the literal 'story', where it would otherwise widen to
  // string.
  return { kind: 'story', ...words, cta: null, promo: null, endsAt: null, relocation } as const;
}

/**
 * A blank publishAt starts at now. relocationPatch gives both of its bodies the same now, so two
 * blank starts compare equal and no start is sent.
 */
export function relocationBody(form: RelocationForm, now: number): ContentBody {
  return {
    ...newsOf(form),
    mediaId: form.photo?.mediaId ?? null,
    thumbId: form.photo?.thumbId ?? null,
    startsAt: timeOf(form.publishAt) ?? now,
    draft: !form.enabled,
    notify: form.notify,
  };
}

/** Only what differs, but a changed place as a whole; null when nothing does. */
export const relocationPatch = (
  latest: RelocationForm,
  edited: RelocationForm,
  now: number,
): ContentBody | null => changedFields(relocationBody(latest, now), relocationBody(edited, now));

export function relocationPreview(form: RelocationForm): PublicContent {
  // With no photo the && passes the null on.
  const mediaUrl = form.photo && CONTENT_PATHS.relocationMedia(form.photo.mediaId);
  return { ...newsOf(form), id: 'relocation-preview', mediaUrl, thumbUrl: null };
}
