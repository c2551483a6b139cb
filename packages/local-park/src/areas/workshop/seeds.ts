/*
 * Fills the workshop with notes on the units that the fleet seed put there, and then plays two
 * finished repairs through the real moves. It needs the staff, fleet and rents of the cast to
 * exist already, as it looks them up in the park.
 */
import { DAY_MS, MINUTE_MS, nskDayStart } from '@tavo/domain/park-time';
import { daysAgo } from '../../cast/histories';
import { MANAGER, OWNER, TECHNICIAN } from '../../cast/staff';
import type { Park } from '../../park';
import { runningRentOf, setStage, type Unit, unitState } from '../../records/units';
import { moveUnit } from './moves';
import { addNote, type Note } from './notes';

export function seedWorkshop(park: Park) {
  seedNotes(park);
  seedDepartures(park);
}

type Remark = [author: string, Pick<Note, 'text'> & Partial<Note>];

/** On the units that the cast has in the workshop, in their order. */
function seedNotes(park: Park) {
  const now = park.clock.now();
  // Two hours ago. The note that uses it has the same time in remindedAt, so it starts out as
  // already reminded.
  const ranOut = now - 120 * MINUTE_MS;
  const remarks: Remark[][] = [
    [
      [
        TECHNICIAN,
        {
          point: 'motor',
          text: 'Гудит мотор-колесо, заказать подшипники',
          status: 'partial',
          remindAt: ranOut,
          remindedAt: ranOut,
        },
      ],
      [
        TECHNICIAN,
        {
          point: 'brake_pads',
          text: 'Стёрты задние колодки',
          status: 'done',
          doneText: 'Поставил новые',
          doneAt: daysAgo(park, 1),
        },
      ],
      [OWNER, { text: 'Проверить на ходу перед выпуском' }],
    ],
    [
      [
        TECHNICIAN,
        {
          point: 'controller',
          text: 'Проверить новый контроллер под нагрузкой',
          remindAt: now + 30 * DAY_MS,
        },
      ],
    ],
    [],
    [
      [MANAGER, { point: 'cleanliness', text: 'Отмыть раму, обновить наклейки' }],
      [TECHNICIAN, { point: 'brakes', text: 'Проваливается ручка тормоза', status: 'done' }],
    ],
    [],
    [[TECHNICIAN, { point: 'battery', text: 'Не держит заряд', status: 'partial' }]],
  ];
  // Matched to the remarks by position: the empty lists above hold the places of units without
  // notes, and units past the end of the table get none.
  const inWorkshop = park.units.filter(({ workshop }) => workshop);
  inWorkshop.forEach((unit, index) => {
    for (const [author, note] of remarks[index] ?? []) {
      // The note dates from the unit's arrival in the workshop, unless the remark brings its own
      // createdAt.
      addNote(park, park.accounts.staff(author), unit, {
        createdAt: unit.workshop?.since ?? now,
        ...note,
      });
    }
  });
}

/** A free bike went back on the line today, and a rented one to its client. */
function seedDepartures(park: Park) {
  const now = park.clock.now();
  // Never before the day began: at 00:20 the time 40 minutes ago is yesterday, so midnight is
  // taken.
  const earlierToday = Math.max(nskDayStart(now), now - 40 * MINUTE_MS);
  const bikes = park.units.filter(({ kind, workshop }) => kind === 'bike' && !workshop);

  function repaired(unit: Unit | undefined, move: 'release' | 'returnToClient') {
    if (!unit) throw new Error(`the cast has no bike for the move ${move}`);
    // The bike enters repair a day ago, as a move needs a unit that is in the workshop.
    park.clock.asOf(daysAgo(park, 1), () => setStage(park, unit, 'repair'));
    park.clock.asOf(earlierToday, () =>
      moveUnit(park, park.accounts.staff(TECHNICIAN), unit, move),
    );
  }
  repaired(
    bikes.find((bike) => unitState(park, bike) === 'free'),
    'release',
  );
  // The known riders have numbers in 913, so the prefix keeps this repair off their bikes.
  repaired(
    bikes.find((bike) => runningRentOf(park, bike)?.client.phones[0]?.startsWith('923')),
    'returnToClient',
  );
}
