/*
 * Schemas for a rider's SOS calls: the new call, the rider's and the staff's view of it, and the
 * change of its status. Both views spread the same `position` fields, and the staff's view adds
 * who handled the call, the rider and the CRM's data.
 */
import { SOS_STATUSES } from '@tavo/domain/sos-machine';
import Type, { type Static } from 'typebox';
import { closed, Instant, nullable, optionalNull, page, pageQuery } from './common';

/** What became of the request for the rider's position. */
export const SosGeoStatus = Type.Enum(['granted', 'denied', 'timeout', 'error', 'unsupported']);
export type SosGeoStatus = Static<typeof SosGeoStatus>;

export const SosStatus = Type.Enum(SOS_STATUSES);
export type SosStatus = Static<typeof SosStatus>;

/**
 * `{ geoStatus: 'denied' }` is valid by itself, so a call goes through without coordinates. The
 * bounds are inclusive: a latitude of 90 passes and 90.1 fails.
 */
export const NewSosRequest = closed({
  geoStatus: SosGeoStatus,
  lat: optionalNull(Type.Number({ minimum: -90, maximum: 90 })),
  lon: optionalNull(Type.Number({ minimum: -180, maximum: 180 })),
  accuracyM: optionalNull(Type.Number({ minimum: 0, maximum: 1_000_000 })),
});
export type NewSosRequest = Static<typeof NewSosRequest>;

/**
 * Holds the time and status of the call too, not only its place. Coordinates may be null, so check
 * them before drawing a map.
 */
const position = {
  geoStatus: SosGeoStatus,
  lat: nullable(Type.Number()),
  lon: nullable(Type.Number()),
  accuracyM: nullable(Type.Number()),
  createdAt: Instant,
  status: SosStatus,
};

export const RiderSos = closed({
  id: Type.String(),
  ...position,
  statusUpdatedAt: nullable(Instant),
});
export type RiderSos = Static<typeof RiderSos>;

export const RiderSosPage = page(RiderSos);
export type RiderSosPage = Static<typeof RiderSosPage>;

export const SosRider = closed({
  id: Type.String(),
  name: Type.String(),
  phone: Type.String(),
  riderCode: Type.String(),
  bikeId: nullable(Type.String()),
});
export type SosRider = Static<typeof SosRider>;

/** What the park's CRM knows of the rider and his bike. */
export const SosCrm = closed({
  fio: nullable(Type.String()),
  bikeTitle: nullable(Type.String()),
  modelId: nullable(Type.String()),
  battery: Type.Boolean(),
});
export type SosCrm = Static<typeof SosCrm>;

/**
 * `rider` and `crm` can be null independently of each other, so each needs its own check;
 * `riderId` is there in either case.
 */
export const StaffSos = closed({
  id: Type.String(),
  riderId: Type.String(),
  ...position,
  firstHandledAt: nullable(Instant),
  statusUpdatedAt: nullable(Instant),
  handledBy: nullable(Type.String()),
  rider: nullable(SosRider),
  crm: nullable(SosCrm),
});
export type StaffSos = Static<typeof StaffSos>;

export const StaffSosPage = page(StaffSos);
export type StaffSosPage = Static<typeof StaffSosPage>;

export const StaffSosQuery = closed({ ...pageQuery, status: Type.Optional(SosStatus) });
export type StaffSosQuery = Static<typeof StaffSosQuery>;

export const SosStatusRequest = closed({ status: SosStatus });
export type SosStatusRequest = Static<typeof SosStatusRequest>;
