/*
 * Checks the support routes by calling them as a rider, the owner and a manager on a fresh test
 * park. The cases cover who hears of a message, who is kept from the agent's tools, and which
 * changes of the FAQ are refused. Where a case needs valid ids or has to see the stored result, it
 * reads the desk directly.
 */
import { SUPPORT_PATHS } from '@tavo/contract/support';
import { FAQ_MAX_ITEMS } from '@tavo/domain/support-hours';
import { expect, it } from 'vitest';
import { MANAGER, OWNER } from '../../cast/staff';
import { openTestPark } from '../../test-park';
import { desk } from './desk';

const RIDER = '9130000013';
const { agentThread, agentThreadRead, away, faq, faqItem, faqOrder, messages, threads } =
  SUPPORT_PATHS;
const ENTRY = { question: 'Как?', answer: 'Так.' };

it('tells author and agent of a question and its answer, and nobody else', async () => {
  const { park, as, listen } = await openTestPark();
  const listeners = [listen(RIDER, 'account'), listen(OWNER, 'staff'), listen(MANAGER, 'staff')];
  // The counts add up from the start of listening, in the order rider, owner, manager. [1, 1, 0]
  // means that the manager has heard nothing so far.
  const heard = () => listeners.map((events) => events().length);
  await as(RIDER)('POST', messages, { text: 'Не открывается карта' });
  expect(heard()).toEqual([1, 1, 0]);
  // The first row has to be the thread that the rider has just written to, with his one message
  // unread.
  const [{ id, unread }] = (await as(OWNER)('GET', threads)).body.items;
  expect(unread).toBe(1);
  expect(park.outbox[0]).toMatchObject({
    route: 'staff-support',
    id,
    title: 'Техподдержка · Ирина',
  });

  // Neither the first reading nor the repeated one may send an event, so the counts below stay as
  // they were.
  await as(OWNER)('POST', agentThreadRead(id));
  await as(OWNER)('POST', agentThreadRead(id));
  expect(heard()).toEqual([1, 1, 0]);
  await as(OWNER)('POST', agentThread(id), { text: 'Обновите приложение' });
  // The notice to the agent has the route 'staff-support', so this filter leaves the one that the
  // answer sent to the rider.
  expect(park.outbox.filter(({ route }) => route === 'support')).toMatchObject([
    { accountId: park.accounts.rider(RIDER).id },
  ]);
});

it('refuses the tools of the agent to others, and to him while he looks as a rider', async () => {
  const { park, as } = await openTestPark();
  const [{ id }] = (await as(OWNER)('GET', threads)).body.items;
  // Real ids make sure that a refusal comes from the check of the role and not from a missing
  // item.
  const ids = desk(park).faq.map((item) => item.id);
  // The same sign-in stays in use; the viewed role alone takes the agent's tools away from the
  // owner.
  park.accounts.staff(OWNER).staff.viewedRole = 'rider';
  for (const call of [as(RIDER), as(MANAGER), as(OWNER)]) {
    // All calls are to be refused, so none changes what another needs and they can run together.
    const answers = await Promise.all([
      call('GET', threads),
      call('GET', agentThread(id)),
      call('POST', agentThread(id), { text: 'Ответ' }),
      call('PUT', away, { away: true }),
      call('POST', faq, ENTRY),
      call('PUT', faqOrder, { ids }),
      call('PUT', faqItem(ids[0]!), ENTRY),
      call('DELETE', faqItem(ids[0]!)),
    ]);
    // Comparing the leftovers with an empty list makes a failure show the very answers that got
    // through.
    expect(answers.filter(({ status }) => status !== 403)).toEqual([]);
  }
});

it('refuses a change of a list that is no longer there, and one question too many', async () => {
  const { park, as } = await openTestPark();
  const owner = as(OWNER);
  // `gone` is deleted next, and `rest` is then exactly the list that remains.
  const [gone = '', ...rest] = desk(park).faq.map(({ id }) => id);
  await owner('DELETE', faqItem(gone));
  expect((await owner('DELETE', faqItem(gone))).status).toBe(409);
  expect((await owner('PUT', faqItem(gone), ENTRY)).status).toBe(409);
  // One id short, so the check of the length refuses it.
  expect((await owner('PUT', faqOrder, { ids: rest.slice(1) })).status).toBe(409);
  // The length is right this time, but the deleted id stands in for a live one, so the lookup
  // refuses it.
  expect((await owner('PUT', faqOrder, { ids: [gone, ...rest.slice(1)] })).status).toBe(409);

  // The refused calls above changed nothing, so the list still has `rest.length` items and this
  // loop fills it exactly to the limit.
  for (let count = rest.length; count < FAQ_MAX_ITEMS; count++) await owner('POST', faq, ENTRY);
  expect((await owner('POST', faq, ENTRY)).body).toEqual({ error: 'too_many' });
  expect(desk(park).faq).toHaveLength(FAQ_MAX_ITEMS);
});
