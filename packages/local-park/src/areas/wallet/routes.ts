/*
 * Answers a signed-in rider with his own rents and their payments, and with his own fines. The
 * rider comes from the request through `riderOf`, not from a parameter, so the routes offer no way
 * to name somebody else. Each record is turned into its contract shape on reading.
 */
import { ME_PATHS } from '@tavo/contract/me';
import { type RiderFine, RiderFineList } from '@tavo/contract/schemas/intake';
import { type OwnRent, PaymentsResponse } from '@tavo/contract/schemas/me';
import { WORKSHOP_PATHS } from '@tavo/contract/workshop';
import { rentStateCode } from '@tavo/domain/crm-rent';
import type { Routes } from '../../area';
import type { Park } from '../../park';
import { type Fine, finesOf, fineTotalKopecks } from '../../records/fines';
import { crmState, rentSums, rentUnitView } from '../../records/rent-figures';
import { type Rent, rentsOf } from '../../records/rents';
import { unitById } from '../../records/units';
import { riderOf } from '../../server/guard';

export const walletRoutes: Routes = (app, park) => {
  app.get(
    ME_PATHS.payments,
    { schema: { response: { 200: PaymentsResponse } } },
    async (request) => ({
      items: rentsOf(park, riderOf(park, request)).map((rent) => ownRent(park, rent)),
    }),
  );

  app.get(
    WORKSHOP_PATHS.riderFines,
    { schema: { response: { 200: RiderFineList } } },
    async (request) => ({
      items: finesOf(park, riderOf(park, request)).map((fine) => riderFine(park, fine)),
    }),
  );
};

/**
 * The state is worked out at the park's present time, so moving the clock can change it without a
 * change to the rent. Titles are joined into one line: two items give "A, B".
 */
const ownRent = (park: Park, rent: Rent): OwnRent => ({
  startsAt: rent.startsAt,
  endsAt: rent.endsAt,
  bikes: rent.items.map(({ title }) => title).join(', '),
  ...rentSums(rent),
  stateTitle: null,
  state: rentStateCode(crmState(rent, park.clock.now())),
  units: rent.items.map(rentUnitView),
  payments: rent.payments,
});

/**
 * Items are copied field by field, which keeps the `noteId` that an intake fine carries out of the
 * answer. A unit that can't be found gives a null title.
 */
const riderFine = (park: Park, fine: Fine): RiderFine => ({
  id: fine.id,
  unitTitle: unitById(park, fine.unitId)?.title ?? null,
  items: fine.items.map(({ text, amountKopecks }) => ({ text, amountKopecks })),
  totalKopecks: fineTotalKopecks(fine),
  status: fine.status,
  promisedAt: fine.promisedAt,
  createdAt: fine.createdAt,
});
