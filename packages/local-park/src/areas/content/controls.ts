/*
 * Gives tests and journeys a short way to publish, remove and list content and to switch the 3D
 * look, through the same checks and events that staff changes use.
 */
import type { Park } from '../../park';
import { checkedInput, publish, removePublication, tellOfContent } from './publishing';
import { look, publications } from './records';
import { type Sample, sampleInput } from './samples';

export const contentControls = (park: Park) => ({
  /** Answers the new item's id. */
  publish: (sample: Sample) => publish(park, checkedInput(park, sampleInput(park, sample))).id,
  unpublish: ({ id }: { id: string }) => void removePublication(park, id),
  /** The ids by title. */
  publications: () => Object.fromEntries(publications(park).map(({ id, title }) => [title, id])),
  show3d({ on }: { on: boolean }) {
    // This writes the look directly, so the streams must be told here.
    look(park).show3d = on;
    tellOfContent(park);
  },
});
