/*
 * Turns the look that staff edit into the look that riders receive. toPublicLook builds a new
 * record from AppLook: media ids become paths, bike entries with no effect are dropped, stories
 * are cut to the known ids, and social links are normalized once more. The two constant looks
 * serve as starting values, and EMPTY_PUBLIC_LOOK is also told apart by identity, so it must not
 * be copied where that matters.
 */
import { CONTENT_LIMITS } from './content';
import { EMPTY_SOCIAL, normalizeSocialUrl, SOCIAL_KINDS_ALL } from './social-links';

/** The built-in offer stories that the park may re-word, re-picture or hide. */
export const LOOK_STORY_IDS = ['offer-week4', 'offer-friend', 'offer-first-rent'] as const;
export type LookStoryId = (typeof LOOK_STORY_IDS)[number];

/**
 * Neither this limit nor the two below is applied by toPublicLook, which passes on whatever
 * lengths it is given.
 */
export const LOOK_BIKE_PHOTOS_MAX = 6;
export const LOOK_TITLE_MAX = CONTENT_LIMITS.titleMax;
export const LOOK_TEXT_MAX = CONTENT_LIMITS.textMax;

interface SocialLinks {
  instagram: string | null;
  telegram: string | null;
  vk: string | null;
  /**
   * A stored look may lack this kind and the next; publicSocial then fills in null.
   */
  max?: string | null;
  tiktok?: string | null;
}

interface StoryWords {
  title: string;
  text: string;
}

/** The look as staff set it. The records go by model id, and by story id. */
export interface AppLook {
  show3d: boolean;
  homeBikes: Record<string, { mediaId: string | null; hideBuiltIn: boolean }>;
  pickerBikes: Record<string, { mediaIds: string[]; hideBuiltIn: boolean }>;
  stories: Record<string, StoryWords & { mediaId: string | null; thumbId: string | null }>;
  social: SocialLinks;
  hiddenStories: string[];
}

/** The look as riders get it: paths of photos in place of their ids. */
export interface PublicLook {
  homePhotoUrl: null;
  show3d: boolean;
  homeBikes: Record<string, { photoUrl: string | null; hideBuiltIn: boolean }>;
  bikes: Record<string, string[]>;
  /**
   * Model ids whose built-in picture is hidden in the picker. An id can stand here and in bikes at
   * once.
   */
  pickerHidden: string[];
  stories: Record<string, StoryWords & { mediaUrl: string | null; thumbUrl: string | null }>;
  social: SocialLinks;
  /**
   * Absent from EMPTY_PUBLIC_LOOK, but toPublicLook always sets it, if only to an empty list.
   */
  hiddenStories?: string[];
}

/**
 * Readonly guards just the top level, and a spread copies just that level, so the nested records
 * stay shared: replace them, don't write into them.
 */
export const DEFAULT_LOOK: Readonly<AppLook> = {
  show3d: true,
  homeBikes: {},
  pickerBikes: {},
  stories: {},
  social: EMPTY_SOCIAL,
  hiddenStories: [],
};

/** This very record means that no look has arrived yet; the server's is always another one. */
export const EMPTY_PUBLIC_LOOK: Readonly<PublicLook> = Object.freeze({
  homePhotoUrl: null,
  show3d: true,
  homeBikes: {},
  bikes: {},
  pickerHidden: [],
  stories: {},
  social: EMPTY_SOCIAL,
});

export function isLookStoryId(value: unknown): value is LookStoryId {
  return LOOK_STORY_IDS.some((id) => id === value);
}

/**
 * Encoding keeps an id within one path segment: "a/b" gives /media/a%2Fb.
 */
const mediaPath = (id: string) => `/media/${encodeURIComponent(id)}`;
const mediaPathOrNull = (id: string | null) => (id === null ? null : mediaPath(id));

export function toPublicLook(look: AppLook): PublicLook {
  // Read once for two results: photos go to bikes and hidden flags to pickerHidden, each with its
  // own filter.
  const pickerBikes = Object.entries(look.pickerBikes);
  return {
    homePhotoUrl: null,
    show3d: look.show3d,
    homeBikes: Object.fromEntries(
      Object.entries(look.homeBikes)
        .filter(([, bike]) => bike.mediaId !== null || bike.hideBuiltIn)
        .map(([id, { mediaId, hideBuiltIn }]) => [
          id,
          { photoUrl: mediaPathOrNull(mediaId), hideBuiltIn },
        ]),
    ),
    bikes: Object.fromEntries(
      pickerBikes
        .filter(([, bike]) => bike.mediaIds.length > 0)
        .map(([id, bike]) => [id, bike.mediaIds.map(mediaPath)]),
    ),
    pickerHidden: pickerBikes.filter(([, bike]) => bike.hideBuiltIn).map(([id]) => id),
    stories: publicStories(look.stories),
    social: publicSocial(look.social),
    hiddenStories: [...(look.hiddenStories ?? [])],
  };
}

/**
 * Walks the known ids, not the stored keys, so a retired story such as offer-old never reaches
 * riders and the order is fixed.
 */
function publicStories(stories: AppLook['stories']): PublicLook['stories'] {
  return Object.fromEntries(
    LOOK_STORY_IDS.flatMap((id) => {
      const story = stories[id];
      if (!story) return [];
      const { title, text, mediaId, thumbId } = story;
      const media = {
        mediaUrl: mediaPathOrNull(mediaId),
        thumbUrl: mediaPathOrNull(thumbId ?? mediaId),
      };
      // flatMap removes one level of arrays, so the outer brackets keep the id and its story
      // together as a pair.
      return [[id, { title, text, ...media }]];
    }),
  );
}

function publicSocial(social: AppLook['social']): PublicLook['social'] {
  const links = SOCIAL_KINDS_ALL.map((kind) => {
    const link = social[kind];
    // A stored link that no longer passes, such as one with http, becomes null here instead of
    // failing the whole look.
    return [kind, typeof link === 'string' ? normalizeSocialUrl(kind, link) : null];
  });
  return { ...EMPTY_SOCIAL, ...Object.fromEntries(links) };
}
