/*
 * Goes through the open waits and, for each line that is on offer and available again, ends the
 * wait and notifies its rider. Waits for other lines stay open for a later run.
 */
import { findBikeVariant } from '@tavo/domain/bikes';
import { waitlistAvailability } from '@tavo/domain/waitlist';
import type { Park } from '../../park';
import { stockOf } from '../../records/stock';
import { notifyRider } from '../../telling/notifications';
import { endWait, lineName, openWaits } from './records';

/** Riders can wait only for a line that has nothing free: once it has, each is told, once. */
export function tellWhoWaited(park: Park) {
  const waiting = openWaits(park);
  if (waiting.length === 0) return;
  const stock = stockOf(park);
  // Models on offer are reduced to their lines, because a wait names a line and not a variant.
  const shown = new Set(park.showroom.modelsOnOffer().map((id) => findBikeVariant(id)?.line));
  for (const wait of waiting) {
    const { modelId, riderId } = wait;
    if (!shown.has(modelId) || waitlistAvailability(modelId, stock) !== 'available') continue;
    // An ended wait is no longer among the open ones, so the next run can't tell the rider again.
    endWait(park, wait);
    notifyRider(park, riderId, {
      title: `${lineName(modelId)} снова в парке`,
      text: 'Можно забронировать на ближайший рабочий день.',
      ref: null,
      destination: { kind: 'model', modelId },
    });
  }
}
