/*
 * Tests parts through the HTTP paths of a test park: who may see or set a price, and how moves
 * change the stock and what is on a bike.
 */
import { PARTS_PATHS } from '@tavo/contract/parts';
import { expect, it } from 'vitest';
import { MANAGER, OWNER, TECHNICIAN } from '../../cast/staff';
import { openTestPark } from '../../test-park';

it('only who may see money reads or sets a price, and a manager only looks', async () => {
  const { as } = await openTestPark();
  const priced = { name: 'Трос', priceKopecks: 100 };
  // The technician may add parts, as the next test does, so it is the price that is refused here.
  // The manager is refused even without one.
  expect((await as(TECHNICIAN)('POST', PARTS_PATHS.list, priced)).status).toBe(403);
  expect((await as(MANAGER)('POST', PARTS_PATHS.list, { name: 'Трос' })).status).toBe(403);
  const { body } = await as(OWNER)('POST', PARTS_PATHS.list, priced);
  expect(body.priceKopecks).toBe(100);
  // The price must be absent as a key; a null would tell the reader that there is a field to ask
  // about.
  expect((await as(TECHNICIAN)('GET', PARTS_PATHS.part(body.id))).body.part).not.toHaveProperty(
    'priceKopecks',
  );
});

it('a part taken off a bike is back in stock, and no longer on the bike', async () => {
  const { park, as } = await openTestPark();
  const technician = as(TECHNICIAN);
  const { id } = (await technician('POST', PARTS_PATHS.list, { name: 'Трос' })).body;
  const unitId = park.units[0]?.id;
  // Gives the error code of a refused move, or undefined when the move went through.
  const move = async (request: object) =>
    (await technician('POST', PARTS_PATHS.moves(id), request)).body.error;

  await move({ kind: 'in', qty: 2 });
  expect(await move({ kind: 'install', qty: 1, unitId: '1' })).toBe('unknown_unit');
  await move({ kind: 'install', qty: 1, unitId });
  // Only one piece is on the bike, so taking off two is refused and changes nothing.
  expect(await move({ kind: 'remove', qty: 2, unitId })).toBe('not_installed');
  await move({ kind: 'remove', qty: 1, unitId });
  // Two came in, one went on and came off again: 2 - 1 + 1 = 2. The bike drops out of the
  // placements once it holds none.
  expect((await technician('GET', PARTS_PATHS.part(id))).body).toMatchObject({
    part: { qty: 2 },
    placements: [],
  });
});
