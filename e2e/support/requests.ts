import type { Page } from '@playwright/test';

/** The bodies that the page posts to the path from now on. */
export function postedTo(page: Page, path: string) {
  const bodies: unknown[] = [];
  page.on('request', (request) => {
    const isIt = request.method() === 'POST' && request.url().endsWith(path);
    if (isIt) bodies.push(request.postDataJSON());
  });
  return bodies;
}
