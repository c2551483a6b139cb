import { randomUUID } from 'node:crypto';
import { BIKE_VARIANTS } from '@tavo/domain/bikes';
import { type ContentInput, validateContentInput } from '@tavo/domain/content-input';
import type { Park } from '../../park';
import { found, Refusal } from '../../server/refusal';
import { toEverybody } from '../../telling/events';
import { type Publication, publications } from './records';

const MODEL_IDS = BIKE_VARIANTS.map(({ id }) => id);

export const publicationOf = (park: Park, id: string) =>
  found(publications(park).find((item) => item.id === id));

/** Staff hear it too: news of a move are for everybody. */
export const tellOfContent = (park: Park) => park.events.send(toEverybody, 'content.changed');

export function checkedInput(park: Park, body: unknown): ContentInput {
  const checked = validateContentInput(body, park.clock.now(), MODEL_IDS);
  if (!checked.ok) throw new Refusal(400, 'invalid', { fields: checked.errors });
  return checked.value;
}

export function publish(park: Park, input: ContentInput): Publication {
  const now = park.clock.now();
  const item: Publication = {
    ...input,
    id: randomUUID(),
    createdAt: now,
    updatedAt: now,
    removedAt: null,
    notifiedAt: null,
    viewedBy: new Set(),
    clickedBy: new Set(),
  };
  publications(park).push(item);
  tellOfContent(park);
  return item;
}

export function removePublication(park: Park, id: string): Publication {
  const item = publicationOf(park, id);
  item.removedAt ??= park.clock.now();
  item.updatedAt = park.clock.now();
  tellOfContent(park);
  return item;
}
