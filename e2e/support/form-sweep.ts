import type { Locator, Page, Route } from '@playwright/test';
import { ru } from '@/i18n';
import { button } from './locators';
import { expect, type Park, test } from './park';
import { seededPath } from './seeds';
import { signedIn } from './sign-in';

/** A button to press, texts to type into the fields of those names, or anything else. */
export type Step =
  string | RegExp | Record<string, string> | ((page: Page, park: Park) => Promise<unknown>);

/** Whether the page, as it is right now, tells of success. */
export type Sign = (page: Page) => Promise<boolean>;

export interface Form {
  /** The number that is signed in; null for nobody. */
  as: string | null;
  /** What the park needs beyond its seeds. */
  given?: (park: Park) => Promise<unknown>;
  /** A route, whose `[id]` is a seeded record's, or a way to find the path. */
  at: string | ((park: Park) => Promise<string>);
  /** Open the form and fill it in. */
  steps?: Step[];
  /** The button that sends. */
  send: string | RegExp | ((page: Page) => Locator);
  /** "PATCH /me"; a `*` stands for an id. */
  call: `${'POST' | 'PUT' | 'PATCH' | 'DELETE'} ${string}`;
  /** Such calls that rightly follow the first, like a photo's thumbnail. */
  followUps?: number;
  /** The form's own words, or a part of them, where it doesn't use the general ones. */
  failure?: string | RegExp;
  /** Only for a form that is meant to close or start over at a failure: the way back into it. */
  again?: Step[];
  /**
   * Only for a form that gives way to what it has made, shows the park's record again, or can't show
   * its success beside one more letter.
   */
  untouched?: true;
  /** Sends once more by itself when no answer has come. */
  repeats?: true;
  /** For what would hurt if the park did it twice. */
  once?: true;
  done: Sign;
}

export const checkbox = (name: string | RegExp) => (page: Page) =>
  front(page).getByRole('checkbox', { name });

export const radio = (name: string | RegExp) => (page: Page) =>
  front(page).getByRole('radio', { name });

export const toggle = (name: string | RegExp) => (page: Page) =>
  front(page).getByRole('switch', { name });

/** The first of a list's buttons of that name. */
export const first = (name: string | RegExp) => (page: Page) => button(front(page), name).first();

export const press = (locate: (page: Page) => Locator) => (page: Page) => locate(page).click();

/** For a sheet's button that has the name of the one that opened it. */
export const inSheet = (name: string | RegExp) => (page: Page) =>
  button(page.getByRole('dialog').last(), name);

/** The way into a form that is meant to close at a failure, as it does at a success. */
export const closing = (...steps: Step[]) => ({ steps, again: steps });

export const shows =
  (text: string | RegExp): Sign =>
  async (page) =>
    (await textsOn(page, 'page')).some((shown) => matches(shown, text));

export const hides =
  (text: string | RegExp): Sign =>
  async (page) =>
    !(await shows(text)(page));

export const finds =
  (locate: (page: Page) => Locator): Sign =>
  (page) =>
    locate(page).first().isVisible();

export const turns =
  (name: string, to: 'on' | 'off'): Sign =>
  async (page) =>
    (await toggle(name)(page).isChecked()) === (to === 'on');

export const leadsTo =
  (path: string): Sign =>
  async (page) =>
    new URL(page.url()).pathname === path;

export const closesSheet: Sign = async (page) => (await page.getByRole('dialog').count()) === 0;

/**
 * Neither reaches the park. The app can't tell a lost answer from a lost call; but had the park
 * done it, the event stream would rightly show the success, and leave nothing to send again.
 */
const LOST = {
  name: 'lost',
  text: ru.errors.network,
  answer: (call: Route) => call.abort('connectionreset'),
};
const FAULTS = [
  {
    name: 'refused',
    text: ru.errors.unknown,
    answer: (call: Route) => call.fulfill({ status: 400, json: { error: 'refused' } }),
  },
  LOST,
];

type Fault = (typeof FAULTS)[number];

const TOAST_GONE_MS = 3000;
const OFTEN = { intervals: [25, 50, 100] };

/** Where a failure is the likeliest to stand out of view. */
export const onSmallPhone = () => test.use({ viewport: { width: 360, height: 640 } });

/** One journey for each form: it is refused, it loses its answer, and it is pressed three times. */
export function sweepForms(forms: Record<string, Form>) {
  for (const [name, form] of Object.entries(forms)) {
    if (form.once) sweepLostAnswer(name, form);
    test(`${name}: outlasts two failures, and is sent once`, async ({ page, park }) => {
      page.setDefaultTimeout(20_000);
      await open(page, park, form);
      const calls = await holdCalls(page, form.call);
      const send = sendButton(page, form);
      await expect(send).toBeEnabled();
      const entered = await entriesOn(page);
      const expectNoSuccess = async (when: string) =>
        expect(await form.done(page), `success is shown ${when}`).toBe(false);

      for (const fault of FAULTS) {
        await test.step(fault.name, async () => {
          await send.click();
          const call = await calls.next();
          await expectNoSuccess('before the answer');
          // Or the last failure would pass for this one.
          await expectNoFailure(page, form, fault);

          await fault.answer(call);
          if (form.repeats && fault === LOST) await fault.answer(await calls.next());
          await expectFailure(page, form, fault);
          await expectNoSuccess('beside the failure');
          await page.clock.fastForward(TOAST_GONE_MS);
          await take(page, park, form.again);
          await expect(send, 'the button can be pressed again').toBeEnabled();
          await expect
            .poll(() => entriesOn(page), { message: 'what was entered is kept', ...OFTEN })
            .toEqual(entered);
        });
      }

      await test.step('pressed three times', async () => {
        // The element itself: a busy button may go by another name.
        const pressed = await send.elementHandle();
        await pressed?.evaluate((it: HTMLElement) => [it.click(), it.click()]);
        const call = await calls.next();
        await pressed?.evaluate((it: HTMLElement) => it.click());
        await calls.expectNoMore();

        const expectKept = form.untouched ? null : await typeOn(page);
        await call.fallback();
        expect((await call.request().response())?.ok(), 'the park accepts it').toBe(true);
        for (let left = form.followUps ?? 0; left > 0; left--)
          await (await calls.next()).fallback();
        await expect.poll(() => form.done(page), { message: 'success', ...OFTEN }).toBe(true);
        await calls.expectNoMore();
        await expectKept?.();
      });
    });
  }
}

/** The park has done it, but neither its answer nor the list that shows it gets through. */
function sweepLostAnswer(name: string, form: Form) {
  test(`${name}: is done once, though the answer is lost`, async ({ page, park }) => {
    page.setDefaultTimeout(20_000);
    await open(page, park, form);
    const calls = await holdCalls(page, form.call);
    const send = sendButton(page, form);
    await send.click();
    const call = await calls.next();
    expect((await call.fetch()).ok(), 'the park accepts it').toBe(true);
    const cutOff = (route: Route) => route.abort('connectionreset');
    await page.route('**/api/**', cutOff);
    await call.abort('connectionreset');
    await expectFailure(page, form, LOST);

    await page.unroute('**/api/**', cutOff);
    await page.clock.fastForward(TOAST_GONE_MS);
    await take(page, park, form.again);
    await send.click();
    await expect.poll(() => form.done(page), { message: 'success', ...OFTEN }).toBe(true);
    await calls.expectNoMore();
  });
}

async function open(page: Page, park: Park, { as, given, at, steps }: Form) {
  await page.addInitScript(() =>
    document.addEventListener('input', ({ target }) => Object.assign(window, { typedIn: target })),
  );
  await given?.(park);
  const path = typeof at === 'string' ? await seededPath(park, as ?? '', at) : await at(park);
  if (as !== null) await signedIn(page, park, as);
  await page.goto(path);
  await take(page, park, steps);
}

/** The topmost sheet, or the page when there is none. */
const front = (page: Page) => page.locator('body, [role=dialog]:visible').last();

function sendButton(page: Page, { send }: Form) {
  return typeof send === 'function' ? send(page) : button(front(page), send);
}

/** Of several buttons or fields of one name, as in a list, a step takes the first. */
async function take(page: Page, park: Park, steps: Step[] = []) {
  for (const step of steps) {
    if (typeof step === 'function') await step(page, park);
    else if (typeof step === 'string' || step instanceof RegExp) {
      await button(front(page), step).first().click();
    } else {
      for (const [name, text] of Object.entries(step)) {
        await front(page).getByRole('textbox', { name }).first().fill(text);
      }
    }
  }
}

/** Stops each such call on its way to the park, until the journey says what becomes of it. */
async function holdCalls(page: Page, call: Form['call']) {
  const pattern = new RegExp(`^${call.replace(' ', ' /api').replaceAll('*', '[^/]+')}$`);
  const held: Route[] = [];
  await page.route('**/api/**', (route) => {
    const request = route.request();
    const isIt = pattern.test(`${request.method()} ${new URL(request.url()).pathname}`);
    return isIt ? void held.push(route) : route.fallback();
  });

  return {
    async next() {
      await expect.poll(() => held.length, { message: `${call} is sent`, ...OFTEN }).not.toBe(0);
      return held.shift()!;
    },
    async expectNoMore() {
      // Whatever the page has sent by now gets here before this is answered.
      await page.evaluate(() => fetch('/api/').then(() => {}));
      expect(held.length, `further calls of ${call}`).toBe(0);
    },
  };
}

const tellsOf = (form: Form, fault: Fault) => (text: string) =>
  matches(text, fault.text) || (form.failure !== undefined && matches(text, form.failure));

async function expectNoFailure(page: Page, form: Form, fault: Fault) {
  const failures = async () => (await textsOn(page, 'view')).filter(tellsOf(form, fault));
  await expect.poll(failures, { message: 'no failure before the answer', ...OFTEN }).toEqual([]);
}

/** When it fails, it lists all that was in view meanwhile: a toast is gone by then. */
async function expectFailure(page: Page, form: Form, fault: Fault) {
  const seen = new Set<string>();
  const look = async () => {
    for (const line of await textsOn(page, 'view')) seen.add(line);
    return [...seen].some(tellsOf(form, fault)) || [...seen].join(' | ');
  };
  await expect.poll(look, { message: 'the failure is in view', ...OFTEN }).toBe(true);
}

const matches = (text: string, wanted: string | RegExp) =>
  typeof wanted === 'string' ? text.includes(wanted) : wanted.test(text);

/** The texts of the whole page, or those that need no scrolling and lie under no sheet. */
function textsOn(page: Page, where: 'page' | 'view') {
  return page.locator('[dir=auto]:not(input, textarea)').evaluateAll(async (all, scope) => {
    const drawn = all.filter((text) => text.checkVisibility());
    const sheet = [...document.querySelectorAll('[role=dialog]')].findLast((one) =>
      one.checkVisibility({ visibilityProperty: true }),
    );
    const isToast = (text: Element) => text.parentElement?.closest('[aria-live]');
    const isUncovered = (text: Element) => !sheet || sheet.contains(text) || isToast(text);
    const inView = () =>
      new Promise<Element[]>((resolve) => {
        const observer = new IntersectionObserver((entries) => {
          observer.disconnect();
          const whole = entries.filter((entry) => entry.intersectionRatio > 0.9);
          resolve(whole.map((entry) => entry.target).filter(isUncovered));
        });
        [document.head, ...drawn].forEach((text) => observer.observe(text));
      });
    const texts = scope === 'view' ? await inView() : drawn;
    return texts.map((text) => text.textContent.replaceAll('\u00a0', ' '));
  }, where);
}

/**
 * Types one more letter into the field that was typed in last. It has to outlast the answer, unless
 * the sheet or the screen has closed by then.
 */
async function typeOn(page: Page) {
  const place = async () => [page.url(), await page.getByRole('dialog').count()].join();
  const field = (
    await page.evaluateHandle(() => (window as { typedIn?: HTMLInputElement }).typedIn ?? null)
  ).asElement();
  if (!field || !(await field.isVisible())) return async () => {};

  const text = `${await field.inputValue()}1`;
  await field.press('End');
  await field.press('1');
  const openAt = await place();
  return async () => {
    const isKept = async () => (await entriesOn(page)).includes(text) || (await place()) !== openAt;
    await expect.poll(isKept, { message: 'what was typed meanwhile is kept', ...OFTEN }).toBe(true);
  };
}

/** What is typed, ticked and chosen. */
function entriesOn(page: Page) {
  const entries = front(page).locator('input, textarea, [aria-checked=true], [aria-selected=true]');
  return entries
    .filter({ visible: true })
    .evaluateAll((all) =>
      all.map((entry) => ('value' in entry ? entry.value : (entry.ariaLabel ?? entry.textContent))),
    );
}
