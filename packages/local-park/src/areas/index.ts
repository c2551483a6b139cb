/*
 * Gathers the areas into one list for whoever sets up the server. An area that is imported but
 * left out of the array is not handed over. Content, look and media share one module.
 */
import type { Area } from '../server';
import { auth } from './auth';
import { catalog } from './catalog';
import { content, look, media } from './content';
import { health } from './health';
import { me } from './me';
import { riderOrders } from './rider-orders';
import { sos } from './sos';
import { staffOrders } from './staff-orders';
import { staffPanel } from './staff-panel';
import { staffTickets } from './staff-tickets';
import { streams } from './streams';
import { waitlist } from './waitlist';

export const AREAS: readonly Area[] = [
  health,
  auth,
  me,
  streams,
  catalog,
  content,
  look,
  media,
  riderOrders,
  waitlist,
  staffPanel,
  staffOrders,
  staffTickets,
  sos,
];
