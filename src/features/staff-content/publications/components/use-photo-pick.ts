/*
 * Runs a photo pick as an action, so that busy covers it and a failure ends in a toast. An empty
 * result, such as null from a closed gallery, never reaches onPicked.
 */
import { useAction } from '@/core/use-action';
import type { UploadedPhoto } from '../content-calls';
import { toastContentFailure } from '../content-failure';

export interface PhotoPick {
  busy: boolean;
  start: () => void;
}

export function usePhotoPick(
  pick: () => Promise<UploadedPhoto | null>,
  onPicked: (photo: UploadedPhoto) => void,
): PhotoPick {
  const { busy, run } = useAction();

  async function start() {
    const photo = await run(pick, { onFailure: toastContentFailure });
    if (photo) onPicked(photo);
  }

  return { busy, start: () => void start() };
}
