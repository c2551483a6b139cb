import type { Locator, Page } from '@playwright/test';

/** By its whole name: "Отмена" is not "Отмена выдачи". */
export const button = (within: Page | Locator, name: string | RegExp) =>
  within.getByRole('button', { name, exact: true });
