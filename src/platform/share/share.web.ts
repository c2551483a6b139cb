/*
 * Shares through the browser's own dialog; the TypeError from a missing `navigator.share` reaches
 * the caller too.
 */
import type { ShareText } from './share.types';

export const shareText: ShareText = async (message, title) => {
  try {
    await navigator.share({ text: message, title });
  } catch (error) {
    const wasClosed = error instanceof DOMException && error.name === 'AbortError';
    if (!wasClosed) throw error;
  }
};
