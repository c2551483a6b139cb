/*
 * Follows one unpaid fine through the whole life of its client's account. The payer's kind is read
 * afresh from the staff list each time, which shows that it depends on the accounts existing at
 * that moment.
 */
import { ME_PATHS } from '@tavo/contract/me';
import { BLACKLIST_PATHS } from '@tavo/contract/blacklist';
import type { StaffFineList } from '@tavo/contract/schemas/intake';
import { WORKSHOP_PATHS } from '@tavo/contract/workshop';
import { expect, it } from 'vitest';
import { MANAGER } from '../../cast/staff';
import { found } from '../../server/refusal';
import { openTestPark } from '../../test-park';

const pending = ({ body }: { body: StaffFineList }) =>
  body.items.filter(({ status }) => status !== 'paid');

it('a fine waits for a client who has no app yet, and outlives his account', async () => {
  const { park, as, control } = await openTestPark();
  const owed = found(
    park.fines.find(
      ({ status, client }) => status !== 'paid' && client.phones[0]?.startsWith('923'),
    ),
  );
  const phone = found(owed.client.phones[0]);
  const list = async () => pending(await as(MANAGER)('GET', WORKSHOP_PATHS.fines));
  const payer = async () => (await list()).find(({ id }) => id === owed.id)?.rider.kind;
  expect(await payer()).toBe('crm');

  // Registering with the phone on the fine is enough to turn the payer from crm to app; nothing is
  // done to the fine itself.
  await control('newRider', { phone, name: 'Громова Ирина' });
  expect(await payer()).toBe('app');
  const { body } = await as(phone)('GET', WORKSHOP_PATHS.riderFines);
  expect(body.items).toMatchObject([{ id: owed.id }]);
  // The rider cannot delete his own account while the fine is open. Deletion by staff goes
  // through, and the fine falls back to the client record.
  expect((await as(phone)('DELETE', ME_PATHS.me)).body.error).toBe('open_fine');

  const { id } = park.accounts.rider(phone);
  await as(MANAGER)('DELETE', BLACKLIST_PATHS.deleteRider(id, false));
  expect(await payer()).toBe('crm');
});
