/*
 * Lets a signed-in rider show or hide the club card, prepare and publish it, and withdraw what was
 * published. The handlers change the stored card and leave the rules of preparing and publishing
 * to the publication module. Reading, showing or hiding, and publishing answer with one view,
 * built from the stored card and the current profile after the change is made.
 */
import { CLUB_CARD_PATH } from '@tavo/contract/club-card';
import {
  ClubBadgeVisibility,
  ClubCardQuery,
  MyClubCard,
  PrepareClubCard,
  PreparedClubCard,
  PublishClubCard,
} from '@tavo/contract/schemas/club-card';
import { EmptyRecord } from '@tavo/contract/schemas/common';
import type { FastifyRequest } from 'fastify';
import type { Routes } from '../../area';
import type { Park } from '../../park';
import { riderOf } from '../../server/guard';
import { cardLink, CONSENT_TEXT, CONSENT_VERSION, prepareCard, publishCard } from './publication';
import { byField, clubCards, previewOf, proofsOf, showCard } from './records';

/** The app takes only links to the site that it knows, and an emulator knows it by another name. */
const siteOf = ({ protocol, host }: FastifyRequest) => `${protocol}://${host}`;

export const clubCardRoutes: Routes = (app, park) => {
  app.get(
    CLUB_CARD_PATH,
    { schema: { querystring: ClubCardQuery, response: { 200: MyClubCard } } },
    async (request) => {
      // The two badge fields are taken out of the view and go back in just for a caller that asks
      // for them with the badge query.
      const { badgeVisible, badgeUrl, ...card } = cardView(park, request);
      return request.query.badge ? { ...card, badgeVisible, badgeUrl } : card;
    },
  );

  app.post(
    `${CLUB_CARD_PATH}/visibility`,
    { schema: { body: ClubBadgeVisibility, response: { 200: MyClubCard } } },
    async (request) => {
      const rider = riderOf(park, request);
      // Hiding drops the whole record, with its publication and draft. Showing the card again
      // later makes a new token, so the earlier link doesn't come back.
      if (request.body.visible) showCard(park, rider);
      else clubCards(park).delete(rider.id);
      return cardView(park, request);
    },
  );

  app.post(
    `${CLUB_CARD_PATH}/prepare`,
    { schema: { body: PrepareClubCard, response: { 200: PreparedClubCard } } },
    async (request) => prepareCard(park, riderOf(park, request), siteOf(request), request.body),
  );

  app.post(
    CLUB_CARD_PATH,
    { schema: { body: PublishClubCard, response: { 200: MyClubCard } } },
    async (request) => {
      publishCard(park, riderOf(park, request), request.body);
      return cardView(park, request);
    },
  );

  app.delete(CLUB_CARD_PATH, { schema: { response: { 200: EmptyRecord } } }, async (request) => {
    const card = clubCards(park).get(riderOf(park, request).id);
    // The record and its token stay, so the badge remains visible under the same link. A rider
    // without a card gets the same empty answer.
    if (card) Object.assign(card, { publication: null, draft: null });
    return {};
  });
};

function cardView(park: Park, request: FastifyRequest): MyClubCard {
  const rider = riderOf(park, request);
  const card = clubCards(park).get(rider.id);
  const link = card ? cardLink(siteOf(request), card.token) : null;
  const publication = card?.publication ?? null;
  // With no card, both url and badgeUrl are null. A shown card without a publication has a
  // badgeUrl but a null url; once published, both hold the same link.
  return {
    published: publication !== null,
    url: publication && link,
    fields: publication?.fields ?? byField(() => false),
    badgeVisible: card !== undefined,
    badgeUrl: link,
    publicationAvailable: true,
    preview: previewOf(park, rider),
    previewProofs: proofsOf(park, rider),
    consentVersion: CONSENT_VERSION,
    consentText: CONSENT_TEXT,
    conditions: '',
    acceptedAt: publication?.acceptedAt ?? null,
    publicData: publication?.publicData ?? null,
  };
}
