import type { AppLook } from '@tavo/contract/schemas/look';
import { useLayoutEffect, useRef } from 'react';
import { useAction } from '@/core/use-action';
import { useLoad } from '@/core/use-load';
import { toastContentFailure } from '@/features/staff-content/publications/content-failure';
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
  /** Also what is saved when the screen has closed. */
  const latest = useRef<AppLook | null>(null);

  useLayoutEffect(() => {
    latest.current = load.data;
  }, [load.data]);

  function save(call: () => Promise<AppLook>, doneText: string) {
    async function send() {
      const look = await call();
      latest.current = look;
      load.updateData(() => look);
      showToast(doneText, 'ok');
    }
    saveUnderWay.current ??= saving
      .run(send, { onFailure: (error) => showToast(lookFailureText(error), 'error') })
      .finally(() => {
        saveUnderWay.current = null;
      });
  }

  /** `place` gets the look as the saves made meanwhile have left it, so that it undoes none. */
  function upload(modelId: string, place: (look: AppLook, mediaId: string) => void) {
    if (!load.data || saveUnderWay.current) return;
    void uploading.run(
      async () => {
        const photo = await pickModelPhoto();
        if (!photo) return;
        while (saveUnderWay.current) await saveUnderWay.current;
        if (latest.current) place(latest.current, photo.mediaId);
      },
      { name: modelId, onFailure: toastContentFailure },
    );
  }

  return { load, isSaving: saving.busy, uploadingModel: uploading.running, save, upload };
}

export type LookEditor = ReturnType<typeof useLookEditor>;
