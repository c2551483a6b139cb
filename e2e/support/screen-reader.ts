import { expect, type Page, type Request } from '@playwright/test';
import axeCore from 'axe-core';

const RULES = [
  'aria-command-name',
  'aria-dialog-name',
  'aria-input-field-name',
  'aria-progressbar-name',
  'aria-required-attr',
  'aria-roles',
  'aria-tab-name',
  'aria-toggle-field-name',
  'aria-valid-attr-value',
  'button-name',
  'image-alt',
  'input-button-name',
  'label',
  'link-name',
  'role-img-alt',
  'svg-img-alt',
];

const SPINNER = '[role=progressbar]:not([aria-valuenow])';

/** A `Pressable` that was given no role: axe sees no control in it, and so asks for no name. */
const WITHOUT_ROLE = 'div[tabindex="0"]:not([role])';

/** Ask before the first `goto`: it follows the page's calls, to know when a screen has loaded. */
export function screenReader(page: Page) {
  const underWay = new Set<Request>();
  page.on('request', (request) => {
    if (!request.url().endsWith('/events')) underWay.add(request);
  });
  page.on('requestfinished', (request) => underWay.delete(request));
  page.on('requestfailed', (request) => underWay.delete(request));

  const elements = () => page.locator('body *').count();
  const loading = page.locator(SPINNER).or(page.getByText(/^Загру(зка|жаем).*…/));

  async function expectLoaded() {
    expect([...underWay].map((request) => request.url())).toEqual([]);
    expect(await loading.filter({ visible: true }).count(), 'signs of loading').toBe(0);
  }

  /** A reading counts if the screen neither loaded at its end nor grew while it was taken. */
  async function readAtRest() {
    let faults: string[] = [];
    await expect(async () => {
      await expectLoaded();
      const before = await elements();
      faults = await faultsOn(page);
      await expectLoaded();
      expect(await elements(), 'elements').toBe(before);
    }).toPass({ intervals: [100], timeout: 30_000 });
    return faults;
  }

  return {
    async expectAllNamed() {
      expect(await readAtRest(), 'what a screen reader cannot name').toEqual([]);
    },
  };
}

declare const axe: typeof axeCore;

async function faultsOn(page: Page): Promise<string[]> {
  // Once for each document: loading it takes ten times as long as the reading.
  if (!(await page.evaluate(() => 'axe' in window))) await page.evaluate(axeCore.source);
  const violations = await page.evaluate(async (rules) => {
    const found = await axe.run({ runOnly: rules, resultTypes: ['violations'], iframes: false });
    return found.violations.flatMap(({ id, nodes }) =>
      nodes.map(({ html }) => [id, html] as const),
    );
  }, RULES);
  const withoutRole = await page
    .locator(WITHOUT_ROLE)
    .filter({ visible: true })
    .evaluateAll((all) => all.map((element) => element.outerHTML));
  return [
    ...violations.map(([id, html]) => `${id}: ${brief(html)}`),
    ...withoutRole.map((html) => `no role: ${brief(html)}`),
  ];
}

const brief = (html: string) => html.replace(/ (class|style)="[^"]*"/g, '').slice(0, 200);
