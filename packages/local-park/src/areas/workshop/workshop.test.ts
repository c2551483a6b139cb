/*
 * Drives the workshop through its HTTP calls, as a technician, a manager and a rider, each test on
 * a park of its own. A shared opening rents a bike with two batteries to a new rider and prepares
 * an intake that tests can vary. The checks then read the answers, the events heard and the park's
 * records.
 */
import { ME_PATHS } from '@tavo/contract/me';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import { WORKSHOP_PATHS as PATHS } from '@tavo/contract/workshop';
import { DAY_MS } from '@tavo/domain/park-time';
import { expect, it } from 'vitest';
import { MANAGER, TECHNICIAN } from '../../cast/staff';
import { stockOf } from '../../records/stock';
import { addUnit, bikeCard } from '../../records/units';
import { openTestPark, WEDNESDAY_MORNING } from '../../test-park';

const RIDER = '9130001001';
/**
 * A remark that charges 1500 roubles, written in kopecks.
 */
const LAMP = { point: 'lights', text: 'Фара', charge: true, amountKopecks: 150_000 };

async function openWorkshop() {
  const opened = await openTestPark();
  const { as, control, park } = opened;
  await control('newRider', { phone: RIDER, name: 'Смирнова Ольга' });
  const rented = await control('rentOut', { phone: RIDER, batteries: [30, 45] });
  // The bike is expected first among the rented units, with the batteries after it in the order
  // asked for.
  const [bike = '', ...batteryIds] = rented.map(({ id }) => String(id));
  const [technician, manager] = [as(TECHNICIAN), as(MANAGER)];
  const intake = {
    unitId: bike,
    riderId: park.accounts.rider(RIDER).id,
    batteryIds,
    items: [LAMP],
  };
  // Whatever is passed replaces whole fields of the intake, so new items push out the lamp.
  const takeIn = (more: object = {}) =>
    technician('POST', PATHS.inspections, { ...intake, ...more });
  return { ...opened, bike, batteryIds, technician, manager, takeIn };
}

// Only the lamp is charged, so the total is 150 000 kopecks although there are two remarks. The
// remark on the second battery sends that battery to the workshop, while the first one stays out
// with a null stage.
it('turns remarks into notes and one fine, which the rider hears of and cannot walk away from', async () => {
  const { as, bike, batteryIds, listen, manager, park, takeIn } = await openWorkshop();
  const heard = listen(RIDER, 'rider');
  const swollen = {
    point: 'battery',
    unitId: batteryIds[1],
    text: 'Вздут',
    charge: false,
    amountKopecks: 0,
  };
  const { body } = await takeIn({ items: [LAMP, swollen] });
  expect(body).toMatchObject({ totalKopecks: 150_000, batteriesToWorkshop: [batteryIds[1]] });
  expect(heard()).toEqual(['fine.updated', 'notification.created']);
  expect((await as(RIDER)('DELETE', ME_PATHS.me)).body.error).toBe('open_fine');
  // The bike went in with the first intake, so the same intake again is refused.
  expect((await takeIn()).body.error).toBe('already_in_workshop');

  const notesOf = async (id = '') => (await manager('GET', PATHS.unitNotes(id))).body;
  expect(await notesOf(batteryIds[0])).toMatchObject({ stage: null, items: [] });
  expect(await notesOf(batteryIds[1])).toMatchObject({
    stage: 'repair',
    items: [{ text: 'Вздут' }],
  });

  // The fine's item points at the note by its id, and the new sum has to show up on the note as
  // well. After the fine is paid, the same edit is refused.
  const items = [{ noteId: park.fines[0]?.items[0]?.noteId, amountKopecks: 90_000 }];
  await manager('PATCH', PATHS.fineItems(body.fineId), { items });
  expect(await notesOf(bike)).toMatchObject({ items: [{ amountKopecks: 90_000 }] });
  await manager('POST', PATHS.fineDecision(body.fineId), { decision: 'paid' });
  expect((await manager('PATCH', PATHS.fineItems(body.fineId), { items })).body.error).toBe(
    'closed',
  );
});

it('refuses a fine for the wrong payer, and then changes nothing', async () => {
  const { park, takeIn, technician } = await openWorkshop();
  const unrented = addUnit(park, bikeCard(park, 'u5-45')).id;
  const before = (await technician('GET', PATHS.stats)).body;
  // Adding the lamp makes 100 150 000 kopecks, too much in total. The next row goes over with a
  // single item of 100 000 001.
  const most = { ...LAMP, amountKopecks: 100_000_000 };
  for (const [change, code] of [
    [{ riderId: null }, 'rider_in_app'],
    [{ riderId: park.accounts.rider('9130000002').id }, 'crm_client_changed'],
    [{ riderId: null, crmClientId: '1' }, 'crm_client_changed'],
    [{ unitId: unrented, riderId: null, batteryIds: [] }, 'no_rent_client'],
    [{ items: [most, LAMP] }, 'total_too_big'],
    [{ items: [{ ...LAMP, amountKopecks: 100_000_001 }] }, 'total_too_big'],
    [{ items: [{ ...LAMP, unitId: unrented }] }, 'invalid'],
  ] as const) {
    // All rows share one park. An intake that slipped through would put the bike in the workshop
    // and upset the rows after it, as well as the stats compared at the end.
    const { body } = await takeIn(change);
    // A refusal that names fields is judged by the first field's code, any other by its general
    // error.
    expect(body.fields?.[0].code ?? body.error).toBe(code);
  }
  expect((await technician('GET', PATHS.stats)).body).toEqual(before);
});

it('lets each role move a unit only from its own stage; only a release frees it', async () => {
  const { manager, park, technician } = await openWorkshop();
  // The fleet seed has no free bikes of this model, so the free count at the end comes from this
  // one.
  const { id } = addUnit(park, bikeCard(park, 'u2-45'));
  const sendToRepair = () => manager('POST', ADMIN_PATHS.unitRepairState(id), { inRepair: true });
  const move = async (call: typeof manager, step: string) => {
    const { body } = await call('POST', PATHS.unitMove(id), { move: step });
    return body.stage ?? body.error;
  };

  expect(await move(technician, 'release')).toBe('not_in_workshop');
  await sendToRepair();
  expect(await move(manager, 'release')).toBe('forbidden');
  expect(await move(technician, 'backToRepair')).toBe('invalid_move');
  expect(await move(technician, 'returnToClient')).toBe('line');
  // Back on the line, yet not free: returnToClient ends the stay in the workshop without offering
  // the bike for rent.
  expect(stockOf(park)['u2-45']).toMatchObject({ free: 0 });

  await sendToRepair();
  // The technician takes the bike out of repair, and the manager, refused a release from there,
  // may release it from the cosmetic stage.
  expect(await move(technician, 'toCosmetic')).toBe('cosmetic');
  expect(await move(manager, 'release')).toBe('line');
  expect(stockOf(park)['u2-45']).toMatchObject({ free: 1 });
});

it('guards a note by its rights, logs its done text, and reminds its author once', async () => {
  const { bike, control, manager, park, technician } = await openWorkshop();
  const remindAt = WEDNESDAY_MORNING + DAY_MS;
  const { body: note } = await technician('POST', PATHS.unitNotes(bike), {
    point: null,
    text: 'Скрип',
    remindAt,
  });
  const path = PATHS.note(note.id);
  expect((await manager('PATCH', path, { text: 'Моё' })).status).toBe(403);
  expect((await manager('DELETE', path)).status).toBe(403);
  // The manager may not reword or delete the technician's note but can say what was done, which
  // lands in the unit's repair log. The note itself stays open, as the count of open notes below
  // shows.
  await manager('PATCH', path, { doneText: 'Смазал' });
  expect((await manager('GET', ADMIN_PATHS.unitRepairs(bike))).body.items).toMatchObject([
    { text: 'Смазал' },
  ]);

  await control('clock', { now: remindAt });
  // A second tick past the deadline: the feed must still hold a single reminder.
  await control('clock', { now: remindAt + 1 });
  expect(park.staffFeed.filter(({ ref }) => ref?.id === bike)).toMatchObject([
    { kind: 'note_timer' },
  ]);
  const reminded = expect.objectContaining({ noteId: note.id });
  expect((await technician('GET', PATHS.reminders)).body.items).toContainEqual(reminded);
  // The manager can see the note, but its timer belongs to the author alone.
  expect((await manager('GET', PATHS.reminders)).body.items).not.toContainEqual(reminded);

  expect((await technician('GET', PATHS.unitOpenNotes(bike))).body.items).toHaveLength(1);
  expect((await technician('DELETE', path)).status).toBe(204);
  expect((await technician('GET', PATHS.unitOpenNotes(bike))).body.items).toEqual([]);
});

it('finds a unit in either alphabet, and counts the whole fleet all the same', async () => {
  const { technician } = await openWorkshop();
  const search = async (q: string) =>
    (await technician('GET', `${ADMIN_PATHS.units}?q=${encodeURIComponent(q)}`)).body;
  // The counts of an empty search are the yardstick: a query narrows the items and must leave the
  // counts as they were.
  const { counts } = await search('');
  for (const query of ['AA903', 'аренда аа903']) {
    expect(await search(query)).toMatchObject({ items: [{ title: 'аренда аа903' }], counts });
  }
});
