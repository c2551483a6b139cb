export const CLUB_CARD_PATH = '/me/club-card';
