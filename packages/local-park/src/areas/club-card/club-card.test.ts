/*
 * Tests the club card from the rider's side: preparing a consent document, publishing it and
 * visiting the public page. `shownCard` opens a fresh park with one new rider, shows the card and
 * returns helpers bound to the proofs and link of that first showing. Requests go through the
 * routes, while the clock and the rider's name are changed directly in the park.
 */
import { CLUB_CARD_PATH } from '@tavo/contract/club-card';
import { ME_PATHS } from '@tavo/contract/me';
import { MINUTE_MS } from '@tavo/domain/park-time';
import { expect, it } from 'vitest';
import { openTestPark, WEDNESDAY_MORNING } from '../../test-park';

const PHONE = '9130001001';
const NONE = { surname: false, name: false, code: false, bike: false };

async function shownCard() {
  const { as, control, server, park } = await openTestPark();
  await control('newRider', { phone: PHONE, name: 'Петрова <b>Анна' });
  const rider = as(PHONE);
  const setVisible = (visible: boolean) =>
    rider('POST', `${CLUB_CARD_PATH}/visibility`, { visible });
  const { consentVersion, previewProofs, badgeUrl } = (await setVisible(true)).body;
  const fields = { ...NONE, name: true };
  // A valid wish for the name alone; `prepare` overrides single fields of it, so each refusal has
  // one cause.
  const wish = { consentVersion, previewProofs, fields, conditions: '', rotate: false };
  const consent = { accepted: true, noAdditionalConditions: true };
  return {
    park,
    rider,
    setVisible,
    prepare: async (change = {}) =>
      (await rider('POST', `${CLUB_CARD_PATH}/prepare`, { ...wish, ...change })).body,
    publish: async ({ draftId, documentHash }: { draftId: string; documentHash: string }) =>
      (await rider('POST', CLUB_CARD_PATH, { draftId, documentHash, ...consent })).body,
    visit: (link: string = badgeUrl) => server.inject(new URL(link).pathname),
  };
}

// Each row breaks one check of `prepareCard` and leaves the others satisfied.
it.each([
  ['consent_changed', { consentVersion: '2020-01-01' }],
  ['nothing_selected', { fields: NONE }],
  ['unavailable_field', { fields: { ...NONE, bike: true } }],
  ['conditions_need_review', { conditions: 'Только друзьям' }],
])('refuses to prepare with %s', async (error, change) => {
  const { prepare } = await shownCard();
  expect(await prepare(change)).toEqual({ error });
});

it('publishes only the very document that was read, in time and of unchanged details', async () => {
  const { park, prepare, publish } = await shownCard();
  const required = { error: 'preview_required' };
  const replaced = await prepare();
  const draft = await prepare();
  // The second `prepare` overwrote the first draft, so this id no longer matches.
  expect(await publish(replaced)).toEqual(required);
  expect(await publish({ ...draft, documentHash: '0'.repeat(64) })).toEqual(required);
  // One minute past the draft's 15. The refusals above left the draft in place, so time is the
  // only thing wrong now.
  park.clock.set(WEDNESDAY_MORNING + 16 * MINUTE_MS, true);
  expect(await publish(draft)).toEqual(required);

  const fresh = await prepare();
  // Changed after preparing: id, hash and time still fit, and only the comparison of proofs
  // refuses.
  park.accounts.rider(PHONE).rider.name = 'Петрова Ольга';
  expect(await publish(fresh)).toEqual({ error: 'preview_changed' });
});

it('shows the details as text, and no longer once the card is hidden or the account gone', async () => {
  const { rider, prepare, publish, setVisible, visit } = await shownCard();
  await publish(await prepare());
  // The markup in the rider's name has to arrive escaped, not as a tag.
  expect((await visit()).body).toContain('<p>&#60;b&#62;Анна</p>');
  expect((await rider('GET', CLUB_CARD_PATH)).body).not.toHaveProperty('badgeUrl');

  await setVisible(false);
  // Showing the card again gives a new link; the old one stays dead, and the new page no longer
  // gives the published name.
  const { badgeUrl } = (await setVisible(true)).body;
  expect((await visit()).statusCode).toBe(404);
  expect((await visit(badgeUrl)).body).toContain('<p>Участник клуба</p>');
  await rider('DELETE', ME_PATHS.me);
  expect((await visit(badgeUrl)).statusCode).toBe(404);
});
