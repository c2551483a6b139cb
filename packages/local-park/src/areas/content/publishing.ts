/*
 * Holds the rules for publishing, changing, removing and restoring content, used by the routes,
 * the controls and the seeds. Input is checked as a whole before it reaches a stored item. Each
 * write then ends in one announcing step, which records whether the item is live, tells the
 * streams and, when due, notifies riders. The clock can also start or end an item with no write at
 * all, so the due work compares the recorded state with the present one and announces the
 * difference.
 */
import { randomUUID } from 'node:crypto';
import type { AdminContent, ContentBody } from '@tavo/contract/schemas/content';
import { BIKE_VARIANTS } from '@tavo/domain/bikes';
import { contentState, isLive } from '@tavo/domain/content';
import { type ContentInput, validateContentInput } from '@tavo/domain/content-input';
import type { Park } from '../../park';
import { addNewestFirst } from '../../records/newest-first';
import { fieldRefusal, found, Refusal, valid } from '../../server/refusal';
import { toEverybody } from '../../telling/events';
import { notifyRider } from '../../telling/notifications';
import { checkUploaded, photos, type Publication, publications, relocationPhotos } from './records';

export const MODEL_IDS: readonly string[] = BIKE_VARIANTS.map(({ id }) => id);

export const publicationOf = (park: Park, id: string) =>
  found(publications(park).find((item) => item.id === id));

/** The one order of riders and staff: pinned first, then the newest. */
export const inShownOrder = (park: Park) =>
  [...publications(park)].sort((a, b) => Number(b.pinned ?? false) - Number(a.pinned ?? false));

/**
 * Turns a stored item back into input, so that a partial change can be laid over it and checked as
 * a whole; the optional pinned and relocation get their defaults here.
 */
function inputOf(item: Publication): ContentInput {
  const { kind, title, text, mediaId, thumbId, cta, promo, startsAt, endsAt } = item;
  const { draft, notify, pinned = false, relocation = null } = item;
  return {
    ...{ kind, title, text, mediaId, thumbId, cta, promo, startsAt, endsAt },
    ...{ draft, notify, pinned, relocation },
  };
}

export function staffViewOf(park: Park, item: Publication): AdminContent {
  const { id, createdAt, updatedAt, removedAt, notifiedAt } = item;
  // The state depends on the clock, so it is worked out for each answer and not stored.
  const state = contentState(item, park.clock.now());
  return { ...inputOf(item), id, createdAt, updatedAt, removedAt, notifiedAt, state };
}

/** Staff hear it too: news of a move are for everybody. */
export const tellOfContent = (park: Park) => park.events.send(toEverybody, 'content.changed');

export function checkedInput(park: Park, body: unknown): ContentInput {
  const input = valid(validateContentInput(body, park.clock.now(), MODEL_IDS));
  // A move's photos are kept on their own shelf, so a photo uploaded for ordinary content is
  // refused in a move, and the other way round.
  const shelf = input.relocation ? relocationPhotos(park) : photos(park);
  checkUploaded(shelf, { mediaId: input.mediaId, thumbId: input.thumbId });
  return input;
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
    toldLive: false,
    viewedBy: new Set(),
    clickedBy: new Set(),
  };
  addNewestFirst(publications(park), item, ({ createdAt }) => createdAt);
  return announce(park, item);
}

export function changePublication(park: Park, id: string, change: ContentBody): Publication {
  const item = publicationOf(park, id);
  if (item.removedAt !== null) throw new Refusal(409, 'content_removed');
  // The change is merged before the check because some rules may span fields that the change
  // itself leaves out.
  return store(park, item, checkedInput(park, { ...inputOf(item), ...change }));
}

export function removePublication(park: Park, id: string): Publication {
  const item = publicationOf(park, id);
  if (item.removedAt !== null) throw new Refusal(409, 'already_removed');
  return store(park, item, { removedAt: park.clock.now() });
}

/** Live from now on, whatever it was before its removal: that is what staff are told. */
export function restorePublication(park: Park, id: string, endsAt: number | null): Publication {
  const item = publicationOf(park, id);
  const now = park.clock.now();
  if (endsAt !== null && endsAt <= now) throw fieldRefusal('endsAt', 'order');
  // An item that was due in three days starts now, while one that started twenty days ago keeps
  // its date.
  const startsAt = Math.min(item.startsAt, now);
  const input = checkedInput(park, { ...inputOf(item), startsAt, endsAt, draft: false });
  return store(park, item, { ...input, removedAt: null });
}

/** Tells of the items that the clock has started or ended. */
export function followClock(park: Park) {
  for (const item of publications(park)) {
    // Announcing updates toldLive, so each start or end is told once, however often this runs.
    if (item.toldLive !== isLive(item, park.clock.now())) announce(park, item);
  }
}

function store(park: Park, item: Publication, change: Partial<Publication>): Publication {
  // The item is changed in place, which keeps its view and click sets and its place in the list.
  return announce(park, Object.assign(item, change, { updatedAt: park.clock.now() }));
}

function announce(park: Park, item: Publication): Publication {
  item.toldLive = isLive(item, park.clock.now());
  tellOfContent(park);
  // The notice goes out at the first announcement that finds the item live: at publishing, or
  // later from followClock for a scheduled one. Since notifiedAt stays set, later edits or a
  // restoration don't notify again.
  if (item.toldLive && item.notify && item.notifiedAt === null) {
    item.notifiedAt = park.clock.now();
    const { id, title, text } = item;
    for (const rider of advertisedRiders(park)) {
      notifyRider(
        park,
        rider.id,
        { title, text, ref: { kind: 'content', id } },
        { advertising: true },
      );
    }
  }
  return item;
}

const advertisedRiders = (park: Park) =>
  park.accounts.riders().filter(({ rider }) => rider.consents.ads);
