/*
 * Describes how the app's look is set: bike photos, stories and social links. `AppLook` keeps
 * media ids, `PublicLook` has paths in their place, and the smaller bodies each change one part,
 * so an edit to one model or story needn't send the rest. Ids in those bodies must be UUIDs, while
 * the stored look accepts any string.
 */
import Type, { type Static } from 'typebox';
import { closed, nullable, optionalNull, Uuid } from './common';

/**
 * Used for what is read back, so it has no length cap; links coming in use `link`, which stops at
 * 300 characters.
 */
const text = nullable(Type.String());

export const SocialLinks = closed({
  instagram: text,
  telegram: text,
  vk: text,
  max: Type.Optional(text),
  tiktok: Type.Optional(text),
});
export type SocialLinks = Static<typeof SocialLinks>;

export const LookStory = closed({
  title: Type.String(),
  text: Type.String(),
  mediaId: text,
  thumbId: text,
});
export type LookStory = Static<typeof LookStory>;

/**
 * The 40-character cap equals that of `storyId`, so any story that can be hidden by id fits in
 * this list. An eleventh hidden story would make the whole look invalid.
 */
const hiddenStories = Type.Array(Type.String({ maxLength: 40 }), { maxItems: 10 });

/** The records go by model id, and by story id. */
export const AppLook = closed({
  show3d: Type.Boolean(),
  homeBikes: Type.Record(Type.String(), closed({ mediaId: text, hideBuiltIn: Type.Boolean() })),
  pickerBikes: Type.Record(
    Type.String(),
    closed({ mediaIds: Type.Array(Type.String()), hideBuiltIn: Type.Boolean() }),
  ),
  stories: Type.Record(Type.String(), LookStory),
  social: SocialLinks,
  hiddenStories,
});
export type AppLook = Static<typeof AppLook>;

/** The look as riders get it: paths of photos in place of their ids. */
export const PublicLook = closed({
  homePhotoUrl: Type.Null(),
  show3d: Type.Boolean(),
  homeBikes: Type.Record(Type.String(), closed({ photoUrl: text, hideBuiltIn: Type.Boolean() })),
  bikes: Type.Record(Type.String(), Type.Array(Type.String())),
  pickerHidden: Type.Array(Type.String()),
  stories: Type.Record(
    Type.String(),
    closed({ title: Type.String(), text: Type.String(), mediaUrl: text, thumbUrl: text }),
  ),
  social: SocialLinks,
  parkPhone: optionalNull(Type.String({ pattern: '^[0-9]{10}$' })),
  hiddenStories: Type.Optional(hiddenStories),
});
/**
 * `homePhotoUrl` must be present and can only be null, so readers need another source for the
 * photo, such as `homeBikes`. `parkPhone` is exactly ten digits with no plus sign or country code,
 * which a dialling link would have to add.
 */
export type PublicLook = Static<typeof PublicLook>;

const modelId = Type.String({ maxLength: 32 });
const storyId = Type.String({ maxLength: 40 });
const link = nullable(Type.String({ maxLength: 300 }));

export const LookHomeBody = closed({ show3d: Type.Boolean() });
export type LookHomeBody = Static<typeof LookHomeBody>;

/**
 * `mediaId` must be given: null says there is no photo of one's own. `hideBuiltIn` is separate, so
 * both states of the built-in picture can be sent with or without a photo.
 */
export const LookHomeBikeBody = closed({
  modelId,
  mediaId: nullable(Uuid),
  hideBuiltIn: Type.Boolean(),
});
export type LookHomeBikeBody = Static<typeof LookHomeBikeBody>;

/** Replaces the model's whole list of photos. */
export const LookBikeBody = closed({
  modelId,
  mediaIds: Type.Array(Uuid, { maxItems: 6 }),
  hideBuiltIn: Type.Boolean(),
});
/**
 * The order of `mediaIds` is kept by the array, and up to six fit. An empty list is valid and
 * leaves the model with no photos of its own.
 */
export type LookBikeBody = Static<typeof LookBikeBody>;

/**
 * The first three links must always be sent, null included, while `max` and `tiktok` may be
 * absent, so a body without them still validates.
 */
export const LookSocialBody = closed({
  instagram: link,
  telegram: link,
  vk: link,
  max: Type.Optional(link),
  tiktok: Type.Optional(link),
});
export type LookSocialBody = Static<typeof LookSocialBody>;

/** A null story brings the built-in one back. */
export const LookStoryBody = closed({
  id: storyId,
  story: nullable(
    closed({
      title: Type.String({ maxLength: 200 }),
      text: Type.String({ maxLength: 2000 }),
      mediaId: nullable(Uuid),
      thumbId: nullable(Uuid),
    }),
  ),
});
export type LookStoryBody = Static<typeof LookStoryBody>;

/**
 * Hiding goes by id apart from the story's text, so a story can be hidden and shown again without
 * sending its content.
 */
export const LookStoryHiddenBody = closed({ id: storyId, hidden: Type.Boolean() });
export type LookStoryHiddenBody = Static<typeof LookStoryHiddenBody>;
