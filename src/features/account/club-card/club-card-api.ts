/*
 * Binds the club card's endpoints to the app's `request`, one function for each call the store
 * makes. Every function takes the access token first, so the store can hand it to `authorized`,
 * which supplies the token.
 */
import { CLUB_CARD_PATH } from '@tavo/contract/club-card';
import type {
  MyClubCard,
  PrepareClubCard,
  PreparedClubCard,
  PublishClubCard,
} from '@tavo/contract/schemas/club-card';
import type { Request } from '@/core/http/api-client';
import { withQuery } from '@/core/http/query';

/**
 * Shared by the calls that answer with a whole card. The badge fields are left out, since a server
 * that knows no badges doesn't send them.
 */
const CARD_KEYS = ['published', 'fields', 'preview', 'previewProofs', 'consentVersion'] as const;

export type ClubCardApi = ReturnType<typeof createClubCardApi>;

export function createClubCardApi(request: Request) {
  return {
    mine: (accessToken: string) =>
      request<MyClubCard>(withQuery(CLUB_CARD_PATH, { badge: 1 }), {
        accessToken,
        keys: CARD_KEYS,
      }),

    setVisibility: (accessToken: string, visible: boolean) =>
      request<MyClubCard>(`${CLUB_CARD_PATH}/visibility`, {
        accessToken,
        body: { visible },
        keys: CARD_KEYS,
      }),

    prepare: (accessToken: string, body: PrepareClubCard) =>
      request<PreparedClubCard>(`${CLUB_CARD_PATH}/prepare`, {
        accessToken,
        body,
        keys: ['draftId', 'documentHash', 'documentText'],
      }),

    publish: (accessToken: string, body: PublishClubCard) =>
      request<MyClubCard>(CLUB_CARD_PATH, { accessToken, body, keys: CARD_KEYS }),

    // Answers with no card, so the store works out the withdrawn one itself.
    revoke: (accessToken: string) => request(CLUB_CARD_PATH, { method: 'DELETE', accessToken }),
  };
}
