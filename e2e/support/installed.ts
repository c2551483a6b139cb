import type { Page } from '@playwright/test';

/** The installed app has this build number; a browser has none of its own. */
export const installed = (page: Page, build: number) =>
  page.addInitScript((number) => {
    Object.assign(window, { process: { env: { EXPO_PUBLIC_WEB_BUILD_NUMBER: number } } });
  }, String(build));
