/*
 * Shows a client's debt and payment lines inside a card section. clientPayments decides what there
 * is to draw, and the component itself keeps only whether the list is unfolded. A null debt or
 * toggle leaves its element out.
 */
import type { MirrorClientCard } from '@tavo/contract/schemas/staff';
import { MINUTE_MS } from '@tavo/domain/park-time';
import { useState } from 'react';
import { useNow } from '@/core/use-now';
import { PaymentLines } from '@/features/rent/rent/payment-lines';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { useTheme } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import { clientPayments } from '../payment-views';
import { CardSection } from './card-section';

export function ClientPayments({ crm }: { crm: MirrorClientCard }) {
  const { danger } = useTheme();
  const [expanded, setExpanded] = useState(false);
  // The current time goes in for the overdue day counts. total counts all the rents and not only
  // the rows shown, so the empty hint stands for a client with no rents at all.
  const { debt, rows, total, toggle } = clientPayments(crm, useNow(MINUTE_MS), expanded);

  return (
    <CardSection title={ru.rent208.paymentsTitle}>
      {debt !== null && (
        <AppText color={danger} style={fonts.semibold}>
          {debt}
        </AppText>
      )}
      {total === 0 && <AppText variant="hint">{ru.rent208.paymentsEmpty}</AppText>}
      <PaymentLines rows={rows} />
      {toggle !== null && (
        <TextButton inline small title={toggle} onPress={() => setExpanded(!expanded)} />
      )}
    </CardSection>
  );
}
