/*
 * Runs the support chat and its list of questions with two people on separate pages, where what
 * one does must show on the other's screen without a reload. In the first two tests the owner
 * account acts as the support agent and the rider is on the other page. The steps alternate
 * between the pages, and each expectation on one side waits for the effect of the last step on the
 * other. The final test uses a single page to show that a manager is an ordinary writer here and
 * not an agent.
 */
import { SUPPORT_PATHS } from '@tavo/contract/support';
import { SUPPORT_FAQ_SEED } from '@tavo/domain/support-faq';
import { bubble, sendPhoto, write } from '../support/chat';
import { holdAnswers } from '../support/hold-answers';
import { button } from '../support/locators';
import { expect, test, travel } from '../support/park';
import { callAs, openListening, signedIn } from '../support/sign-in';

const RIDER = '9130000013';
const MANAGER = '9130000004';
const OWNER = '9130000005';

test('a rider asks, the agent answers and goes away, all without a reload', async ({
  page: rider,
  otherPage: owner,
  park,
}) => {
  await openListening(owner, park, OWNER, '/more');
  await button(owner, 'Техподдержка, онлайн').click();
  // The count is of messages, not of people: one rider's text and photo raise it from 2 to 4
  // below.
  await expect(button(owner, 'Обращения · 2')).toBeVisible();

  await openListening(rider, park, RIDER, '/profile');
  await button(rider, 'Техподдержка, онлайн').click();
  await button(rider, 'Написать специалисту').click();
  await write(rider, 'Не вижу свою аренду');
  await sendPhoto(rider, 400, 300);
  await expect(bubble(rider, /^Фотография из переписки, /)).toBeVisible();
  // Two steps back leave the chat, so the agent's answer arrives while it is closed and has to be
  // announced as unread. The rider's own messages must not light the dot.
  await button(rider, 'Назад').click();
  await button(rider, 'Назад').click();
  const dot = rider.getByTestId('support-unread');
  await expect(dot).toHaveCount(0);

  await button(owner, 'Обращения · 4').click();
  await button(owner, 'Лебедева Ирина Сергеевна · 00-13').click();
  await expect(owner.getByRole('img', { name: 'Фотография из переписки' })).toBeVisible();
  await write(owner, 'Откройте вкладку «Бронь»');

  await expect(dot).toBeVisible();
  await button(rider, 'Техподдержка, онлайн').click();
  await expect(rider.getByText('новых ответов: 1')).toBeVisible();
  await button(rider, 'Написать специалисту').click();
  // Opening the chat is what marks the answer as read: the agent's bubble says so, and both the
  // rider's counter and the dot disappear.
  await expect(bubble(owner, /Откройте вкладку.*Прочитано/)).toBeVisible();
  await expect(rider.getByText('новых ответов')).toHaveCount(0);
  await expect(dot).toHaveCount(0);

  // Returns the rider to the profile, where the support button's name carries the agent's state
  // and must change on its own.
  await button(rider, 'Назад').click();
  await button(rider, 'Назад').click();
  await button(owner, 'Назад').click();
  await owner.getByRole('switch', { name: 'Не на связи' }).click();
  await expect(owner.getByRole('switch', { name: 'Не на связи' })).toBeChecked();
  await expect(button(rider, 'Техподдержка, не на связи')).toBeVisible();
});

test("the agent's changes of the questions reach the rider, and none undoes another", async ({
  page: owner,
  otherPage: rider,
  park,
}) => {
  await openListening(rider, park, RIDER, '/support');
  await openListening(owner, park, OWNER, '/support-faq-edit');
  // Picks out the questions by their closing question mark, in the order the rider sees them. A
  // question added in this test needs that mark to be found.
  const questions = rider.getByRole('button', { name: /\?$/ });
  const inCard = (question: string, name: string) =>
    owner.getByLabel(question).getByRole('button', { name });
  const lastSeeded = SUPPORT_FAQ_SEED.at(-1)!.question;

  await button(owner, 'Добавить вопрос').click();
  await owner.getByRole('textbox', { name: 'Вопрос' }).fill(' Есть ли шлемы? ');
  // Saving without an answer is refused, but the form keeps the question: only the answer is
  // filled in before the second try.
  await button(owner, 'Сохранить').click();
  await expect(owner.getByText('Заполните и вопрос, и ответ')).toBeVisible();
  await owner.getByRole('textbox', { name: 'Ответ' }).fill('Есть.');
  await button(owner, 'Сохранить').click();
  await expect(questions.last()).toHaveText('Есть ли шлемы?');

  const up = inCard('Есть ли шлемы?', 'Выше');
  await expect(up).toBeEnabled();
  // Holds back the answer, not the request: the rider already sees the new order while the owner's
  // button is still disabled. That stops a second move from starting before the first is
  // confirmed. After the release the next click waits for the button to be enabled, and the
  // question goes from second to third from the end.
  const release = await holdAnswers(owner, '**/support/faq');
  await up.click();
  await expect(questions.nth(-2)).toHaveText('Есть ли шлемы?');
  await expect(up).toBeDisabled();
  await release();
  await up.click();
  await expect(questions.nth(-3)).toHaveText('Есть ли шлемы?');

  await inCard('Есть ли шлемы?', 'Изменить').click();
  await expect(owner.getByRole('textbox', { name: 'Ответ' })).toBeInViewport();
  // The rider unfolds the question before the owner saves, so the new answer has to appear in an
  // item that is already open.
  await questions.nth(-3).click();
  await owner.getByRole('textbox', { name: 'Ответ' }).fill('Есть, всех размеров.');
  await button(owner, 'Сохранить').click();
  await expect(rider.getByText('Есть, всех размеров.')).toBeVisible();

  await inCard('Есть ли шлемы?', 'Удалить').click();
  // Fails one request only. The sheet stays open with the error, so the second press of the same
  // button gets through and deletes the question.
  await owner.route('**/support/faq/*', (route) => route.fulfill({ status: 500 }), { times: 1 });
  const sheet = owner.getByRole('dialog');
  await sheet.getByRole('button', { name: 'Удалить' }).click();
  await expect(sheet.getByText('Не сохранилось — проверьте интернет и повторите')).toBeVisible();
  await sheet.getByRole('button', { name: 'Удалить' }).click();
  await expect(rider.getByText('Есть ли шлемы?')).toBeHidden();

  // Wait until the list accepts moves again, then add a question past the owner's page. The move
  // that follows rests on an outdated order, so it is refused and the list is refreshed with the
  // added question instead of overwriting it.
  await expect(inCard(lastSeeded, 'Выше')).toBeEnabled();
  await callAs(park, OWNER, SUPPORT_PATHS.faq, { question: 'Из другого окна?', answer: 'Да.' });
  await inCard(lastSeeded, 'Выше').click();
  await expect(owner.getByText('Список изменился — обновили, повторите')).toBeInViewport();
  await expect(owner.getByText('Из другого окна?')).toBeAttached();
});

test.describe('in New York', () => {
  test.use({ timezoneId: 'America/New_York' });

  test("a manager writes like anyone, by the park's hours, and is no agent", async ({
    page,
    context,
    park,
  }) => {
    // Months count from zero, so this is Friday, 13 March 2026, 15:00 UTC. In New York, four hours
    // behind UTC on that day, it is 11:00 in the morning, yet support is closed until Monday:
    // opening hours don't follow the browser's time zone.
    const fridayNight = Date.UTC(2026, 2, 13, 15);
    await travel(park, context, fridayNight);
    await signedIn(page, park, MANAGER);
    await page.goto('/support');
    await expect(page.getByText('Сейчас не на связи — ответим в понедельник с 8:00')).toBeVisible();
    await expect(page.getByText('Обращения')).toBeHidden();
    await button(page, 'Написать специалисту').click();
    await write(page, 'Где список залогов?');
    // The message's time does follow the browser: 11:00 plus however few minutes the test has
    // taken, hence the open last digit.
    await expect(bubble(page, /Где список залогов\?, 11:0\d/)).toBeVisible();

    // Hiding the link is not the only barrier: opening the agent's address directly shows a
    // refusal.
    await page.goto('/staff-support');
    await expect(page.getByText('Этот раздел — только для технического специалиста')).toBeVisible();
  });
});
