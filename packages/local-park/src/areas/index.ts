import type { Area } from '../server';
import { auth } from './auth';
import { health } from './health';
import { me } from './me';
import { sos } from './sos';
import { staffOrders } from './staff-orders';
import { staffPanel } from './staff-panel';
import { staffTickets } from './staff-tickets';
import { streams } from './streams';

export const AREAS: readonly Area[] = [
  health,
  auth,
  me,
  streams,
  staffPanel,
  staffOrders,
  staffTickets,
  sos,
];
