/*
 * Serves the app's look to anybody and lets staff who may publish content edit it section by
 * section. Each edit goes through one save helper: it checks the member, applies the change to the
 * shared look object, writes the audit entry, tells the streams and answers with the whole look.
 * The checks of models, stories, photos and links throw inside the change, so a refused edit
 * leaves no audit entry and sends no event.
 */
import { LOOK_PATHS } from '@tavo/contract/look';
import {
  AppLook,
  LookBikeBody,
  LookHomeBikeBody,
  LookHomeBody,
  LookSocialBody,
  LookStoryBody,
  LookStoryHiddenBody,
  PublicLook,
} from '@tavo/contract/schemas/look';
import { checkBody } from '@tavo/domain/field-checks';
import { isLookStoryId, LOOK_TEXT_MAX, LOOK_TITLE_MAX, toPublicLook } from '@tavo/domain/look';
import { normalizeSocialUrl, SOCIAL_KINDS_ALL } from '@tavo/domain/social-links';
import type { FastifyRequest } from 'fastify';
import type { Routes } from '../../area';
import { staffOf } from '../../server/guard';
import { fieldRefusal, valid } from '../../server/refusal';
import { writeAudit } from '../../telling/audit';
import { MODEL_IDS, tellOfContent } from './publishing';
import { checkUploaded, look, photos } from './records';

const response = { 200: AppLook };

export const lookRoutes: Routes = (app, park) => {
  /** `change` refuses before it writes. */
  function save(request: FastifyRequest, section: string, change: (current: AppLook) => void) {
    // The permission comes first, so a member without it learns nothing about whether the body was
    // valid.
    const member = staffOf(park, request, 'publishContent');
    // The change edits the stored object in place, so a callback that wrote before its last check
    // would leave half an edit behind.
    change(look(park));
    writeAudit(park, member, 'look.update', { details: { section } });
    tellOfContent(park);
    return look(park);
  }

  app.get(LOOK_PATHS.public, { schema: { response: { 200: PublicLook } } }, async () => ({
    ...toPublicLook(look(park)),
    parkPhone: park.phone,
  }));

  app.get(LOOK_PATHS.admin, { schema: { response } }, async (request) => {
    staffOf(park, request, 'publishContent');
    return look(park);
  });

  app.post(LOOK_PATHS.home, { schema: { body: LookHomeBody, response } }, async (request) =>
    save(request, 'home', (current) => {
      current.show3d = request.body.show3d;
    }),
  );

  app.post(LOOK_PATHS.homeBike, { schema: { body: LookHomeBikeBody, response } }, async (request) =>
    save(request, 'homeBike', ({ homeBikes }) => {
      const { modelId, ...bike } = request.body;
      checkModel(modelId);
      checkUploaded(photos(park), { mediaId: bike.mediaId });
      // The entry is replaced as a whole and doesn't merge with the model's earlier one.
      homeBikes[modelId] = bike;
    }),
  );

  app.post(LOOK_PATHS.bike, { schema: { body: LookBikeBody, response } }, async (request) =>
    save(request, 'bike', ({ pickerBikes }) => {
      const { modelId, ...bike } = request.body;
      checkModel(modelId);
      // The ids are checked one at a time under the same key, so a refusal names the mediaIds
      // field whichever photo is absent.
      for (const id of bike.mediaIds) checkUploaded(photos(park), { mediaIds: id });
      pickerBikes[modelId] = bike;
    }),
  );

  app.post(LOOK_PATHS.social, { schema: { body: LookSocialBody, response } }, async (request) =>
    save(request, 'social', ({ social }) => Object.assign(social, checkedLinks(request.body))),
  );

  app.post(LOOK_PATHS.story, { schema: { body: LookStoryBody, response } }, async (request) =>
    save(request, 'story', ({ stories }) => {
      const { id, story } = request.body;
      checkStory(id);
      // A null story removes the override for this id; there are no words or photos to check then.
      if (story === null) return void delete stories[id];
      const { mediaId, thumbId } = story;
      checkUploaded(photos(park), { mediaId, thumbId });
      stories[id] = { ...checkedWords(story), mediaId, thumbId };
    }),
  );

  app.post(
    LOOK_PATHS.storyHidden,
    { schema: { body: LookStoryHiddenBody, response } },
    async (request) =>
      save(request, 'storyHidden', (current) => {
        const { id, hidden } = request.body;
        checkStory(id);
        // The id is taken out before it is added back, so hiding twice doesn't list it twice: [a,
        // b] with a hidden again becomes [b, a], and with a shown becomes [b].
        const others = current.hiddenStories.filter((other) => other !== id);
        current.hiddenStories = hidden ? [...others, id] : others;
      }),
  );
};

function checkModel(id: string) {
  if (!MODEL_IDS.includes(id)) throw fieldRefusal('modelId', 'invalid');
}

function checkStory(id: string) {
  if (!isLookStoryId(id)) throw fieldRefusal('id', 'invalid');
}

/**
 * Title and text are checked together by the domain's rules; the text may be empty, the title has
 * no such allowance.
 */
const checkedWords = (story: unknown) =>
  valid(
    checkBody(story, (fields) => ({
      title: fields.text('title', LOOK_TITLE_MAX),
      text: fields.text('text', LOOK_TEXT_MAX, { mayBeEmpty: true }),
    })),
  );

/** A network that the body leaves out keeps its link. */
function checkedLinks(body: LookSocialBody): LookSocialBody {
  // The body is copied, so the normalized links don't alter the request.
  const links = { ...body };
  for (const kind of SOCIAL_KINDS_ALL) {
    const typed = body[kind];
    // A null passes through as it is and clears the stored link when the result is assigned over
    // it.
    if (typeof typed !== 'string') continue;
    links[kind] = normalizeSocialUrl(kind, typed);
    // A null from the normalizer means that the text is no link for this network, which is refused
    // so that it doesn't pass for a wish to clear the link.
    if (links[kind] === null) throw fieldRefusal(kind, 'invalid');
  }
  return links;
}
