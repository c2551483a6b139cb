import { AxeBuilder } from '@axe-core/playwright';
import { expect, type Page, type Request } from '@playwright/test';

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
  let begun = 0;
  page.on('request', (request) => {
    if (request.url().endsWith('/events')) return;
    underWay.add(request);
    begun += 1;
  });
  page.on('requestfinished', (request) => underWay.delete(request));
  page.on('requestfailed', (request) => underWay.delete(request));

  const progress = async () => ({ elements: await page.locator('body *').count(), begun });
  const loading = page.locator(SPINNER).or(page.getByText(/^Загру(зка|жаем).*…/));

  /** A reading counts if the screen neither loaded nor grew while it was taken. */
  async function readAtRest() {
    let faults: string[] = [];
    await expect(async () => {
      expect([...underWay].map((request) => request.url())).toEqual([]);
      expect(await loading.filter({ visible: true }).count(), 'signs of loading').toBe(0);
      const before = await progress();
      faults = await faultsOn(page);
      expect(await progress()).toEqual(before);
    }).toPass({ intervals: [100], timeout: 30_000 });
    return faults;
  }

  return {
    async expectAllNamed() {
      expect(await readAtRest(), 'what a screen reader cannot name').toEqual([]);
    },
  };
}

async function faultsOn(page: Page): Promise<string[]> {
  // The legacy mode opens no second page, which only frames of other origins need.
  const { violations } = await new AxeBuilder({ page }).setLegacyMode().withRules(RULES).analyze();
  const withoutRole = await page
    .locator(WITHOUT_ROLE)
    .filter({ visible: true })
    .evaluateAll((all) => all.map((element) => element.outerHTML));
  return [
    ...violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${brief(html)}`)),
    ...withoutRole.map((html) => `no role: ${brief(html)}`),
  ];
}

const brief = (html: string) => html.replace(/ (class|style)="[^"]*"/g, '').slice(0, 200);
