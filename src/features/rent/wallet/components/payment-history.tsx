/*
 * Shows the rider's payments from the shared payments store. The store's state goes whole to
 * ListStatus, which gets the status, the error text and the retry, while PaymentLines draws the
 * rows made from the same items.
 */
import { useMemo } from 'react';
import { messageFor } from '@/core/messages';
import { ru } from '@/i18n';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { useFresh } from '@/ui/navigation/use-fresh';
import { ListStatus } from '@/ui/screens/list-status';
import { PaymentLines } from '../../rent/payment-lines';
import { paymentRows } from '../../rent/payment-rows';
import { payments, usePayments } from '../payments';

export function PaymentHistory() {
  const load = usePayments((state) => state);
  // Depends on the items alone, so a change of status or error during a reload doesn't build the
  // rows again.
  const rows = useMemo(() => paymentRows(load.items), [load.items]);
  useFresh(payments);

  return (
    <Card>
      <AppText variant="eyebrow">{ru.wallet.paymentsLabel}</AppText>
      <ListStatus
        load={load}
        rows={rows}
        emptyText={ru.wallet.paymentsEmpty}
        failureText={`${ru.rent.paymentsFailed}. ${messageFor(load.error)}`}
        onRetry={payments.load}
      />
      <PaymentLines rows={rows} />
    </Card>
  );
}
