import type { AdminContent } from '@tavo/contract/schemas/content';
import type { AppLook } from '@tavo/contract/schemas/look';
import { DEFAULT_LOOK } from '@tavo/domain/look';
import { ownRecords } from '../../area';
import type { Photo } from '../../server/images';

/** A story, offer or banner, and the accounts that it has reached. */
export type Publication = Omit<AdminContent, 'state'> & {
  viewedBy: Set<string>;
  clickedBy: Set<string>;
};

/** In the order that riders see them. */
export const publications = ownRecords<Publication[]>(() => []);

/** By media id. */
export const photos = ownRecords(() => new Map<string, Photo>());

/** By media id; only the signed-in get these. */
export const relocationPhotos = ownRecords(() => new Map<string, Photo>());

export const look = ownRecords<AppLook>(() => structuredClone(DEFAULT_LOOK));
