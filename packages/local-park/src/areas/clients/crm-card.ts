/*
 * Builds the staff's view of a CRM client from his record and his rents. `crmCardOf` reads the
 * rents once and derives the debt, the current bike and the batteries from them, while `bikeView`
 * and `rentView` shape one rent each. The rider card and the client list both use the result, so a
 * change here shows up in both.
 */
import type { MirrorBike, MirrorClientCard, MirrorRent } from '@tavo/contract/schemas/staff';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import type { Park } from '../../park';
import { type Client, riderOfClient } from '../../records/clients';
import {
  batteriesOf,
  bikesOf,
  crmState,
  debtOf,
  isBoughtOut,
  mainRent,
  paidUntil,
  rentSums,
  rentUnitView,
} from '../../records/rent-figures';
import { type Rent, rentsOfClient } from '../../records/rents';

export function crmCardOf(park: Park, client: Client): MirrorClientCard {
  const now = park.clock.now();
  const { id, createdAt, ...details } = client;
  const rents = rentsOfClient(park, client);
  // Ended rents still count for `hasContract` and stay listed in `rents`, but no longer lend
  // batteries or a deposit to the card.
  const running = rents.filter(({ ended }) => !ended);
  return {
    ...details,
    crmId: id,
    riderId: riderOfClient(park, client)?.id ?? null,
    debtRub: debtOf(rents, now),
    bike: bikeView(mainRent(rents), now),
    batteries: running.flatMap(batteriesOf).map(({ title }) => title),
    // The CRM's own mark, which this park never sets: the app's blacklist is another list.
    blackList: false,
    hasContract: rents.length > 0,
    hasDeposit: running.some(({ depositRub }) => depositRub !== 0),
    rents: rents.map((rent) => rentView(park, rent)),
  };
}

function bikeView(rent: Rent | undefined, now: number): MirrorBike | null {
  const [bike] = rent ? bikesOf(rent) : [];
  // No main rent and a main rent without a bike both come out as null.
  if (!rent || !bike) return null;
  return {
    title: unitDisplayTitle(bike.title),
    modelId: bike.modelId,
    startsAt: rent.startsAt,
    endsAt: isBoughtOut(rent) ? null : paidUntil(rent, now),
    overdue: crmState(rent, now) === 'OVERDUE',
  };
}

/**
 * `endsAt` here is the date stored on the rent, whereas `bikeView` shows the one `paidUntil` works
 * out for the present moment.
 */
function rentView(park: Park, rent: Rent): MirrorRent {
  const { id, startsAt, endsAt, depositRub, comment, payments, items } = rent;
  return {
    crmId: id,
    orderNumber: id,
    state: crmState(rent, park.clock.now()),
    stateTitle: null,
    startsAt,
    endsAt,
    factEndAt: rent.ended?.at ?? null,
    ...rentSums(rent),
    depositRub,
    fineRub: null,
    bikes: items.map(({ title }) => title).join(', '),
    point: park.branches.find((branch) => branch.id === rent.branchId)?.title ?? null,
    comment,
    staff: null,
    payments,
    units: items.map(rentUnitView),
  };
}
