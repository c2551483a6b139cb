import { randomUUID } from 'node:crypto';
import type { PushData } from '@tavo/contract/push';
import { adsAllowsPush, pdnAllowsPush } from '@tavo/domain/consents';
import type { Park } from '../park';
import type { Account } from '../records/accounts';
import { addNewestFirst } from '../records/newest-first';

export interface Push extends Omit<PushData, 'pid'> {
  title: string;
  text: string;
  /** Needs the consent to advertising too. */
  advertising?: boolean;
}

export interface SentPush extends Push {
  pid: string;
  accountId: string;
  sentAt: number;
}

/** Staff always get pushes; a rider by the editions of the consents that he accepted. */
export function allowsPush({ staff, rider }: Account, advertising = false): boolean {
  if (staff && !advertising) return true;
  if (!rider || !pdnAllowsPush(rider.consents.pdn.version)) return false;
  return !advertising || adsAllowsPush(rider.consents.ads?.version ?? null);
}

/** Nothing leaves the machine: each account that allows it gets one push in the outbox. */
export function pushTo(park: Park, accounts: readonly Account[], push: Push): SentPush[] {
  return accounts
    .filter((account) => allowsPush(account, push.advertising))
    .map(({ id: accountId }) => {
      const sent = { ...push, pid: randomUUID(), accountId, sentAt: park.clock.now() };
      return addNewestFirst(park.outbox, sent, ({ sentAt }) => sentAt);
    });
}
