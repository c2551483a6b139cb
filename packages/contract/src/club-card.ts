export const CLUB_CARD_PATH = '/me/club-card';

/** The details that a public card can show, in its order. */
export const CLUB_FIELDS = ['surname', 'name', 'code', 'bike'] as const;
export type ClubField = (typeof CLUB_FIELDS)[number];
