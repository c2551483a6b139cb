import { useMemo } from 'react';
import { messageFor } from '@/core/messages';
import { useRetry } from '@/core/use-retry';
import { ru } from '@/i18n';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { useOnFocus } from '@/ui/navigation/use-on-focus';
import { ListStatus } from '@/ui/screens/list-status';
import { PaymentLines } from '../../rent/payment-lines';
import { paymentRows } from '../../rent/payment-rows';
import { payments, usePayments } from '../payments';

export function PaymentHistory() {
  const load = usePayments((state) => state);
  const rows = useMemo(() => paymentRows(load.items), [load.items]);
  useOnFocus(payments.load);
  useRetry(load.error, payments.retry);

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
