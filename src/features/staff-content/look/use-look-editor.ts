import type { AppLook } from '@tavo/contract/schemas/look';
import { useRef } from 'react';
import { useAction } from '@/core/use-action';
import { useLoad } from '@/core/use-load';
import { toastContentFailure } from '@/features/staff-content/publications/content-failure';
import { useOnReturn } from '@/ui/navigation/use-on-return';
import { showToast } from '@/ui/sheets/toast-store';
import { pickModelPhoto } from '../publications/content-calls';
import { fetchLook } from './look-calls';
import { lookFailureText } from './look-failure';

/** One save and one upload at a time; each goes on to its end when the screen has closed. */
export function useLookEditor() {
  const load = useLoad(fetchLook, 'look');
  const saving = useAction();
  const uploading = useAction();
  const saveUnderWay = useRef<Promise<void> | null>(null);
  useOnReturn(load.reload);

  /** `call` gets the look as it is now, so that it undoes nothing; null when it has saved nothing. */
  function save(call: (latest: AppLook) => Promise<AppLook | null>, doneText: string) {
    async function send() {
      const latest = await fetchLook();
      const saved = await call(latest);
      load.updateData(() => saved ?? latest);
      if (saved) showToast(doneText, 'ok');
    }
    function onFailure(error: unknown) {
      showToast(lookFailureText(error), 'error');
      // The park may have done it all the same.
      void load.reload();
    }
    saveUnderWay.current ??= saving.run(send, { onFailure }).finally(() => {
      saveUnderWay.current = null;
    });
  }

  function upload(modelId: string, place: (mediaId: string) => void) {
    if (saveUnderWay.current) return;
    void uploading.run(
      async () => {
        const photo = await pickModelPhoto();
        if (!photo) return;
        while (saveUnderWay.current) await saveUnderWay.current;
        place(photo.mediaId);
      },
      { name: modelId, onFailure: toastContentFailure },
    );
  }

  return { load, isSaving: saving.busy, uploadingModel: uploading.running, save, upload };
}

export type LookEditor = ReturnType<typeof useLookEditor>;
