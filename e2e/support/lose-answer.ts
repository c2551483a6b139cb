import type { Route } from '@playwright/test';

/** The park has done what was asked, and the phone doesn't hear of it. */
export async function loseAnswer(route: Route) {
  await route.fetch();
  await route.abort();
}
