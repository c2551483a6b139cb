/*
 * Plays a manager's work with referrals against a fresh test park, on top of the seeded links and
 * invite. openDesk gives each case the manager, a seeded rider as the inviter, that rider's card
 * in the CRM, and a function that boils an answer down to one value. The cases cover linking and
 * marking, refused numbers, registering an invited number, and deleting an inviter.
 */
import { BLACKLIST_PATHS, REFERRAL_PATHS } from '@tavo/contract/blacklist';
import { ME_PATHS } from '@tavo/contract/me';
import { REFERRAL_INVITE_PATHS } from '@tavo/contract/staff-metrics';
import { expect, it } from 'vitest';
import { MANAGER, OWNER } from '../../cast/staff';
import { clientOf } from '../../records/clients';
import { openTestPark } from '../../test-park';

async function openDesk() {
  const desk = await openTestPark();
  const manager = desk.as(MANAGER);
  /** The refusal, as its field's code where it has one; else the status. */
  async function outcome(path: string, payload: object) {
    const { status, body } = await manager('POST', path, payload);
    // A field's code goes before the general error, so a missing paper consent gives 'required'
    // and not the error around it. A success has neither and gives 200.
    return body.fields?.[0].code ?? body.error ?? status;
  }
  const orlov = desk.park.accounts.rider('9130000002');
  return { ...desk, manager, outcome, orlov, crm: clientOf(desk.park, orlov) };
}

it("links a friend once, by either of another person's codes, and marks each gift once", async () => {
  const { park, manager, outcome, orlov, crm } = await openDesk();
  const friend = park.accounts.rider('9130000013');
  const link = (code = '') => outcome(REFERRAL_PATHS.link(friend.id), { code });
  const mark = (what: string) => outcome(REFERRAL_PATHS.mark(friend.id), { what });

  // Nobody has brought the friend yet, so there is no link to mark.
  expect(await mark('bonus')).toBe('not_found');
  expect(await link('NOBODY')).toBe('unknown_code');
  expect(await link(friend.rider.riderCode)).toBe('self');
  // The friend's second code, the one on the CRM card, counts as his own too.
  expect(await link(clientOf(park, friend)?.inviteCode)).toBe('self');
  // Sent in lower case to show that the case of a typed code doesn't matter.
  expect(await link(crm?.inviteCode.toLowerCase())).toBe(200);
  expect(park.staffFeed[0]).toMatchObject({ kind: 'referral_new', ref: { id: friend.id } });
  // The same inviter's other code is refused as well, because the friend already has a link.
  expect(await link(orlov.rider.riderCode)).toBe('already_linked');
  // The calls are awaited one after the other, so the second meets the mark left by the first.
  expect([await mark('bonus'), await mark('bonus')]).toEqual([200, 'no_change']);

  const { body } = await manager('GET', REFERRAL_PATHS.of(orlov.id));
  expect(body.invited[0]).toMatchObject({ refereeId: friend.id, discountUsedAt: null });
});

// Each row is a number and the refusal that both routes must give it, since they share the same
// check.
it.each([
  ['383 200-00-00', 'invalid'],
  [`+7${OWNER}`, 'staff'],
  ['9130000013', 'registered'],
  ['9130000010', 'blacklisted'],
])('neither invites nor registers %s: %s', async (phone, refusal) => {
  const { outcome, orlov } = await openDesk();
  const client = { name: 'Белкина Ольга', phone, paperConsent: true };
  expect(await outcome(REFERRAL_INVITE_PATHS.invites(orlov.id), { phone })).toBe(refusal);
  expect(await outcome(REFERRAL_INVITE_PATHS.client(orlov.id), client)).toBe(refusal);
});

it('makes a ready card for an invited number, which then waits no longer', async () => {
  const { as, manager, outcome, orlov } = await openDesk();
  const phone = '9529003344';
  const create = (name: string, paperConsent: boolean) =>
    outcome(REFERRAL_INVITE_PATHS.client(orlov.id), { name, phone, paperConsent });

  // The seed has already invited this number on behalf of the same rider.
  expect(await outcome(REFERRAL_INVITE_PATHS.invites(orlov.id), { phone })).toBe('exists');
  expect(await create('Белкина Ольга', false)).toBe('required');
  expect(await create('Ольга', true)).toBe('parts');
  // Typed in lower case on purpose: the card read below must show both parts with a capital.
  expect(await create('белкина ольга', true)).toBe(200);
  const { body: me } = await as(phone)('GET', ME_PATHS.me);
  // The paper form covers only the two other consents, so the one for ads stays null.
  expect(me).toMatchObject({ name: 'Белкина Ольга', consents: { ads: null } });
  expect((await manager('GET', REFERRAL_INVITE_PATHS.invites(orlov.id))).body.items).toEqual([]);
});

it("keeps a deleted inviter's friends on his card in the CRM", async () => {
  const { manager, orlov, crm } = await openDesk();
  await manager('DELETE', BLACKLIST_PATHS.deleteRider(orlov.id, false));
  const { body } = await manager('GET', REFERRAL_PATHS.ofCrm(crm?.id ?? ''));
  // The two seeded friends are still listed, but with no referrer id, as the card no longer has a
  // rider account behind it.
  expect(body.invited).toMatchObject([{ referrerId: null }, { referrerId: null }]);
});
