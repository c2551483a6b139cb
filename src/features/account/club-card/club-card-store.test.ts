/*
 * Runs the club card's model against a fake park and checks what its state, its views and the QR
 * code say afterwards. Most cases concern order and loss: answers that never come, come late or
 * contradict the request, and calls that overtake each other. Each test opens a fresh model
 * through `openedOn` and then scripts single answers of the fake.
 */
import type { MyClubCard, PreparedClubCard } from '@tavo/contract/schemas/club-card';
import { expect, it, vi } from 'vitest';
import { RIDER_CARD_DOMAIN } from '@/config';
import { ApiError } from '@/core/http/api-error';
import { clubQrValue } from './club-card-rules';
import { type ClubCardModel, createClubCardModel } from './club-card-store';
import { managementView } from './club-card-views';

const linkOf = (token: string) => `${RIDER_CARD_DOMAIN}/c/${token}`;
/**
 * The token has exactly the 43 characters that the link rule asks for; the table below tries 44,
 * and 42 with a slash.
 */
const LINK = linkOf('a'.repeat(43));
/**
 * Stands for a lost answer: the change may or may not have been made.
 */
const OFFLINE = new ApiError(0, 'network');

/** From a server that knows no badges. */
const PLAIN = {
  published: true,
  url: LINK,
  fields: { surname: true, name: true, code: false, bike: false },
  preview: { surname: null, name: 'Анна', code: 'TV1', bike: null },
} as MyClubCard;
/**
 * With badge fields present the link comes from `badgeUrl` alone, and `published` no longer
 * matters for it.
 */
const SHOWN = { ...PLAIN, badgeVisible: true, badgeUrl: LINK };

/**
 * The cases below set `acceptedAt` on either side of this `preparedAt`: 4 is an earlier
 * publication, 6 can be the one just sent.
 */
const PREPARED = { draftId: 'd', preparedAt: 5, fields: PLAIN.fields } as PreparedClubCard;

/**
 * Keeps a call under way for the whole test.
 */
const never = () => new Promise<never>(() => {});

/**
 * Opens the editor and confirms that there are no further conditions, without which neither a
 * preparation nor a publication starts. Unless a test scripts otherwise, the park answers with the
 * same card each time. `state` is a getter because the store replaces its state object.
 */
async function openedOn(card: MyClubCard) {
  const api = {
    mine: vi.fn(async () => card),
    setVisibility: vi.fn(async () => card),
    prepare: vi.fn(async () => PREPARED),
    publish: vi.fn(async () => card),
    revoke: vi.fn(async () => undefined),
  };
  const model = createClubCardModel({ api, authorized: (call) => call('token') });
  await model.openEditor();
  model.conditionsNone(true);
  return { api, model, state: model.store.getState };
}

// The last three cases are for servers with badges: a badge needs both the flag and the link, and
// then shows even on an unpublished card.
it.each<[Partial<MyClubCard>, string]>([
  [{}, LINK],
  [{ publicationAvailable: false }, 'TV1'],
  [{ url: linkOf('a'.repeat(44)) }, 'TV1'],
  [{ url: linkOf(`${'a'.repeat(42)}/`) }, 'TV1'],
  [{ url: `https://elsewhere.example/c/${'a'.repeat(43)}` }, 'TV1'],
  [{ badgeUrl: LINK }, 'TV1'],
  [{ badgeVisible: true }, 'TV1'],
  [{ published: false, badgeVisible: true, badgeUrl: LINK }, LINK],
])('puts only a live link of the park into the QR code: %j', (change, value) => {
  expect(clubQrValue('TV1', { ...PLAIN, ...change })).toBe(value);
});

it('asks for consent anew when the choice changes, and never chooses what has no value', async () => {
  const { model, state, api } = await openedOn(SHOWN);
  await model.prepareEditor();
  model.agree(true);
  // The preview has no surname, so this choice is refused and the consent stands. The code has a
  // value, so choosing it voids both document and consent.
  model.choose('surname', true);
  expect(state().editor).toMatchObject({ fields: { surname: false }, agreed: true });
  model.choose('code', true);
  expect(state().editor).toMatchObject({ prepared: null, agreed: false });
  expect(await model.publishEditor()).toBe(false);
  expect(api.publish).not.toHaveBeenCalled();
});

it.each([
  ['network', { status: 'ready', editor: { agreed: true } }],
  ['preview_changed', { status: 'error', data: null, editor: null }],
])(
  'keeps the editor after a failed publication unless the card is stale: %s',
  async (code, left) => {
    // The publication is refused with each code in turn. Whatever becomes of the card, `error`
    // holds the failure and `busy` is over.
    const { model, state, api } = await openedOn(SHOWN);
    await model.prepareEditor();
    model.agree(true);
    api.publish.mockRejectedValue(new ApiError(409, code));
    expect(await model.publishEditor()).toBe(false);
    expect(state()).toMatchObject({ ...left, busy: false, error: { code } });
  },
);

it.each<['publish' | 'setVisibility' | 'revoke', Partial<MyClubCard>, keyof ClubCardModel]>([
  ['publish', { acceptedAt: 6 }, 'publishEditor'],
  ['setVisibility', { badgeVisible: false }, 'setVisibility'],
  ['revoke', { published: false }, 'revoke'],
])('after a lost answer to %s goes by what the card says', async (call, made, action) => {
  const card = { ...SHOWN, acceptedAt: 4 };
  const { model, state, api } = await openedOn(card);
  await model.prepareEditor();
  model.agree(true);
  api[call].mockRejectedValue(OFFLINE);
  // The argument matters to `setVisibility` only; the other two actions take none.
  const act = () => (model[action] as (visible: boolean) => Promise<boolean>)(false);

  // The card read after the lost answer is unchanged, so the action failed and the editor stays
  // for another try.
  expect(await act()).toBe(false);
  expect(state()).toMatchObject({ data: card, error: OFFLINE, editor: { agreed: true } });

  // The call is lost again, but now the card shows the change, which counts as success and clears
  // the error.
  api.mine.mockResolvedValueOnce({ ...card, ...made });
  expect(await act()).toBe(true);
  expect(state()).toMatchObject({ status: 'ready', data: made, error: null, editor: null });
});

it('says nothing of a card that it can’t read after a lost answer, and takes the next try', async () => {
  const { model, state, api } = await openedOn(SHOWN);
  await model.prepareEditor();
  model.agree(true);
  api.publish.mockRejectedValueOnce(OFFLINE);
  api.mine.mockRejectedValueOnce(OFFLINE);
  expect(await model.publishEditor()).toBe(false);
  // With no card to go by, the view claims neither state. The editor is still held, which is what
  // lets the next publication start.
  expect(managementView(state())).toMatchObject({ hint: null, link: null, canRetry: true });

  // The first try had reached the park, so its draft is used up.
  api.publish.mockRejectedValueOnce(new ApiError(409, 'preview_required'));
  api.mine.mockResolvedValueOnce({ ...SHOWN, acceptedAt: 6 });
  expect(await model.publishEditor()).toBe(true);
});

it('takes what another phone has published meanwhile for no publication of its own', async () => {
  const { model, state, api } = await openedOn(SHOWN);
  await model.prepareEditor();
  model.agree(true);
  // The time alone would fit, as 6 is not before 5. The extra field `code` shows that this isn't
  // what was prepared here.
  const others = { ...SHOWN, acceptedAt: 6, fields: { ...SHOWN.fields, code: true } };
  const failure = new ApiError(409, 'preview_required');
  api.publish.mockRejectedValueOnce(failure);
  api.mine.mockResolvedValueOnce(others);
  expect(await model.publishEditor()).toBe(false);
  expect(state()).toMatchObject({ data: others, error: failure });
});

it('has its buttons after a preparation that overtook a load', async () => {
  const { model, state, api } = await openedOn(SHOWN);
  // The load leaves `busy` off, so the preparation may start and overtakes it. Its own result
  // carries no status, and `act` has to end the loading.
  api.mine.mockImplementationOnce(never);
  void model.load();
  await model.prepareEditor();
  model.closeEditor();
  expect(managementView(state())).toMatchObject({ configurable: true, blocked: false });
});

it('reads the card again when none is held by then, and still tells of the failure', async () => {
  const { model, state, api } = await openedOn(SHOWN);
  // The first load fails and drops the card, the second hangs. The read that follows the failed
  // preparation gets the default answer.
  api.mine.mockRejectedValueOnce(OFFLINE).mockImplementationOnce(never);
  await model.load();
  void model.load();
  api.prepare.mockRejectedValue(OFFLINE);
  await model.prepareEditor();
  // Polled because `act` doesn't wait for that read.
  await expect.poll(state).toMatchObject({ status: 'ready', data: SHOWN, error: OFFLINE });
});

it('repeats a failed load without a word, and not in the middle of a change', async () => {
  const { model, state, api } = await openedOn(SHOWN);
  api.mine.mockRejectedValueOnce(OFFLINE).mockRejectedValueOnce(OFFLINE);
  await model.load();
  // Records each state the retries pass through: a "loading" in between would show up here as an
  // extra entry.
  const seen: unknown[] = [];
  model.store.subscribe(({ status, error }) => seen.push([status, error]));
  await model.retry();
  await model.retry();
  expect(seen).toEqual([
    ['error', OFFLINE],
    ['ready', null],
  ]);

  // A retry now would overtake the withdrawal and switch `busy` off before its end.
  api.revoke.mockImplementationOnce(never);
  void model.revoke();
  await model.retry();
  expect(state().busy).toBe(true);
});

it("doesn't call a card hidden that the park still shows", async () => {
  // The fake answers the request to hide with a card that is still visible, so the model refuses
  // that answer.
  const { model, state } = await openedOn(SHOWN);
  expect(await model.setVisibility(false)).toBe(false);
  expect(managementView(state())).toMatchObject({ link: LINK, errorText: expect.any(String) });
});

it('withdraws a card without a badge, and drops an answer that comes after a reset', async () => {
  const { model, state } = await openedOn(PLAIN);
  await model.revoke();
  expect(managementView(state())).toMatchObject({
    link: null,
    hideable: false,
    configurable: true,
  });
  // The reset comes before the answer, so the action reports false and the store stays in its
  // initial state.
  const late = model.revoke();
  model.reset();
  expect([await late, state().status]).toEqual([false, 'idle']);
});
