/*
 * Checks that a form can still be set back after a save that the park did but never confirmed to
 * the page. `FORMS` describes the screens, and one loop makes a test of each entry: open without
 * live events, save a wrong value with its answer lost, wait for the form to load its record
 * again, then put the old value back. `loseAnswer` breaks one call, `saveUnanswered` adds the
 * press and the wait, and `saved` reads the result from the park, past the page. Opening hours and
 * photos have tests of their own, as they have no text box to fill.
 */
import type { Page } from '@playwright/test';
import { BROADCAST_PATHS } from '@tavo/contract/broadcasts';
import { CONTENT_PATHS } from '@tavo/contract/content';
import { FINANCE_PATHS } from '@tavo/contract/finance';
import { LOOK_PATHS } from '@tavo/contract/look';
import type { PriceItem } from '@tavo/contract/schemas/finance';
import { SUPPORT_PATHS } from '@tavo/contract/support';
import { WORKSHOP_HOURS_PATHS } from '@tavo/contract/workshop-hours';
import { OFFER_STORIES } from '@tavo/domain/promotions';
import { pickPicture } from '../support/gallery';
import { button, radio } from '../support/locators';
import { expect, type Park, test } from '../support/park';
import { callAs, signedIn } from '../support/sign-in';

const OWNER = '9130000005';
const WINTER = 'Как беречь заряд зимой';
const MOVE = 'Мы переезжаем';
const WRONG = '9999';
const SAVE = /^Сохранить( неделю)?$/;
const [STORY] = OFFER_STORIES;

const load = (park: Park, path: string) => callAs(park, OWNER, path);
const look = (park: Park) => load(park, LOOK_PATHS.admin);

/**
 * Finds the id by title, or by the wrong title once the test has saved that one over it. Without
 * the second lookup a publication whose title is being tested couldn't be found again to read what
 * was saved.
 */
async function publication(park: Park, title: string) {
  const ids = await park.control('publications');
  return (ids[title] ?? ids[WRONG])!;
}

interface Form {
  /**
   * A function where the address holds an id that has to be asked of the park first.
   */
  at: string | ((park: Park) => Promise<string>);
  /** What leads to the form. */
  open?: string;
  field: string;
  /** What is saved by mistake, where a number isn't taken. */
  wrong?: string;
  /**
   * Method and path, split at the space by `loseAnswer`. A path that ends in a slash has an id
   * after it, which the `*` in the route takes.
   */
  call: string;
  /** Where the form loads its record. */
  record: string;
  /**
   * Asked of the park anew at each call, and compared as a string, since prices come as numbers.
   */
  saved: (park: Park) => Promise<unknown>;
}

const FORMS: Record<string, Form> = {
  'a price': {
    at: '/staff-prices',
    field: 'ZEVOVO U5 45ah, Неделя',
    call: `POST ${FINANCE_PATHS.prices}`,
    record: FINANCE_PATHS.prices,
    // The field is in roubles and the park counts in kopecks: 999 900 / 100 gives the 9999 that
    // was typed.
    saved: async (park) =>
      (await load(park, FINANCE_PATHS.prices)).items.find(
        ({ key }: PriceItem) => key === 'rent:u5-45:week',
      ).kopecks / 100,
  },
  'a publication': {
    at: async (park) => `/staff-content-edit?id=${await publication(park, WINTER)}`,
    field: 'Заголовок',
    call: `PATCH ${CONTENT_PATHS.staff}/`,
    record: CONTENT_PATHS.staff,
    saved: async (park) =>
      (await load(park, CONTENT_PATHS.staffOne(await publication(park, WINTER)))).title,
  },
  'news of a move': {
    at: async (park) => `/staff-content-edit?id=${await publication(park, MOVE)}`,
    field: 'Часы работы',
    call: `PATCH ${CONTENT_PATHS.staff}/`,
    record: CONTENT_PATHS.staff,
    saved: async (park) =>
      (await load(park, CONTENT_PATHS.staffOne(await publication(park, MOVE)))).relocation.hours,
  },
  'a built-in story': {
    at: `/staff-content-edit?story=${STORY!.id}`,
    field: 'Заголовок',
    call: `POST ${LOOK_PATHS.story}`,
    record: LOOK_PATHS.admin,
    // The entry may be missing, and the result is then undefined.
    saved: async (park) => (await look(park)).stories[STORY!.id]?.title,
  },
  'a social link': {
    at: '/staff-socials',
    field: 'Telegram',
    wrong: 'https://t.me/wrong',
    call: `POST ${LOOK_PATHS.social}`,
    record: LOOK_PATHS.admin,
    saved: async (park) => (await look(park)).social.telegram,
  },
  'a reply template': {
    at: '/staff-templates',
    field: 'Текст ответа',
    call: `PATCH ${BROADCAST_PATHS.templates}/`,
    record: BROADCAST_PATHS.templates,
    // The last template, because the test fills the last text box that fits.
    saved: async (park) => (await load(park, BROADCAST_PATHS.templates)).items.at(-1).text,
  },
  'an answer for riders': {
    at: '/support-faq-edit',
    open: 'Изменить',
    field: 'Ответ',
    call: `PUT ${SUPPORT_PATHS.faq}/`,
    record: SUPPORT_PATHS.faq,
    // The first answer, because the test presses the first «Изменить».
    saved: async (park) => (await load(park, SUPPORT_PATHS.faq)).items[0].answer,
  },
};

/** The park does the next such call, but its answer is lost. */
async function loseAnswer(page: Page, call: string) {
  const [method, path] = call.split(' ');
  let isLost = false;
  await page.route(`**/api${path}*`, async (route) => {
    // Other methods on the same address pass, and so does every call after the lost one; otherwise
    // setting the value back would fail as well.
    if (isLost || route.request().method() !== method) return route.fallback();
    // The request is really sent, so the park saves. Then the answer is dropped, and the page sees
    // a broken connection. The flag is set before that, so that the load which follows the failure
    // already counts in `saveUnanswered`.
    await route.fetch();
    isLost = true;
    await route.abort('connectionreset');
  });
  // A function and not the flag itself, because the flag changes long after this has returned.
  return () => isLost;
}

/** Presses, and waits until the form has seen what the park has made of it. */
async function saveUnanswered(page: Page, { call, record }: Pick<Form, 'call' | 'record'>) {
  const isLost = await loseAnswer(page, call);
  // Set up before the press, and deaf to loads that come before the loss: those show the record as
  // it was before the save.
  const reloaded = page.waitForResponse(
    (answer) =>
      isLost() && answer.request().method() === 'GET' && answer.url().includes(`/api${record}`),
  );
  await button(page, SAVE).last().click();
  await reloaded;
}

/** Opens the screen without the event that tells of a save. */
async function openDeaf(page: Page, park: Park, path: string) {
  // Blocked before signing in, so that no stream can open first. With it the page might learn of
  // its save from the event, and the test would prove nothing about the lost answer.
  await page.route('**/admin/events*', (route) => route.abort());
  await signedIn(page, park, OWNER);
  await page.goto(path);
}

for (const [name, form] of Object.entries(FORMS)) {
  const { at, open, field, wrong = WRONG, saved } = form;
  test(`${name} can be set back after a save whose answer was lost`, async ({ page, park }) => {
    await openDeaf(page, park, typeof at === 'string' ? at : await at(park));
    if (open) await button(page, open).first().click();
    const box = page.getByRole('textbox', { name: field }).last();
    // An empty box means that the record hasn't loaded yet, and `before` would then be wrong.
    await expect(box).not.toHaveValue('');
    const before = await box.inputValue();
    await box.fill(wrong);
    await saveUnanswered(page, form);
    // Makes sure that the park did save, although the page was told of a failure.
    expect(String(await saved(park))).toBe(wrong);

    // This is what the form loaded at first. A form that still compared with that would find
    // nothing changed and send nothing, and the park would keep the wrong value.
    await box.fill(before);
    await button(page, SAVE).last().click();
    await expect.poll(async () => String(await saved(park))).toBe(before);
  });
}

test("a weekday's hours can be set back after a save whose answer was lost", async ({
  page,
  park,
}) => {
  const friday = page.getByRole('group', { name: 'Пятница' });
  // The week starts on Monday, so index 4 is Friday.
  const opening = async () => (await load(park, WORKSHOP_HOURS_PATHS.hours)).week[4].openMin;
  await openDeaf(page, park, '/staff-workshop-hours');
  await friday.getByLabel('Открытие позже').click();
  await saveUnanswered(page, {
    call: `PUT ${WORKSHOP_HOURS_PATHS.week}`,
    record: WORKSHOP_HOURS_PATHS.hours,
  });
  // Minutes since midnight: one press moves the opening by 30, from 540 (9:00) to 570 (9:30), and
  // the press below takes it back.
  expect(await opening()).toBe(570);
  await friday.getByLabel('Открытие раньше').click();
  await button(page, SAVE).click();
  await expect.poll(opening).toBe(540);
});

test('a photo whose answer was lost is shown, or it would be added twice', async ({
  page,
  park,
}) => {
  const model = page.getByLabel('ZEVOVO U5 45ah');
  await openDeaf(page, park, '/staff-look');
  await radio(page, 'Выбор байка').click();
  // How to ask whether the answer is lost isn't needed here: the card itself has to show the
  // photo.
  await loseAnswer(page, `POST ${LOOK_PATHS.bike}`);
  await pickPicture(button(model, 'Выберите файл'));
  await expect(model).toContainText('Своих фото: 1 из 6');
});
