/*
 * Keeps the reply templates of each park in a map and adds new ones to it, for the routes and the
 * seed alike.
 */
import { randomUUID } from 'node:crypto';
import type { ReplyTemplate } from '@tavo/contract/schemas/broadcasts';
import { ownRecords } from '../../area';
import type { Park } from '../../park';

/** By id, the oldest first. */
export const templatesOf = ownRecords(() => new Map<string, ReplyTemplate>());

export function addTemplate(park: Park, words: Pick<ReplyTemplate, 'title' | 'text'>) {
  const now = park.clock.now();
  // One reading of the clock serves both times, so a template that was never edited has equal
  // `createdAt` and `updatedAt`.
  const template = { ...words, id: randomUUID(), createdAt: now, updatedAt: now };
  templatesOf(park).set(template.id, template);
  return template;
}
