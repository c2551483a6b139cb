import type { Park } from '../../park';

export const pushControls = (park: Park) => ({
  /** What the outbox holds for the number, newest first. */
  pushes({ phone }: { phone: string }) {
    const { id } = park.accounts.known(phone);
    return park.outbox.filter(({ accountId }) => accountId === id);
  },
});
