/*
 * Opens web pages in a new tab and gives every other address, such as `tel:`, to the current
 * window.
 */
import type { OpenLink } from './links.types';

export const openLink: OpenLink = async (url) => {
  if (!/^https?:/i.test(url)) {
    window.location.assign(url);
    return;
  }
  // With `noopener` as a feature, `open` would give null even on success, so the link back is cut
  // afterwards instead.
  const page = window.open(url, '_blank');
  if (!page) throw new Error('the browser did not open the page');
  page.opener = null;
};
