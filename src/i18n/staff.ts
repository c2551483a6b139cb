/*
 * Gathers the staff texts from their section files into one object, so that code can reach any of
 * these groups through a single import. It words nothing itself: each entry is the very object
 * that its section exports, not a copy. The test beside it takes its groups from here as well.
 */
import { broadcasts, broadcasts220, staffSettings2 } from './sections/broadcasts';
import { checklist222, maintenance220, staffBatchMaintenance } from './sections/maintenance';
import { parts224 } from './sections/parts';
import { audit, workshopAudit } from './sections/staff-audit';
import { inbox223, team222 } from './sections/staff-chats';
import { clientCard, clients5, rename228, staff } from './sections/staff-clients';
import { contentPanel, relocation, stories210, stories220 } from './sections/staff-content';
import { staffCards2 } from './sections/staff-crm-card';
import { auditDetail, staffMore, staffShell, summary7 } from './sections/staff-frame';
import { content208, look, staffSettings1 } from './sections/staff-look';
import { ordersPanel, staffOrderCard } from './sections/staff-orders';
import { referrals, staffBatchRiders } from './sections/staff-riders';
import { sosPanel, sosPanel5, staffCards1 } from './sections/staff-sos';
import { branch226, fleet221, metricTiles, money225, staffOverdue } from './sections/staff-summary';
import { ticketClientNote, tickets, tickets220 } from './sections/staff-tickets';
import { staffWaitlist } from './sections/staff-waitlist';
import { fines228, fleetUnit, repair221, workshop220, workshop5 } from './sections/staff-workshop';
import { support226 } from './sections/support';
import { noteDone222, noteDraft222 } from './sections/unit-notes';
import { hours208, workshop208 } from './sections/workshop-hours';
import { staffBatchWorkshop } from './sections/workshop-stages';

/**
 * The shorthand makes the imported name the key, so renaming one changes what users must
 * destructure. A new group needs both an import and an entry, since an import alone can't be
 * reached through staffTexts. Groups with similar names, such as sosPanel and sosPanel5, aren't
 * merged: a text is found only under the group that holds it.
 */
export const staffTexts = {
  staffShell,
  staffMore,
  summary7,
  audit,
  workshopAudit,
  auditDetail,
  ordersPanel,
  staffOrderCard,
  staffWaitlist,
  staff,
  clientCard,
  clients5,
  rename228,
  staffCards2,
  staffBatchRiders,
  referrals,
  staffOverdue,
  money225,
  branch226,
  fleet221,
  metricTiles,
  tickets,
  ticketClientNote,
  tickets220,
  sosPanel,
  sosPanel5,
  staffCards1,
  workshop5,
  fleetUnit,
  workshop220,
  repair221,
  fines228,
  workshop208,
  hours208,
  staffBatchWorkshop,
  staffBatchMaintenance,
  maintenance220,
  checklist222,
  noteDraft222,
  noteDone222,
  parts224,
  contentPanel,
  stories210,
  stories220,
  relocation,
  look,
  staffSettings1,
  content208,
  broadcasts,
  staffSettings2,
  broadcasts220,
  support226,
  team222,
  inbox223,
};
