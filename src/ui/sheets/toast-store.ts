import { createStore } from 'zustand/vanilla';

export type ToastTone = 'ok' | 'error';

export interface Toast {
  text: string | null;
  tone: ToastTone;
  /** Tells apart two toasts with the same text. */
  id: number;
}

export const toastStore = createStore<Toast>(() => ({ text: null, tone: 'ok', id: 0 }));

/** The newest toast takes the place of the one on screen. */
export function showToast(text: string, tone: ToastTone = 'ok'): void {
  toastStore.setState(({ id }) => ({ text, tone, id: id + 1 }));
}

/** The one on screen, or none if a newer one has taken the place of `id`. */
export function hideToast(id = toastStore.getState().id): void {
  if (toastStore.getState().id === id) toastStore.setState({ text: null });
}
