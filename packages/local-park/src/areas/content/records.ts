import type { AdminContent } from '@tavo/contract/schemas/content';
import type { AppLook } from '@tavo/contract/schemas/look';
import { DEFAULT_LOOK } from '@tavo/domain/look';
import { ownRecords } from '../../area';
import type { Photo } from '../../server/images';
import { fieldRefusal } from '../../server/refusal';

/** A story, offer or banner, and the accounts that it has reached. */
export type Publication = Omit<AdminContent, 'state'> & {
  /** Whether it was live when the streams last heard of it. */
  toldLive: boolean;
  viewedBy: Set<string>;
  clickedBy: Set<string>;
};

/** The newest first. */
export const publications = ownRecords<Publication[]>(() => []);

/** By media id. */
export const photos = ownRecords(() => new Map<string, Photo>());

/** By media id; only the signed-in get these. */
export const relocationPhotos = ownRecords(() => new Map<string, Photo>());

/** Refuses the first of these fields that names a photo which isn't on the shelf. */
export function checkUploaded(shelf: Map<string, Photo>, ids: Record<string, string | null>) {
  for (const [field, id] of Object.entries(ids)) {
    if (id !== null && !shelf.has(id)) throw fieldRefusal(field, 'invalid');
  }
}

export const look = ownRecords<AppLook>(() => structuredClone(DEFAULT_LOOK));
