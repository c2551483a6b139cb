import type { RegisterRequest } from '@tavo/contract/schemas/me';
import { checkFio, fioIssue } from '@tavo/domain/full-names';
import type { Park } from '../park';
import { Refusal } from '../server/refusal';
import { toStaff } from '../telling/events';
import { pushTo } from '../telling/pushes';
import { addFeedItem } from '../telling/staff-feed';
import type { Rider } from './accounts';
import { rentsOf } from './rents';
import { newRider } from './rider-card';

/** Gives the number a rider's card, tells the staff, and lets every area welcome him. */
export function registerRider(park: Park, phone: string, form: RegisterRequest): Rider {
  park.accounts.open(phone, { rider: newRider(phone, form, park.clock.now()) });
  const rider = park.accounts.rider(phone);
  // The registration form promises it to whoever the park knows.
  rider.rider.verified = rentsOf(park, rider).some(({ ended }) => ended?.state !== 'CANCELED');
  tellOfNewRider(park, rider.id, form.name);
  for (const area of park.areas) area.welcome?.(park, rider);
  return rider;
}

/** The name as the park writes it; refuses one that no passport would hold. */
export function passportName(text: string): string {
  const name = checkFio(text);
  if (name.ok) return name.value;
  throw new Refusal(400, 'invalid', { fields: [{ field: 'name', ...fioIssue(name.problem) }] });
}

function tellOfNewRider(park: Park, id: string, name: string) {
  const title = 'Новый клиент';
  park.events.send(toStaff, 'rider.created', { id });
  addFeedItem(park, {
    kind: 'rider_new',
    title,
    text: name,
    ref: { kind: 'rider', id },
    riderId: id,
  });
  const push = { title, text: 'Зарегистрировался в приложении', route: 'staff-rider', id } as const;
  pushTo(park, park.accounts.staffWho('viewRiders'), push);
}
