/*
 * Offers two levers on a park's streams: sending an event by name and cutting the open streams.
 */
import type { Park } from '../../park';
import { toAccount, toEverybody } from '../../telling/events';

export const streamControls = ({ accounts, events }: Park) => ({
  /** To one number, or to everybody. */
  event({ phone, name, data }: { phone?: string; name: string; data?: object }) {
    // An empty phone counts as none, so the event then goes to everybody.
    events.send(phone ? toAccount(accounts.known(phone).id) : toEverybody, name, data);
  },
  cutStreams: () => events.cut(),
});
