import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import type { ContentInput } from '@tavo/domain/content-input';
import type { Park } from '../../park';
import { photos, relocationPhotos } from './records';

export type Sample = Partial<ContentInput> &
  Pick<ContentInput, 'title'> & {
    /** One of the app's own story pictures. */
    photo?: 'front' | 'side' | 'street';
  };

/** A whole input from the little that a seed or a journey says: a story, live from now on. */
export function sampleInput(park: Park, { photo, ...given }: Sample): ContentInput {
  const shelf = given.relocation ? relocationPhotos(park) : photos(park);
  const upload = (file: string) => {
    const id = randomUUID();
    const path = fileURLToPath(new URL(`../../../../../assets/stories/${file}`, import.meta.url));
    shelf.set(id, { data: readFileSync(path), contentType: 'image/webp' });
    return id;
  };
  return {
    kind: 'story',
    text: '',
    mediaId: photo ? upload(`tavo-bike-${photo}.webp`) : null,
    thumbId: photo ? upload(`tavo-bike-${photo}-thumb.webp`) : null,
    cta: null,
    promo: null,
    startsAt: park.clock.now(),
    endsAt: null,
    draft: false,
    notify: false,
    ...given,
  };
}
