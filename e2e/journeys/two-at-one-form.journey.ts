/*
 * Sets two staff members to work on the same record: one types in a browser page, while the other
 * changes the record by direct calls through `byOwner`. The table `FORMS` gives for a form its
 * address, one field per side, and the ways to save and to read back; the loop under it makes the
 * tests from those rows. Where `openDeaf` opens the page, the news of the other change is cut off,
 * so what the page sends on saving decides whether that change survives. The later tests follow
 * the same path with deletions, offers, workshop hours, photos and a contact number: load, foreign
 * change, save, then poll the server.
 */
import type { Page } from '@playwright/test';
import { BLACKLIST_PATHS } from '@tavo/contract/blacklist';
import { BROADCAST_PATHS } from '@tavo/contract/broadcasts';
import { CONTENT_PATHS } from '@tavo/contract/content';
import { LOOK_PATHS } from '@tavo/contract/look';
import type { AppLook } from '@tavo/contract/schemas/look';
import { SUPPORT_PATHS } from '@tavo/contract/support';
import { WORKSHOP_HOURS_PATHS, workshopDayPath } from '@tavo/contract/workshop-hours';
import { OFFER_STORIES } from '@tavo/domain/promotions';
import { DAY_MS } from '@tavo/domain/park-time';
import { pickPicture } from '../support/gallery';
import { holdAnswers } from '../support/hold-answers';
import { button, radio } from '../support/locators';
import { expect, type Park, test, WEDNESDAY_MORNING } from '../support/park';
import { callAs, openListening, signedIn } from '../support/sign-in';

const MANAGER = '9130000004';
const OWNER = '9130000005';
const FRIDAY = '2026-03-13';

/**
 * Stands for the colleague without a second browser. The change goes to the park behind the page's
 * back, so the order of this call and the clicks around it is what makes the conflict.
 */
const byOwner = (park: Park, path: string, body?: object, method?: string) =>
  callAs(park, OWNER, path, body, method);
const look = (park: Park): Promise<AppLook> => byOwner(park, LOOK_PATHS.admin);
/**
 * A name given as a string also matches part of a label, so several boxes can answer to it. Taking
 * the last one reaches the lowest template on the templates page, below the fields of a new one.
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name }).last();

/** Opens the screen, but what the owner does meanwhile doesn't reach it. */
async function openDeaf(page: Page, park: Park, path: string) {
  // Has to be in place before `goto`, or the page could open its event stream first. The route
  // belongs to the page and outlasts later navigations in the same test.
  await page.route('**/admin/events*', (route) => route.abort());
  await signedIn(page, park, MANAGER);
  await page.goto(path);
}

interface Form {
  /**
   * Takes the park because some addresses carry an id that is known only at run time.
   */
  at: (park: Park) => Promise<string> | string;
  /** What the manager types, by its field. */
  mine: [string, string];
  /** What the owner saves before the manager does, and the field that shows it. */
  theirs: [string, string];
  save: (park: Park, text: string) => Promise<unknown>;
  /** Without news of the record, only the save itself can keep the owner's change. */
  isTold: boolean;
  /**
   * Gives the manager's value first and the owner's second, the order of `both`. Anything else it
   * returns, such as false, just makes the poll try again.
   */
  saved: (park: Park) => Promise<unknown>;
}

const [STORY] = OFFER_STORIES;
const relocationId = async (park: Park) => (await park.control('publications'))['Мы переезжаем']!;
/**
 * Takes the last item of the list, to go with the `.last()` field and button that the page side
 * uses. With an empty list it gives undefined, and taking `id` from that throws.
 */
const firstOf = async (park: Park, path: string) => (await byOwner(park, path)).items.at(-1);

const FORMS: Record<string, Form> = {
  'news of a move': {
    at: async (park) => `/staff-content-edit?id=${await relocationId(park)}`,
    mine: ['Часы работы', 'С 9 до 21'],
    theirs: ['Новый адрес', 'улица Ленина, 1'],
    // Reads the relocation first and sends it back whole with a new address, so that the owner's
    // own write doesn't drop its other fields.
    save: async (park, address) => {
      const path = CONTENT_PATHS.staffOne(await relocationId(park));
      const { relocation } = await byOwner(park, path);
      // Starts one day after the test's present, so the item counts as scheduled and not yet as
      // running. This changes the state as well as the address, and the manager's save must keep
      // both.
      const published = { draft: false, startsAt: WEDNESDAY_MORNING + DAY_MS };
      const change = { ...published, relocation: { ...relocation, address } };
      return byOwner(park, path, change, 'PATCH');
    },
    isTold: true,
    saved: async (park) => {
      const item = await byOwner(park, CONTENT_PATHS.staffOne(await relocationId(park)));
      // Gives false until the item is scheduled, so a save by the manager that turned it back into
      // a draft would fail the test even with both texts right.
      return item.state === 'scheduled' && [item.relocation.hours, item.relocation.address];
    },
  },
  'a built-in story': {
    at: () => `/staff-content-edit?story=${STORY!.id}`,
    mine: ['Заголовок', 'Зови своих'],
    theirs: ['Текст', 'По новым условиям'],
    // Sends the built-in title along unchanged, so that the owner's change lies in the text alone
    // and the title is left for the manager.
    save: (park, text) => {
      const story = { title: STORY!.title, text, mediaId: null, thumbId: null };
      return byOwner(park, LOOK_PATHS.story, { id: STORY!.id, story });
    },
    isTold: true,
    saved: async (park) => {
      // An id without an entry gives two undefined values, and the poll goes on where a plain
      // property access would throw.
      const story = (await look(park)).stories[STORY!.id];
      return [story?.title, story?.text];
    },
  },
  'the social links': {
    at: () => '/staff-socials',
    mine: ['Telegram', 'https://t.me/tavo_city'],
    theirs: ['ВКонтакте', 'https://vk.com/tavo_city'],
    // Spreads the links as they are now and replaces one, so the owner's write leaves the others
    // as they stand.
    save: async (park, vk) =>
      byOwner(park, LOOK_PATHS.social, { ...(await look(park)).social, vk }),
    isTold: true,
    saved: async (park) => {
      const { telegram, vk } = (await look(park)).social;
      return [telegram, vk];
    },
  },
  'a reply template': {
    at: () => '/staff-templates',
    mine: ['Текст ответа', 'Приезжайте к десяти'],
    theirs: ['Имя', 'Ждём с утра'],
    // Patches the title alone. This form has `isTold` false, so it gets no test that waits for the
    // change to show up by itself.
    save: async (park, title) => {
      const { id } = await firstOf(park, BROADCAST_PATHS.templates);
      return byOwner(park, BROADCAST_PATHS.template(id), { title }, 'PATCH');
    },
    isTold: false,
    saved: async (park) => {
      const { title, text } = await firstOf(park, BROADCAST_PATHS.templates);
      return [text, title];
    },
  },
};

for (const [name, { at, mine, theirs, save, isTold, saved }] of Object.entries(FORMS)) {
  const both = [mine[1], theirs[1]];

  test(`${name}: a save brings back nothing that a colleague has changed`, async ({
    page,
    park,
  }) => {
    await openDeaf(page, park, await at(park));
    // The templates stand below the fields of a new one.
    await expect(button(page, 'Сохранить').last()).toBeVisible();
    // The page was loaded before the owner's save, so its other field still holds the old value. A
    // save that sent the whole form would write that old value back over the owner's.
    await field(page, mine[0]).fill(mine[1]);
    await save(park, theirs[1]);
    await button(page, 'Сохранить').last().click();
    // The click returns before the park has answered, hence a poll and not a single read.
    await expect.poll(() => saved(park)).toEqual(both);
  });

  // Of the four forms three are told, so the table yields seven tests.
  if (isTold) {
    test(`${name}: shows a colleague's change beside what is being typed`, async ({
      page,
      park,
    }) => {
      await openListening(page, park, MANAGER, await at(park));
      await field(page, mine[0]).fill(mine[1]);
      await save(park, theirs[1]);
      // Waiting for the owner's value first proves that the news has arrived. The check of the
      // typed field means something only after that, since before the update it would pass anyway.
      await expect(field(page, theirs[0])).toHaveValue(theirs[1]);
      await expect(field(page, mine[0])).toHaveValue(mine[1]);
      await button(page, 'Сохранить').last().click();
      await expect.poll(() => saved(park)).toEqual(both);
    });
  }
}

test('an answer for riders keeps the question that a colleague has reworded', async ({
  page,
  park,
}) => {
  await signedIn(page, park, OWNER);
  await page.goto('/support-faq-edit');
  await button(page, 'Изменить').first().click();
  await field(page, 'Ответ').fill('Позвоните нам');
  const [first] = (await byOwner(park, SUPPORT_PATHS.faq)).items;
  // The PUT carries both fields, so the old answer goes along with the new question. The expected
  // result takes the question from this call and the answer from the page.
  const reworded = { question: 'Как иначе?', answer: first.answer };
  await byOwner(park, SUPPORT_PATHS.faqItem(first.id), reworded, 'PUT');
  await button(page, 'Сохранить').click();
  // Picks the two texts, so that `toEqual` isn't disturbed by the item's id or other fields.
  const texts = async () => {
    const [{ question, answer }] = (await byOwner(park, SUPPORT_PATHS.faq)).items;
    return { question, answer };
  };
  await expect.poll(texts).toEqual({ question: 'Как иначе?', answer: 'Позвоните нам' });
});

test('what a colleague has deleted says so, and keeps what is typed until it is left', async ({
  page,
  park,
}) => {
  const isGone = page.getByText('Не найдено — возможно, запись уже удалена');
  const answers = page.getByRole('textbox', { name: 'Текст ответа' });
  await openDeaf(page, park, '/staff-templates');
  await expect(button(page, 'Сохранить').last()).toBeVisible();
  // Counted before the deletion. The refused save must leave the box and its text in place, and
  // the box goes when the manager presses delete himself, which gives `count - 1`.
  const count = await answers.count();
  await answers.last().fill('Приезжайте к десяти');
  const { id } = await firstOf(park, BROADCAST_PATHS.templates);
  await byOwner(park, BROADCAST_PATHS.template(id), undefined, 'DELETE');
  await button(page, 'Сохранить').last().click();
  await expect(isGone).toBeVisible();
  await expect(answers.last()).toHaveValue('Приезжайте к десяти');
  await button(page, 'Удалить').last().click();
  await expect(answers).toHaveCount(count - 1);

  // The second half repeats this for a question, on the same page; the events stay cut off by the
  // route that `openDeaf` has set.
  await signedIn(page, park, OWNER);
  await page.goto('/support-faq-edit');
  await button(page, 'Изменить').first().click();
  await field(page, 'Ответ').fill('Позвоните нам');
  const [question] = (await byOwner(park, SUPPORT_PATHS.faq)).items;
  await byOwner(park, SUPPORT_PATHS.faqItem(question.id), undefined, 'DELETE');
  await button(page, 'Сохранить').click();
  await expect(isGone).toBeVisible();
  await expect(field(page, 'Ответ')).toHaveValue('Позвоните нам');
});

test('the last day that is chosen for an offer is shown and saved, also once a colleague has ended its term', async ({
  page,
  park,
}) => {
  const id = (await park.control('publications'))['U3 pro по цене зимы']!;
  const path = CONTENT_PATHS.staffOne(id);
  await openDeaf(page, park, `/staff-content-edit?id=${id}`);
  await button(page, 'пт, 13 мар').click();
  // Takes the end date away while the page holds a newly chosen one that isn't saved yet.
  await byOwner(park, path, { endsAt: null }, 'PATCH');
  // A failed save loads the offer again.
  await page.route(`**${path}`, (route) => route.abort(), { times: 1 });
  // The wait begins before the click so that the answer can't be missed. The aborted request gets
  // no response, so this resolves with the load that follows it.
  const reloaded = page.waitForResponse(`**${path}`);
  await button(page, 'Сохранить').click();
  await reloaded;
  // The loaded offer has no end any more, yet the choice made on the page has to stay in view, as
  // the next press saves it.
  await expect(radio(page, 'До даты')).toBeChecked();
  await button(page, 'Сохранить').click();
  // Months count from zero, so this is 13 March, 17:00 UTC, less one millisecond: 23:59:59.999 of
  // the chosen day at UTC+7.
  await expect
    .poll(async () => (await byOwner(park, path)).endsAt)
    .toBe(Date.UTC(2026, 2, 13, 17) - 1);
});

test('a day that the owner has closed stays closed', async ({ page, park }) => {
  // Minutes since midnight: 540 is 9:00 and 1020 is 17:00.
  const closed = { isOpen: false, openMin: 540, closeMin: 1020 };
  const hours = () => byOwner(park, WORKSHOP_HOURS_PATHS.hours);
  const special = async () =>
    (await hours()).exceptions.find(({ day }: { day: string }) => day === FRIDAY);
  await openDeaf(page, park, '/staff-workshop-hours');

  await page.getByRole('group', { name: 'Пятница' }).getByLabel('Открытие позже').click();
  await byOwner(park, WORKSHOP_HOURS_PATHS.week, { week: [{ weekday: 5, ...closed }] }, 'PUT');
  await button(page, 'Сохранить неделю').click();
  // The result mixes both sides: closed and ending at 1020 from the owner, opening at 570, which
  // is 9:30, from the manager. The week starts with Monday, so weekday 5 stands at index 4.
  await expect
    .poll(async () => (await hours()).week[4])
    .toEqual({ weekday: 5, ...closed, openMin: 570 });

  await button(page, 'пт, 13 мар').click();
  await radio(page, 'Свои часы').click();
  await field(page, 'Заметка').fill('Работаем');
  await byOwner(park, workshopDayPath(FRIDAY), { ...closed, note: 'Учёт' }, 'PUT');
  // A try that doesn't reach the park shows nothing of the owner's day.
  await page.route(`**${WORKSHOP_HOURS_PATHS.hours}`, (route) => route.abort(), { times: 1 });
  await button(page, 'Добавить').click();
  await expect(button(page, 'Добавить')).toBeEnabled();
  await button(page, 'Добавить').click();
  await expect(page.getByRole('group', { name: 'пт, 13 мар' })).toContainText('выходной · Учёт');
  // A single read is enough here: the page already shows the owner's day, and the park must still
  // hold it. The manager's note stays in its field meanwhile.
  expect(await special()).toMatchObject({ isOpen: false, note: 'Учёт' });
  await expect(field(page, 'Заметка')).toHaveValue('Работаем');

  // Now that the owner's day has been shown, pressing again is a decision, and the manager's hours
  // replace it.
  await button(page, 'Добавить').click();
  await expect.poll(special).toMatchObject({ isOpen: true, note: 'Работаем' });
});

test('a photo that a colleague has removed or set outlasts the change of another', async ({
  page,
  park,
}) => {
  const modelId = 'u5-45';
  const model = page.getByLabel('ZEVOVO U5 45ah');
  await openDeaf(page, park, '/staff-look');
  await radio(page, 'Выбор байка').click();
  // Waits for the count after each upload, so the two ids are in a known order when they are read
  // below.
  for (const count of [1, 2]) {
    await pickPicture(button(model, 'Выберите файл'));
    await expect(model).toContainText(`Своих фото: ${count} из 6`);
  }
  const [first, second] = (await look(park)).pickerBikes[modelId]!.mediaIds;
  // The owner drops the first photo while the page still shows two. The manager then removes the
  // second, and the list must end up empty; a page that sent its own remainder would bring the
  // first one back.
  const theirs = { modelId, mediaIds: [second], hideBuiltIn: false };
  await byOwner(park, LOOK_PATHS.bike, theirs);
  await button(model, 'Убрать фото').last().click();
  await expect
    .poll(async () => (await look(park)).pickerBikes[modelId])
    .toEqual({ mediaIds: [], hideBuiltIn: false });

  await radio(page, 'Центральная картинка').click();
  // Here the two sides touch different fields of one entry: the owner sets the photo, the manager
  // hides the built-in picture, and both must be in the result.
  await byOwner(park, LOOK_PATHS.homeBike, { modelId, mediaId: first, hideBuiltIn: false });
  await button(model, 'Скрыть встроенную картинку').click();
  await expect
    .poll(async () => (await look(park)).homeBikes[modelId])
    .toEqual({ mediaId: first, hideBuiltIn: true });
});

test("the park's number that is typed while another is saved stays", async ({ page, park }) => {
  const contact = page.getByLabel('Номер для связи');
  await openDeaf(page, park, '/staff-blacklist');
  await contact.fill('8 383 211-22-33');
  // Holds the answer to the first save, so that the second number is typed while that save is
  // still under way.
  const release = await holdAnswers(page, `**${BLACKLIST_PATHS.contact}`);
  await button(page, 'Сохранить номер').click();
  await contact.fill('8 383 211-22-44');
  // Has to be waiting before `release`, because the list is loaded again once the held answer
  // arrives. That load must not put the first number back into the field.
  const reloaded = page.waitForResponse(`**${BLACKLIST_PATHS.list}`);
  await release();
  await reloaded;
  await expect(button(page, 'Сохранить номер')).toBeEnabled();
  await expect(contact).toHaveValue('8 383 211-22-44');
  await button(page, 'Сохранить номер').click();
  // The field changes from the typed form with 8 to the one with +7, which shows that the second
  // number has been saved too.
  await expect(contact).toHaveValue('+7 383 211-22-44');
});
