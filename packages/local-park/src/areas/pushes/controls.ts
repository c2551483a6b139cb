import type { Park } from '../../park';
import { pushDevicesOf } from '../../telling/pushes';

export const pushControls = (park: Park) => ({
  /** What has gone out to the number by now, newest first. */
  pushes({ phone }: { phone: string }) {
    const { id } = park.accounts.known(phone);
    const now = park.clock.now();
    return park.outbox.filter(({ accountId, sentAt }) => accountId === id && sentAt <= now);
  },

  /** The tokens that the number's devices have registered. */
  pushTokens: ({ phone }: { phone: string }) =>
    pushDevicesOf(park, park.accounts.known(phone)).flatMap(({ pushTokens }) =>
      pushTokens.map(({ token }) => token),
    ),
});
