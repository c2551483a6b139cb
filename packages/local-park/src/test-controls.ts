import type { AvailabilityResponse } from '@tavo/contract/schemas/orders';
import type { BikeLine } from '@tavo/domain/bikes';
import {
  CURRENT_ADS_EDITION,
  CURRENT_OFFER_EDITION,
  CURRENT_PDN_EDITION,
} from '@tavo/domain/consents';
import type { FastifyInstance } from 'fastify';
import { newRider } from './accounts/rider-card';
import type { Fault, Faults } from './faults';
import type { Park } from './park';

interface ShowroomChange {
  stock?: AvailabilityResponse;
  /** In kopecks, by price key. */
  prices?: Record<string, number>;
  hidden?: BikeLine[];
  shown?: BikeLine[];
}

/** What browser tests turn on the park with; off unless the server was started for tests. */
export function createTestControls(park: Park, faults: Faults) {
  const account = (phone: string) => {
    const found = park.accounts.byPhone(phone);
    if (!found) throw new Error(`no account with the number ${phone}`);
    return found;
  };

  return {
    clock({ now, frozen }: { now: number | null; frozen?: boolean }) {
      if (now === null) park.clock.reset();
      else park.clock.set(now, frozen);
    },
    /** What the park has to offer from now on; nobody is told. */
    showroom({ stock = {}, prices = {}, hidden = [], shown = [] }: ShowroomChange) {
      Object.assign(park.showroom.stock, stock);
      Object.assign(park.showroom.prices, prices);
      hidden.forEach((line) => park.showroom.setLine(line, true));
      shown.forEach((line) => park.showroom.setLine(line, false));
    },
    /** To one number, or to everybody. */
    event({ phone, name, data }: { phone?: string; name: string; data?: object }) {
      const id = phone && account(phone).id;
      park.events.send((owner) => !id || owner.accountId === id, name, data);
    },
    cutStreams: () => park.events.cut(),
    versionFile: (file: object) => void (park.versionFile = file),
    fault: (fault: Fault) => faults.plan(fault),
    clearFaults: () => faults.clear(),
    /** A rider who has just registered, and has had no bike yet. */
    newRider({ phone, name }: { phone: string; name: string }) {
      const consents = {
        pdn: CURRENT_PDN_EDITION,
        offer: CURRENT_OFFER_EDITION,
        ads: CURRENT_ADS_EDITION,
      };
      const rider = newRider(phone, { name, consents }, park.clock.now());
      park.accounts.open(phone, { rider });
    },
    /** Signs the number in on a device of its own; the refresh token is all that a device keeps. */
    signIn: ({ phone }: { phone: string }) =>
      park.sessions.signIn(park.accounts.open(phone)).refreshToken,
    /** The call that a sign-in waits for comes in. */
    callArrives: ({ phone }: { phone: string }) => park.codes.callArrives(phone),
    lastCode: ({ phone }: { phone: string }) => park.codes.sentTo(phone) ?? null,
    revoke: ({ phone }: { phone: string }) => park.sessions.endAllOf(account(phone)),
    expireAccess: () => park.sessions.expireAccess(),
    accessLife: ({ ms }: { ms: number | null }) => park.sessions.setAccessLife(ms),
  };
}

export type TestControls = ReturnType<typeof createTestControls>;

/** Each control is a `POST /test/<name>` with its input as the JSON body. */
export function addTestControls(app: FastifyInstance, park: Park, faults: Faults) {
  for (const [name, control] of Object.entries(createTestControls(park, faults))) {
    app.post(`/test/${name}`, async (request, reply) => {
      const result = (control as (input: unknown) => unknown)(request.body);
      return reply.type('application/json').send(JSON.stringify(result ?? null));
    });
  }
}
