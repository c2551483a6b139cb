import { randomUUID } from 'node:crypto';
import type { PushData } from '@tavo/contract/push';
import { adsAllowsPush, pdnAllowsGooglePush, pdnAllowsPush } from '@tavo/domain/consents';
import type { Park } from '../park';
import type { Account } from '../records/accounts';
import { addNewestFirst } from '../records/newest-first';

export interface Push extends Omit<PushData, 'pid'> {
  title: string;
  text: string;
  /** Needs the consent to advertising too. */
  advertising?: boolean;
  /** For a message: the base path of its chat as the receiver calls it, and whether he has read it. */
  chat?: { path: string; isRead(): boolean };
  isSelfCheck?: boolean;
}

export interface SentPush extends Push {
  pid: string;
  accountId: string;
  sentAt: number;
  /** One for each device that it went to. */
  tokens: string[];
  ackedAt: number | null;
}

/** Staff always get pushes; a rider by the editions of the consents that he accepted. */
export function allowsPush({ staff, rider }: Account, advertising = false): boolean {
  if (staff && !advertising) return true;
  if (!rider || !pdnAllowsPush(rider.consents.pdn.version)) return false;
  return !advertising || adsAllowsPush(rider.consents.ads?.version ?? null);
}

export function allowsGooglePush({ staff, rider }: Account): boolean {
  if (staff) return true;
  return rider?.googlePush === true && pdnAllowsGooglePush(rider.consents.pdn.version);
}

/** The account's sign-ins that have a push token. */
export const pushDevicesOf = (park: Park, account: Account) =>
  park.sessions.all().filter((one) => one.account === account && one.pushTokens.length > 0);

/** Through Google where the device and its user allow it, but advertising only through RuStore. */
function tokensFor(park: Park, account: Account, { advertising }: Push): string[] {
  const mayUseGoogle = !advertising && allowsGooglePush(account);
  return pushDevicesOf(park, account).flatMap(({ pushTokens }) => {
    const of = (wanted: string) => pushTokens.find(({ provider }) => provider === wanted)?.token;
    return (mayUseGoogle ? of('fcm') : undefined) ?? of('rustore') ?? [];
  });
}

/** Nothing leaves the machine: each account that allows it gets one push in the outbox. */
export function pushTo(park: Park, accounts: readonly Account[], push: Push): SentPush[] {
  return accounts
    .filter((account) => allowsPush(account, push.advertising))
    .map((account) => {
      const sent: SentPush = {
        ...push,
        pid: randomUUID(),
        accountId: account.id,
        sentAt: park.clock.now(),
        tokens: tokensFor(park, account, push),
        ackedAt: null,
      };
      return addNewestFirst(park.outbox, sent, ({ sentAt }) => sentAt);
    });
}
