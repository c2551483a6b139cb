/*
 * Draws a client's CRM record from top to bottom: phones, invite code, table of facts, active
 * rents, all rents and the friends they invited. The card comes ready from the caller, while the
 * invited friends are loaded here by crmId. CrmSection wraps the same body for use within another
 * card.
 */
import type { MirrorClientCard } from '@tavo/contract/schemas/staff';
import { StyleSheet, View } from 'react-native';
import { useLiveTick } from '@/core/live/ticks';
import { useLoadOf } from '@/core/use-load';
import { ActiveRents } from '@/features/rent/rent/active-rents';
import { ru } from '@/i18n';
import { SheetButton } from '@/ui/controls/buttons';
import { InfoTable } from '@/ui/display/labels';
import { PhoneButton } from '../../panel/phone-button';
import { crmInvitedLines } from '../../referrals/referral-views';
import { fetchCrmReferrals } from '../../referrals/referrals-calls';
import { crmRentLine, crmRows } from '../crm-views';
import { CardSection, HintLines } from './card-section';
import { InviteCode } from './invite-code';

interface CrmCardProps {
  card: MirrorClientCard;
  /** Offered when the client has an account in the app. */
  onOpenRider?: (riderId: string) => void;
  /**
   * Counts as true when left out. False drops only the ActiveRents block: the rents section
   * further down still lists every rent of the card.
   */
  activeRents?: boolean;
}

const texts = ru.staffCards2;

/** A client as the park's CRM knows them. */
export function CrmCardBody({ card, onOpenRider, activeRents = true }: CrmCardProps) {
  const { crmId, riderId, rents } = card;
  // The referrals load apart from the card, so the rest of the body is drawn without waiting for
  // them.
  const referrals = useLoadOf(crmId, () => fetchCrmReferrals(crmId), useLiveTick('rider.updated'));
  // While there is no data the list is empty, and that hides the whole invited section instead of
  // showing an empty one.
  const invited = crmInvitedLines(referrals.data?.invited ?? []);

  return (
    <View>
      {card.phones.map((phone, index) => (
        <PhoneButton key={index} phone={phone} />
      ))}
      <InviteCode code={card.inviteCode} />
      <InfoTable rows={crmRows(card)} />
      {activeRents && <ActiveRents rents={rents} />}
      {onOpenRider && riderId !== null && (
        <SheetButton
          title={texts.openRider}
          onPress={() => onOpenRider(riderId)}
          style={styles.open}
        />
      )}
      <CardSection title={texts.rentsTitle(rents.length)}>
        <HintLines lines={rents.length > 0 ? rents.map(crmRentLine) : [texts.noRents]} />
      </CardSection>
      {invited.length > 0 && (
        <CardSection title={texts.invitedTitle(invited.length)}>
          <HintLines lines={invited} />
        </CardSection>
      )}
    </View>
  );
}

/** Inside a rider's card, which shows the active rents itself. */
export function CrmSection({ card }: { card: MirrorClientCard }) {
  // No onOpenRider is passed, so the button that leads to the rider is absent here even when
  // riderId is set.
  return (
    <CardSection title={texts.crmOpen}>
      <CrmCardBody card={card} activeRents={false} />
    </CardSection>
  );
}

const styles = StyleSheet.create({ open: { marginTop: 16 } });
