/*
 * Walks through signing in as a person would, from the welcome screen over the phone number to the
 * code, the call or the staff password. The helpers build on one another: `enterPhone` types the
 * number, `askForCode` and `askForCall` go on from there, and `toPassword` adds the code, which
 * `codeFor` reads from the park. Much of the rest is about time and order: `travel` moves the
 * clock past a limit, and `holdAnswers` keeps an answer back until the person has gone elsewhere.
 */
import type { Locator, Page } from '@playwright/test';
import { ME_PATHS } from '@tavo/contract/me';
import { turnTo } from '../support/foreground';
import { holdAnswers } from '../support/hold-answers';
import { button } from '../support/locators';
import { loseAnswer } from '../support/lose-answer';
import { expect, type Park, test, travel, WEDNESDAY_MORNING } from '../support/park';
import { signedIn } from '../support/sign-in';

const NEWCOMER = '9130000001';
const RIDER = '9130000002';
const MANAGER = '9130000004';

/**
 * Presses the app's own number keys one by one, waiting for each, so the digits arrive in order.
 * The fourth digit of a code also sends it, so whatever a test wants to hold back or listen for
 * must be set up before this call.
 */
async function type(page: Page, digits: string) {
  for (const digit of digits) await button(page, digit).click();
}

/** The question comes 0.7 s after the start, over whatever a test is about to press. */
const settleLocationQuestion = () => localStorage.setItem('tavo.geoAskedOnce', '1');

/** From the welcome screen to the phone number, typed in. */
async function enterPhone(page: Page, phone: string) {
  // Init scripts run before the page's own on each load, so the answer is already stored when the
  // app starts. Added after `goto`, it would come too late for the first load.
  await page.addInitScript(settleLocationQuestion);
  await page.goto('/');
  await button(page, 'Войти').click();
  await type(page, phone);
}

async function askForCode(page: Page, phone: string) {
  await enterPhone(page, phone);
  await button(page, 'Получить код по СМС').click();
  // Waiting for the heading makes sure that the request for a code is through before `codeFor`
  // looks for one.
  await expect(page.getByRole('heading', { name: 'Код из СМС' })).toBeVisible();
}

async function codeFor(park: Park, phone: string): Promise<string> {
  const code = await park.control('lastCode', { phone });
  // Null becomes an error that names the number, so a test doesn't run on without a code to type.
  if (code === null) throw new Error(`no code was sent to ${phone}`);
  return code;
}

/**
 * Gives a code that is wrong for sure: '0000' turns into '1111', anything else, such as '4821',
 * into '0000'.
 */
const otherThan = (code: string) => (code === '0000' ? '1111' : '0000');

const onHome = (page: Page) => expect(page).toHaveURL(/\/home$/);

test('the location question comes up once for each installation', async ({ page }) => {
  // `settleLocationQuestion` is left out here, since the question itself is under test.
  await page.goto('/');
  const question = page.getByRole('dialog', { name: 'Геопозиция — только для SOS' });
  await question.getByRole('button', { name: 'Не сейчас' }).click();
  await expect(question).toBeHidden();
  await page.reload();
  await expect(button(page, 'Войти')).toBeVisible();
  // Longer than the question takes.
  await page.clock.runFor(2000);
  await expect(question).toBeHidden();
});

test('a new rider gets from the first start to the home tab', async ({ page, park }) => {
  await page.addInitScript(settleLocationQuestion);
  await page.goto('/');
  await button(page, 'Зарегистрироваться').click();
  await expect(page.getByRole('heading', { name: 'Регистрация по номеру' })).toBeVisible();
  await type(page, NEWCOMER);
  await button(page, 'Получить код по СМС').click();
  await expect(page.getByText('Отправили СМС с кодом на +7 913 000-00-01.')).toBeVisible();
  await type(page, await codeFor(park, NEWCOMER));

  const submit = button(page, 'Начать пользоваться');
  // The name in Latin letters and the address below are both refused. The form tells one fault at
  // a time, the address first, so the one about the name shows only after the address has been put
  // right.
  await page.getByLabel('ФИО, как в паспорте').fill('Smirnova Olga');
  await page.getByLabel('Электронная почта').fill('olga@mail');
  await page.getByRole('checkbox', { name: /^Принимаю условия/ }).click();
  // One consent is given and the other still missing, which must be enough to keep the button
  // shut.
  await expect(submit).toBeDisabled();
  await page.getByRole('checkbox', { name: /^Согласен/ }).click();
  await submit.click();
  await expect(page.getByRole('alert')).toHaveText('Проверьте адрес почты');

  await page.getByLabel('Электронная почта').fill('olga@example.ru');
  await submit.click();
  await expect(page.getByRole('alert')).toHaveText(
    'Только русские буквы и дефис — как в паспорте.',
  );

  await page.getByLabel('ФИО, как в паспорте').fill('Смирнова Ольга');
  await submit.click();
  await onHome(page);
});

test('who has signed in with a number that he can’t register can leave', async ({ page, park }) => {
  await page.addInitScript(settleLocationQuestion);
  await signedIn(page, park, NEWCOMER);
  // Someone signed in but not registered is led to the form from each of these screens, not only
  // from the home tab.
  for (const path of ['/home', '/catalog', '/chat']) {
    await page.goto(path);
    await expect(page.getByRole('heading', { name: 'Давайте знакомиться' })).toBeVisible();
  }
  await button(page, 'Выйти').click();
  await expect(button(page, 'Зарегистрироваться')).toBeVisible();

  await signedIn(page, park, RIDER);
  // Now the rider is registered, but his profile can't be read. Without a way out here he would be
  // stuck with this sign-in.
  await page.route(`**/api${ME_PATHS.me}`, (route) => route.fulfill({ status: 500, json: {} }));
  await page.goto('/home');
  await expect(page.getByText('Не удалось загрузить профиль')).toBeVisible();
  await button(page, 'Выйти').click();
  await expect(button(page, 'Зарегистрироваться')).toBeVisible();
});

test('on a small phone the number typed stays in sight, with whatever went wrong', async ({
  page,
  park,
}) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await enterPhone(page, '');
  // Ratio 1 wants the whole element inside the viewport; a visible edge wouldn't do.
  const inSight = (element: Locator) => expect(element).toBeInViewport({ ratio: 1 });
  await inSight(button(page, /^Политика/));
  await page.setViewportSize({ width: 360, height: 790 });
  await inSight(button(page, /^Политика/));

  await page.setViewportSize({ width: 360, height: 568 });
  await inSight(page.getByLabel('Номер: +7'));
  await type(page, RIDER);
  const fault = { method: 'POST', path: '/auth/call-in', kind: 'error' } as const;
  await park.control('fault', { ...fault, status: 503, code: 'call_in_unavailable' });
  // Scrolls down first, so the number may be out of sight when the call fails. The alert, the
  // number and the other way in must then all be in view without more scrolling by the test.
  await button(page, /^Политика/).scrollIntoViewIfNeeded();
  await button(page, 'Войти звонком').click();
  await inSight(page.getByRole('alert'));
  await inSight(page.getByLabel('Номер: +7 913 000-00-02'));
  await inSight(button(page, 'Получить код по СМС'));
});

test('on a small phone a wrong code leaves the ways on from it in sight', async ({
  page,
  park,
}) => {
  await page.setViewportSize({ width: 360, height: 568 });
  await askForCode(page, RIDER);
  // Runs past the minute in which no new code can be had, so that the button for one is there.
  await page.clock.runFor(60_000);
  const right = await codeFor(park, RIDER);
  await type(page, right === '0000' ? '1111' : '0000');
  await expect(page.getByRole('alert')).toBeInViewport({ ratio: 1 });
  for (const name of ['Получить новый код по СМС', 'Изменить номер'])
    await expect(button(page, name)).toBeInViewport({ ratio: 1 });
});

test('on a split screen a code can be asked for', async ({ page }) => {
  // The check itself lies in `askForCode`, which gets to its heading only if the keys and the
  // button can be pressed at this height.
  await page.setViewportSize({ width: 360, height: 400 });
  await askForCode(page, RIDER);
});

test('the park greets a newcomer whom its records know', async ({ page, park }) => {
  const phone = '9130000008';
  await askForCode(page, phone);
  // The code is right but the person isn't registered yet, so the form comes next, with the name
  // filled in from the park's records.
  await type(page, await codeFor(park, phone));
  await expect(page.getByRole('heading', { name: 'С возвращением в ТАВО' })).toBeVisible();
  await expect(page.getByLabel('ФИО, как в паспорте')).toHaveValue('Сергеева Анна Павловна');
});

test.describe('by call', () => {
  async function askForCall(page: Page, phone: string) {
    await enterPhone(page, phone);
    await button(page, 'Войти звонком').click();
    // The number to dial shows that the wait has begun; from now on the app keeps asking the park
    // whether the call has come.
    await expect(page.getByText('8 800 000-10-20')).toBeVisible();
  }

  const waitingAnswer = (page: Page) =>
    page.waitForResponse(async (answer) => {
      // The address is checked first, so that the body is read as JSON only for this path; a
      // script or a picture would make `json` throw.
      return answer.url().endsWith('/call-in/check') && (await answer.json()).status === 'waiting';
    });

  test('a rider is in as soon as the call arrives', async ({ page, park }) => {
    await askForCall(page, RIDER);
    // Two in a row show that the app keeps asking and doesn't stop at the first "waiting".
    await waitingAnswer(page);
    await waitingAnswer(page);
    await expect(page.getByText(/^Ждём звонок… Осталось 4:\d\d$/)).toBeVisible();
    await park.control('callArrives', { phone: RIDER });
    await onHome(page);
  });

  test('the wait goes on when no code can be sent instead', async ({ page, park }) => {
    await askForCall(page, RIDER);
    const fault = { method: 'POST', path: '/auth/code', kind: 'error' } as const;
    // The fault decides what the park answers; the hold below decides when the page hears of it.
    await park.control('fault', { ...fault, status: 503, code: 'send_failed' });
    const release = await holdAnswers(page, '**/auth/code');
    await button(page, 'Получить код по СМС').click();
    // The request ends the wait under way, which must not read as a failed call.
    await page.clock.runFor(7000);
    await expect(page.getByText(/^Ждём звонок/)).toBeVisible();
    await release();
    await expect(page.getByRole('alert')).toHaveText('Не удалось отправить код. Попробуйте позже');

    // A new "waiting" after the failure shows that the asking has started again, not just that the
    // text is still there.
    await waitingAnswer(page);
    await expect(page.getByText(/^Ждём звонок/)).toBeVisible();
    // The failed code stays the only alert; the wait that goes on adds none of its own.
    await expect(page.getByRole('alert')).toHaveCount(1);
    await park.control('callArrives', { phone: RIDER });
    await onHome(page);
  });

  test('who would rather have a code gets in by it', async ({ page, park }) => {
    await askForCall(page, RIDER);
    await button(page, 'Получить код по СМС').click();
    await expect(page.getByRole('heading', { name: 'Код из СМС' })).toBeVisible();
    await type(page, await codeFor(park, RIDER));
    await onHome(page);
  });

  test('staff go on to their password', async ({ page, park }) => {
    await askForCall(page, MANAGER);
    // For staff the call replaces only the code, so the password is still asked for.
    await park.control('callArrives', { phone: MANAGER });
    await page.getByLabel('Пароль').fill('park-2026');
    await button(page, 'Войти').click();
    await expect(page).toHaveURL(/\/orders$/);
  });

  test('an expired call is started again', async ({ page, park, context }) => {
    await askForCall(page, RIDER);
    // Only on the phone: the park still says "waiting", so the old wait is alive at the retry.
    await context.clock.setSystemTime(WEDNESDAY_MORNING + 6 * 60_000);
    await expect(page.getByRole('alert')).toHaveText('Время вышло — начните заново.');

    const fault = { method: 'POST', path: '/auth/call-in', kind: 'error' } as const;
    await park.control('fault', { ...fault, status: 503, code: 'call_in_unavailable' });
    await button(page, 'Попробовать снова').click();
    const unavailable = /^Вход звонком сейчас недоступен/;
    await expect(page.getByRole('alert')).toHaveText(unavailable);
    // The old wait fails at its next check, and must leave that text alone.
    await page.clock.runFor(4000);
    await expect(page.getByRole('alert')).toHaveText(unavailable);

    // The fault struck a single call, so this second try gets through.
    await button(page, 'Попробовать снова').click();
    await expect(page.getByText(/^Ждём звонок/)).toBeVisible();
    // Now the park ends the wait, while the phone still counts.
    await park.control('clock', { now: WEDNESDAY_MORNING + 7 * 60_000 });
    await expect(page.getByRole('alert')).toHaveText('Время вышло — начните заново.');

    await button(page, 'Попробовать снова').click();
    // Read shortly after the start, the count may stand at 5:00 or already at 4:59.
    await expect(page.getByText(/^Ждём звонок… Осталось [45]:\d\d$/)).toBeVisible();
    await park.control('callArrives', { phone: RIDER });
    await onHome(page);
  });

  test('who goes back gives the call up', async ({ page }) => {
    await askForCall(page, RIDER);
    await button(page, '← Назад').click();
    await expect(page.getByLabel('Номер: +7 913 000-00-02')).toBeVisible();
    // A fresh start must not take up the wait that was given up.
    await page.goto('/');
    await expect(button(page, 'Зарегистрироваться')).toBeVisible();
  });
});

test.describe('by code', () => {
  test('a wrong code is told, a copied one goes in by itself', async ({ page, park, context }) => {
    await context.grantPermissions(['clipboard-read', 'clipboard-write']);
    await askForCode(page, RIDER);
    const code = await codeFor(park, RIDER);
    await type(page, otherThan(code));
    await expect(page.getByRole('alert')).toHaveText('Неверный код. Попробуйте ещё раз');
    // The wrong digits are cleared, so the next code can go in without erasing.
    await expect(page.getByLabel('Введено цифр: 0 из 4')).toBeVisible();

    const copy = (text: string) =>
      page.evaluate((copied) => navigator.clipboard.writeText(copied), text);
    // Two groups of four digits: nothing tells which of them is the code, and the app takes
    // neither.
    await copy('Код 1234, заказ 5678');
    await button(page, 'Вставить код из буфера').click();
    await expect(page.getByRole('alert')).toHaveText(/^В буфере нет кода/);
    // With one group of four digits the app picks it out of the words around it and sends it
    // without another press.
    await copy(`ТАВО: ваш код ${code}`);
    await button(page, 'Вставить код из буфера').click();
    await onHome(page);
  });

  test('a new code can be had after a minute', async ({ page, park, context }) => {
    await askForCode(page, RIDER);
    const first = await codeFor(park, RIDER);
    await expect(page.getByText(/^Отправить ещё раз через \d\d с$/)).toBeVisible();
    // Count 0 means that the button isn't there at all, not merely disabled.
    await expect(button(page, 'Получить новый код по СМС')).toHaveCount(0);

    // 90 s after the code was sent, which is past the minute.
    await travel(park, context, WEDNESDAY_MORNING + 90_000);
    await button(page, 'Получить новый код по СМС').click();
    await expect(page.getByText(/^Отправить ещё раз через/)).toBeVisible();
    const second = await codeFor(park, RIDER);
    // Two codes can be equal by chance. The first would then be accepted and the expected error
    // would never come, so this part is skipped.
    if (second !== first) {
      await type(page, first);
      await expect(page.getByRole('alert')).toHaveText('Неверный код. Попробуйте ещё раз');
    }
    await type(page, second);
    await onHome(page);
  });

  test('a code whose answer was lost, or whose screen was left, can still be typed', async ({
    page,
    park,
  }) => {
    await enterPhone(page, RIDER);
    const ask = button(page, 'Получить код по СМС');
    // Only the first request loses its answer; the ones in the loop get theirs.
    await page.route('**/auth/code', loseAnswer, { times: 1 });
    await ask.click();
    await expect(page.getByRole('alert')).toHaveText(/^Нет связи/);
    // The first round leaves the code screen by Back, so the second has to ask again. The second
    // only reads the code, which moves nothing, and the loop ends on the code screen. Each request
    // falls within the minute after the lost one and still has to lead to the countdown, not to an
    // error.
    for (const goOn of [() => page.goBack(), () => codeFor(park, RIDER)]) {
      await ask.click();
      await expect(page.getByText('Отправили СМС с кодом на +7 913 000-00-02.')).toBeVisible();
      await expect(page.getByText(/^Отправить ещё раз через \d\d с$/)).toBeVisible();
      await goOn();
    }
    await type(page, await codeFor(park, RIDER));
    await onHome(page);
  });

  test('a late answer signs nobody in under the number they left', async ({ page, park }) => {
    await askForCode(page, RIDER);
    // Held before the digits are typed, because the fourth one sends the code.
    const release = await holdAnswers(page, '**/auth/verify');
    await type(page, await codeFor(park, RIDER));
    await expect(button(page, 'Проверяем…')).toBeVisible();
    await button(page, 'Изменить номер').click();
    await expect(page.getByRole('heading', { name: 'Вход по номеру' })).toBeVisible();

    // The answer comes after the rider has left. If the app still took it, he would be signed in
    // and the newcomer's number couldn't be typed.
    await release();
    await type(page, NEWCOMER);
    await button(page, 'Получить код по СМС').click();
    await expect(page.getByText('Отправили СМС с кодом на +7 913 000-00-01.')).toBeVisible();
  });

  test('who closed the app on the code finds it again for three minutes', async ({
    page,
    park,
    context,
  }) => {
    await askForCode(page, RIDER);
    // The three minutes count from leaving, not from the sending of the code.
    await travel(park, context, WEDNESDAY_MORNING + 2 * 60_000);
    await turnTo(page, 'hidden');
    await page.close();

    // Four minutes after the code was sent but only two after the app was left, so it is still
    // offered. Counted from the sending, the three minutes would be over.
    await travel(park, context, WEDNESDAY_MORNING + 4 * 60_000);
    const later = await context.newPage();
    await later.goto('/');
    await expect(later.getByText('Отправили СМС с кодом на +7 913 000-00-02.')).toBeVisible();
    await type(later, await codeFor(park, RIDER));
    await onHome(later);
  });

  test('who stays away longer begins anew', async ({ page, park, context }) => {
    await askForCode(page, RIDER);
    await page.close();
    // Left at once and opened after four minutes, so the three are over however they are counted.
    await travel(park, context, WEDNESDAY_MORNING + 4 * 60_000);
    const later = await context.newPage();
    await later.goto('/');
    await expect(button(later, 'Зарегистрироваться')).toBeVisible();
  });
});

test('a code screen without a code leads to the phone number', async ({ page }) => {
  await page.goto('/code');
  await expect(page.getByRole('heading', { name: 'Вход по номеру' })).toBeVisible();
  // The app was opened on this path, so there is no earlier screen of it to go back to; the button
  // has to lead to the welcome screen all the same.
  await button(page, '← Назад').click();
  await expect(button(page, 'Зарегистрироваться')).toBeVisible();
});

test('a number on the blacklist stays outside', async ({ page }) => {
  await enterPhone(page, '9130000010');
  await button(page, 'Войти звонком').click();
  await expect(page.getByRole('alert')).toHaveText(
    'Вы в чёрном списке, обратитесь за разъяснением в парк: +7 383 200-00-00',
  );
});

test.describe('staff', () => {
  async function toPassword(page: Page, park: Park, phone: string) {
    await askForCode(page, phone);
    // Ends with the last digit and doesn't wait for the password screen, because one test below
    // has to act while the code is still being checked.
    await type(page, await codeFor(park, phone));
  }

  test('set a password at their first sign-in', async ({ page, park }) => {
    await toPassword(page, park, '9130000007');
    await expect(page.getByRole('heading', { name: 'Придумайте пароль' })).toBeVisible();
    await page.getByLabel('Пароль').fill('tavo2026');
    await page.getByLabel('Ещё раз').fill('tavo2027');
    await button(page, 'Войти').click();
    await expect(page.getByRole('alert')).toHaveText('Пароли не совпадают');
    // Only the repeat is typed again, so the first field must have kept its password through the
    // error.
    await page.getByLabel('Ещё раз').fill('tavo2026');
    await button(page, 'Войти').click();
    await expect(page).toHaveURL(/\/sos-calls$/);
  });

  test('who goes back to the number is not signed in by a late answer', async ({ page, park }) => {
    await toPassword(page, park, MANAGER);
    const release = await holdAnswers(page, '**/auth/password');
    await page.getByLabel('Пароль').fill('park-2026');
    await button(page, 'Войти').click();
    await button(page, '← Назад').click();
    // The answer arrives on the number screen. If it still signed the manager in, the digits typed
    // next would have nowhere to go.
    await release();
    await type(page, NEWCOMER);
    await expect(page.getByLabel('Номер: +7 913 000-00-01')).toBeVisible();
  });

  for (const step of ['verify', 'password']) {
    test(`stay on the number when the system's Back overtakes /${step}`, async ({ page, park }) => {
      const release = await holdAnswers(page, `**/auth/${step}`);
      // Listens before `toPassword`, which already sends the code; for `password` the request
      // leaves only with the button below.
      const sent = page.waitForRequest(`**/auth/${step}`);
      await toPassword(page, park, MANAGER);
      if (step === 'password') {
        await page.getByLabel('Пароль').fill('park-2026');
        await button(page, 'Войти').click();
      }
      // Back is pressed after the request has left and before its answer, the very moment under
      // test.
      await sent;
      await page.goBack();
      await expect(page.getByRole('heading', { name: 'Вход по номеру' })).toBeVisible();

      await release();
      // Takes off the last digit, so 9130000004 becomes 913000000, and the 5 makes it 9130000005.
      // The number is thus still there after the late answer, and the keys still work on it.
      await button(page, 'Стереть').click();
      await type(page, '5');
      await expect(page.getByLabel('Номер: +7 913 000-00-05')).toBeVisible();
      await expect(page).toHaveURL(/\/phone/);
    });
  }

  test('enter theirs, in time', async ({ page, park, context }) => {
    await toPassword(page, park, MANAGER);
    const password = page.getByLabel('Пароль');
    await password.fill('park-2025');
    await button(page, 'Войти').click();
    await expect(page.getByRole('alert')).toHaveText('Неверный пароль');

    // The password typed next is the right one, but 11 minutes after the code it is too late, and
    // the way leads back to the number.
    await travel(park, context, WEDNESDAY_MORNING + 11 * 60_000);
    await password.fill('park-2026');
    await button(page, 'Войти').click();
    await expect(page.getByRole('heading', { name: 'Вход по номеру' })).toBeVisible();
    await expect(page.getByRole('alert')).toHaveText('Время вышло — запросите код заново');

    await type(page, MANAGER);
    await button(page, 'Получить код по СМС').click();
    await expect(page.getByRole('heading', { name: 'Код из СМС' })).toBeVisible();
    await type(page, await codeFor(park, MANAGER));
    // The locator looks for its field anew each time, so the one made for the first password
    // screen also fits the second.
    await password.fill('park-2026');
    await password.press('Enter');
    await expect(page).toHaveURL(/\/orders$/);
  });
});
