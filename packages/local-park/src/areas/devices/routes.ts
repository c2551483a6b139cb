/*
 * Lets an account see and end its own sign-ins. Each handler starts from the session of the
 * request and reaches others only through that account's history, which also holds closed ones.
 * Sessions are compared by reference, so historyOf has to return the same objects as sessionOf.
 */
import { AUTH_PATHS } from '@tavo/contract/auth';
import {
  DeviceMetadata,
  DevicePage,
  DeviceParams,
  DeviceQuery,
  DeviceRevokeOthers,
  type DeviceSession,
} from '@tavo/contract/schemas/auth';
import { EmptyRecord } from '@tavo/contract/schemas/common';
import type { Routes } from '../../area';
import type { Session } from '../../records/sessions';
import { sessionOf } from '../../server/guard';
import { pageByTime } from '../../server/paging';
import { found } from '../../server/refusal';

export const deviceRoutes: Routes = (app, park) => {
  const { sessions } = park;

  app.get(
    AUTH_PATHS.devices,
    { schema: { querystring: DeviceQuery, response: { 200: DevicePage } } },
    async (request) => {
      const current = sessionOf(park, request);
      const signIns = sessions.historyOf(current.account).map((one) => deviceView(one, current));
      // Paging uses firstObservedAt because it is filled for every sign-in, whereas loginAt may be
      // null.
      return pageByTime(signIns, ({ firstObservedAt }) => firstObservedAt, request.query);
    },
  );

  app.patch(
    AUTH_PATHS.deviceCurrent,
    { schema: { body: DeviceMetadata, response: { 200: EmptyRecord } } },
    async (request) => {
      sessions.describe(sessionOf(park, request), request.body);
      return {};
    },
  );

  app.delete(
    AUTH_PATHS.device,
    { schema: { params: DeviceParams, response: { 200: EmptyRecord } } },
    async (request) => {
      const signIns = sessions.historyOf(sessionOf(park, request).account);
      // The id is searched in the caller's own history only, so an id of another account is
      // refused just like an unknown one.
      sessions.close(found(signIns.find(({ id }) => id === request.params.id)));
      return {};
    },
  );

  app.post(
    AUTH_PATHS.deviceRevokeOthers,
    { schema: { body: DeviceRevokeOthers, response: { 200: EmptyRecord } } },
    async (request) => {
      const current = sessionOf(park, request);
      for (const one of sessions.historyOf(current.account)) {
        if (one !== current) sessions.close(one);
      }
      return {};
    },
  );
};

/**
 * When the login time is not known, loginAt is null, but firstObservedAt still carries the stored
 * time.
 */
const deviceView = (session: Session, current: Session): DeviceSession => ({
  id: session.id,
  ...session.device,
  loginAt: session.isLoginKnown ? session.loginAt : null,
  firstObservedAt: session.loginAt,
  lastActiveAt: session.lastActiveAt,
  expiresAt: session.expiresAt,
  closedAt: session.closedAt,
  isCurrent: session === current,
});
