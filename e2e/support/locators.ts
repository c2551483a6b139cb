import type { Locator, Page } from '@playwright/test';

/** By its whole name: "Отмена" is not "Отмена выдачи". */
export const button = (within: Page | Locator, name: string | RegExp) =>
  within.getByRole('button', { name, exact: true });

/** The open sheet; by its whole name where two can be open. */
export const sheet = (page: Page, name?: string) => page.getByRole('dialog', { name, exact: true });

/** By a part of its name, which also tells its badge. */
export const tab = (page: Page, name: string | RegExp) => page.getByRole('tab', { name });

export const radio = (page: Page, name: string | RegExp) => page.getByRole('radio', { name });

/** A figure of the office; its name ends with the value. */
export const tile = (page: Page, label: string) => page.getByLabel(new RegExp(`^${label}: `));
