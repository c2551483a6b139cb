/*
 * Decides how publications are filtered, labelled and opened. The line and state helpers are pure
 * functions of one item, so rows and editors can share them. contentEditMode turns route
 * parameters into a tagged mode, which the edit screen then switches on.
 */
import type {
  AdminContent,
  ContentKind,
  ContentState,
  ContentStats,
} from '@tavo/contract/schemas/content';
import { fmtDayMonthTime } from '@tavo/domain/calendar';
import { isLookStoryId } from '@tavo/domain/look';
import { ru } from '@/i18n';

const texts = ru.contentPanel;

/**
 * "all" becomes a null state, and the list screen passes that state on to the fetch.
 */
export const CONTENT_FILTERS = (
  ['live', 'scheduled', 'draft', 'ended', 'removed', 'all'] as const
).map((key) => ({
  key,
  label: texts.filters[key],
  state: key === 'all' ? null : key,
}));

export type ContentEditMode =
  | { kind: 'new' }
  | { kind: 'edit'; id: string }
  | { kind: 'story'; id: string }
  | { kind: 'badStory' };

export function contentEditMode({ id, story }: { id?: string; story?: string }): ContentEditMode {
  // A story parameter wins over an id, and an empty one still counts as given: it leads to
  // badStory, not to a new item.
  if (story !== undefined)
    return isLookStoryId(story) ? { kind: 'story', id: story } : { kind: 'badStory' };
  // An empty id is taken as none.
  return id ? { kind: 'edit', id } : { kind: 'new' };
}

export function contentEditHeading(kind: ContentKind): string {
  const { editPromo, editBanner, editStory } = ru.staffSettings1;
  if (kind === 'promo') return editPromo;
  return kind === 'banner' ? editBanner : editStory;
}

/**
 * A kind that has no label is shown by its raw key, as a state is in the line below.
 */
export const contentTitleLine = ({ kind, title }: AdminContent) =>
  `${texts.kinds[kind] ?? kind}: ${title}`;

export function contentMetaLine({ state, endsAt }: AdminContent): string {
  const term = endsAt === null ? texts.forever : texts.until(fmtDayMonthTime(new Date(endsAt)));
  return `${texts.states[state] ?? state} · ${term}`;
}

/**
 * The full photo serves where there is no thumbnail; a banner shows none even if it has an id.
 */
export const contentThumbId = ({ kind, thumbId, mediaId }: AdminContent) =>
  kind === 'banner' ? null : (thumbId ?? mediaId);

export const statsLine = ({ viewed, ctaClicks }: ContentStats) => texts.stats(viewed, ctaClicks);

/**
 * Removed items are left out, while an ended one is both editable here and archived below.
 */
const EDITABLE: readonly ContentState[] = ['live', 'scheduled', 'draft', 'ended'];

export const isEditable = ({ state }: AdminContent) => EDITABLE.includes(state);

export const isArchived = ({ state }: AdminContent) => state === 'ended' || state === 'removed';
