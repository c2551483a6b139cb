import { randomUUID } from 'node:crypto';
import type { StaffFeedItem } from '@tavo/contract/schemas/staff-feed';
import type { Park } from '../park';
import { addNewestFirst } from '../records/newest-first';
import { toAccount, toStaff } from './events';

export interface FeedItem extends Omit<StaffFeedItem, 'unread'> {
  /** The rider whom the item names: it goes when the account does. */
  riderId?: string;
  /** The account ids of the members who have read it. */
  readBy: Set<string>;
}

type News = Omit<FeedItem, 'id' | 'revision' | 'createdAt' | 'readBy'>;

/** Puts an item into the staff's feed. It pushes nothing: that is `pushTo`. */
export function addFeedItem(park: Park, news: News): FeedItem {
  const item: FeedItem = {
    ...news,
    id: randomUUID(),
    revision: randomUUID(),
    createdAt: park.clock.now(),
    readBy: new Set(),
  };
  addNewestFirst(park.staffFeed, item, ({ createdAt }) => createdAt);
  park.events.send(toStaff, 'feed.updated');
  return item;
}

/** Reads the items for one member, and tells his other devices; answers nothing new with silence. */
export function readFeedItems(park: Park, memberId: string, isSeen: (item: FeedItem) => boolean) {
  const fresh = park.staffFeed.filter((item) => !item.readBy.has(memberId) && isSeen(item));
  for (const { readBy } of fresh) readBy.add(memberId);
  if (fresh.length > 0) park.events.send(toAccount(memberId), 'feed.read');
}
