/*
 * Seeds two fines for clients without the app, one unpaid and one paid, and then the workshop
 * notes behind every fine in the park. Fines are raised and decided at past clock times through
 * the ordinary record functions. The notes come last because they are built from the fines already
 * present.
 */
import { randomUUID } from 'node:crypto';
import type { FineDecisionRequest } from '@tavo/contract/schemas/intake';
import { daysAgo } from '../../cast/histories';
import { TECHNICIAN } from '../../cast/staff';
import type { Park } from '../../park';
import { riderOfClient } from '../../records/clients';
import { addFine, decideFine } from '../../records/fines';
import { bikesOf } from '../../records/rent-figures';
import { unitById } from '../../records/units';
import { addNote } from '../workshop/notes';

/** The cast has a rider's fines; these are of clients without the app. */
export function seedFines(park: Park) {
  const rents = park.rents.filter(
    ({ ended, client }) =>
      ended && client.phones[0]?.startsWith('923') && !riderOfClient(park, client),
  );

  function fined(text: string, roubles: number, days: number, step: FineDecisionRequest) {
    // Taking the rent off the list gives each fine a different one. Running out stops the seeding
    // with an error instead of leaving a fine out.
    const rent = rents.shift();
    if (!rent) throw new Error('the cast has too few clients without the app');
    const items = [{ noteId: randomUUID(), text, amountKopecks: roubles * 100 }];
    const charge = { client: rent.client, unitId: bikesOf(rent)[0]?.unitId ?? null, items };
    // The fine is raised the given number of days ago and decided a day later: 9 days ago and 8
    // days ago for the charger. Its 2500 roubles are stored as 250,000 kopecks.
    const fine = park.clock.asOf(daysAgo(park, days), () => addFine(park, charge));
    park.clock.asOf(daysAgo(park, days - 1), () => decideFine(park, fine, step));
    // Stamped with the present, as if a reminder had just gone out.
    fine.lastRemindedAt = park.clock.now();
  }
  // The promised date lies three days back, so it has already passed without payment.
  fined('Потеряно зарядное', 2500, 9, { decision: 'unpaid', promisedAt: daysAgo(park, 3) });
  fined('Сломано зеркало', 600, 15, { decision: 'paid' });

  seedChargedNotes(park);
}

/** Each item of a fine came from a note; the faults of the seeded ones are mended by now. */
function seedChargedNotes(park: Park) {
  const technician = park.accounts.staff(TECHNICIAN);
  for (const { unitId, items, createdAt } of park.fines) {
    const unit = unitById(park, unitId);
    // A fine without a known unit gets no notes, since a note needs a unit to belong to.
    if (!unit) continue;
    const charged = {
      inspectionId: randomUUID(),
      charge: true,
      status: 'done',
      createdAt,
    } as const;
    for (const { noteId, ...item } of items) {
      // The note takes the id that the fine's item already refers to, which is what links the two.
      // Its creation time is that of the fine.
      addNote(park, technician, unit, { id: noteId, point: 'other', ...item, ...charged });
    }
  }
}
