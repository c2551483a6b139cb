/*
 * Builds the one list that both the row and the player use, from the server's publications and the
 * offers that ship with the app. The look settings can hide an offer or replace its words and
 * picture. Park stories get prefixed ids, which keep them apart from offers and let `contentIdOf`
 * find the server's id again. Addresses are resolved here, so what draws a story needs no API
 * address.
 */
import type { ContentCta, ContentPromo, PublicContent } from '@tavo/contract/schemas/content';
import type { PublicLook } from '@tavo/contract/schemas/look';
import { EMPTY_PUBLIC_LOOK, isLookStoryId } from '@tavo/domain/look';
import { unbrokenRubText } from '@tavo/domain/money';
import { OFFER_STORIES, type OfferStory } from '@tavo/domain/promotions';
import { contentKey } from '@/features/content/publications/content-store';
import { mediaUrlOf } from '@/features/content/publications/media-url';

export type StoryMedia =
  /** No picture: a coloured card with the title. */
  | { kind: 'card' }
  /** Addresses on the server, or the `./stories/…` paths of built-in pictures. */
  | { kind: 'image'; src: string; thumb?: string };

export interface Story {
  /**
   * Unique within the list: it serves as the React key, the seen mark and the queue entry.
   */
  id: string;
  media: StoryMedia;
  title: string;
  text: string;
  cta?: ContentCta;
}

/**
 * Null in, null out: no path means no picture.
 */
type UrlOf = (path: string | null) => string | null;

/** The park's own stories, then the built-in offers. */
export function storyList(
  items: readonly PublicContent[],
  apiUrl: string,
  look: PublicLook = EMPTY_PUBLIC_LOOK,
): Story[] {
  // News of a move have a view of their own in the story screen.
  const stories = items.filter((item) => !item.relocation);
  return buildStoryList(OFFER_STORIES, look, stories, (path) => path && mediaUrlOf(apiUrl, path));
}

export function buildStoryList(
  offerStories: readonly OfferStory[],
  look: PublicLook,
  items: readonly PublicContent[],
  urlOf: UrlOf,
): Story[] {
  // The look may lack this list; then nothing is hidden.
  const hidden = look.hiddenStories ?? [];
  return [
    ...items.filter((item) => item.kind !== 'banner').map((item) => contentStory(item, urlOf)),
    ...offerStories
      .filter((story) => !hidden.includes(story.id))
      .map((story) => offerStory(story, look, urlOf)),
  ];
}

function contentStory(item: PublicContent, urlOf: UrlOf): Story {
  const { id, title, text, cta, promo } = item;
  // A promotion's price goes on a line of its own below the text, or stands alone when the text is
  // empty. `cta` is left out, not set to null, when there is none.
  return {
    id: contentKey(id),
    media: mediaOf(item, urlOf) ?? { kind: 'card' },
    title,
    text: promo ? [text, priceLine(promo)].filter(Boolean).join('\n') : text,
    ...(cta && { cta }),
  };
}

function offerStory(story: OfferStory, look: PublicLook, urlOf: UrlOf): Story {
  // The check also narrows the id to one that `look.stories` can be indexed by.
  const changed = isLookStoryId(story.id) ? look.stories[story.id] : undefined;
  if (!changed) return story;
  const { title, text } = changed;
  // Words are always replaced together, while the built-in picture stays unless the change has a
  // full one.
  return { id: story.id, media: mediaOf(changed, urlOf) ?? story.media, title, text };
}

function mediaOf(
  { mediaUrl, thumbUrl }: Pick<PublicContent, 'mediaUrl' | 'thumbUrl'>,
  urlOf: UrlOf,
): StoryMedia | null {
  const src = urlOf(mediaUrl);
  const thumb = urlOf(thumbUrl);
  // The full picture decides: a thumbnail alone gives null, and the caller picks its own fallback.
  return src === null ? null : { kind: 'image', src, ...(thumb !== null && { thumb }) };
}

function priceLine({ priceOld, priceNew, periodLabel }: ContentPromo): string {
  return `${unbrokenRubText(priceOld)} → ${unbrokenRubText(priceNew)} ${periodLabel}`.trimEnd();
}

/** The server's id of a story of the park's own; null for a built-in one. */
export function contentIdOf({ id }: Pick<Story, 'id'>): string | null {
  // "c-12" gives "12", "offer-friend" gives null. The prefix must stay in step with `contentKey`.
  return id.startsWith('c-') ? id.slice(2) : null;
}

export function fullOf({ media }: Pick<Story, 'media'>): string | null {
  return media.kind === 'image' ? media.src : null;
}

export function thumbOf({ media }: Pick<Story, 'media'>): string | null {
  // Without a thumbnail the row draws the full picture.
  return media.kind === 'image' ? (media.thumb ?? media.src) : null;
}
