import type { PushRoute } from '@tavo/contract/push';
import type { Park } from '../../park';
import { found } from '../../server/refusal';
import { pushDevicesOf, pushTo } from '../../telling/pushes';

export const pushControls = (park: Park) => ({
  /** What has gone out to the number by now, newest first. */
  pushes({ phone }: { phone: string }) {
    const { id } = park.accounts.known(phone);
    const now = park.clock.now();
    return park.outbox.filter(({ accountId, sentAt }) => accountId === id && sentAt <= now);
  },

  /** Sends the number a push that leads to the route. */
  push({ phone, route }: { phone: string; route: PushRoute }) {
    const push = { title: 'ТАВО', text: route, route };
    return found(pushTo(park, [park.accounts.known(phone)], push)[0]);
  },

  /** The edition of the consent that the rider has accepted: the earliest allow no pushes. */
  pushConsent({ phone, edition }: { phone: string; edition: string }) {
    park.accounts.rider(phone).rider.consents.pdn.version = edition;
  },

  /** The tokens that the number's devices have registered. */
  pushTokens: ({ phone }: { phone: string }) =>
    pushDevicesOf(park, park.accounts.known(phone)).flatMap(({ pushTokens }) =>
      pushTokens.map(({ token }) => token),
    ),
});
