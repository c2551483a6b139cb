import type { AdminContent } from '@tavo/contract/schemas/content';

/** A story, offer or banner, and the accounts that it has reached. */
export type Publication = Omit<AdminContent, 'state'> & {
  viewedBy: Set<string>;
  clickedBy: Set<string>;
};

export interface Photo {
  data: Buffer;
  contentType: string;
}
