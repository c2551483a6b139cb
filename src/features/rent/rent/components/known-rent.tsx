/*
 * Lays out the cards of a rent and decides which of its two sheets is open. The term card asks for
 * a sheet through callbacks, and the state here passes the answer to both sheets as `visible`.
 * Other rents and the maintenance blocks go into `BelowTheFold`, after the term card.
 */
import { useState } from 'react';
import { ru } from '@/i18n';
import { BelowTheFold } from '@/ui/screens/below-the-fold';
import { showToast } from '@/ui/sheets/toast-store';
import { extendAction } from '../extend-views';
import type { KnownRentView } from '../rent-tab-view';
import { MaintenanceBlock } from './maintenance-block';
import { OtherRents } from './other-rents';
import { CalendarSheet, ExtendSheet } from './rent-sheets';
import { RentTermCard } from './rent-term-card';

/** The cards of a rent whose dates are known, and the two sheets that they open. */
export function KnownRent({ tab, verified }: { tab: KnownRentView; verified: boolean }) {
  // One value for both sheets means that they can't be open together; null closes whichever is
  // open.
  const [sheet, setSheet] = useState<'calendar' | 'extend' | null>(null);
  const close = () => setSheet(null);

  // `extendAction` decides from `verified` whether the sheet may open and whether a toast is due.
  // The two answers are handled separately, so neither implies the other here.
  function extend() {
    const { open, toast } = extendAction(verified);
    if (toast !== null) showToast(toast, 'error');
    if (open) setSheet('extend');
  }

  function pay() {
    close();
    showToast(ru.rent.payNotConnected, 'error');
  }

  return (
    <>
      <RentTermCard tab={tab} onOpenCalendar={() => setSheet('calendar')} onExtend={extend} />
      <BelowTheFold>
        <OtherRents tab={tab} />
        {tab.toBikes.map((to) => (
          <MaintenanceBlock key={to.key} to={to} />
        ))}
      </BelowTheFold>
      <CalendarSheet tab={tab} visible={sheet === 'calendar'} onClose={close} />
      <ExtendSheet tab={tab} visible={sheet === 'extend'} onClose={close} onPay={pay} />
    </>
  );
}
