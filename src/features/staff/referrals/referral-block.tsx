/*
 * Loads a client's referrals and pending invitations, turns them into views and passes them to the
 * links and the forms. Both children send their changes through the one `act` made here, so they
 * share a single busy flag and the same reload afterwards. The permission decides which controls
 * are drawn, and a live tick is fed to both loads.
 */
import { StyleSheet, View } from 'react-native';
import { useLiveTick } from '@/core/live/ticks';
import { useLoadOf } from '@/core/use-load';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { ListStatus, LoadFailure } from '@/ui/screens/list-status';
import { SteadyRows } from '@/ui/screens/steady-rows';
import { fonts } from '@/ui/theme/tokens';
import { useStaffAction } from '../api/use-staff-action';
import { useCan } from '../panel/panel';
import { type Act, ReferralForms } from './components/referral-forms';
import { ReferralLinks } from './components/referral-links';
import { inviteRows, referralPaths, referralView } from './referral-views';
import { cancelReferralInvite, fetchReferralInvites, fetchReferrals } from './referrals-calls';

interface ReferralBlockProps {
  riderId: string;
  /** After every change that went through. */
  onChanged?: () => unknown;
}

/** Who brought a client, whom the client brought, and the ways to record another friend. */
export function ReferralBlock({ riderId, onChanged }: ReferralBlockProps) {
  const canManage = useCan('manageReferrals');
  // Both loads get the same tick, so one live event concerns the invitations as well as the links.
  const tick = useLiveTick('rider.updated');
  const referrals = useLoadOf(riderId, () => fetchReferrals(riderId), tick);
  const invites = useLoadOf(riderId, () => fetchReferralInvites(riderId), tick);
  const { busy, perform } = useStaffAction();

  // Waits for the referrals alone; the invitations may come later. It stands after the hooks,
  // whose order must not change between renders.
  if (!referrals.data) return <ListStatus load={referrals} rows={null} emptyText="" />;

  // The order matters: the success step runs first, so a form clears without waiting for the
  // lists, and onChanged runs last, when both reloads have settled.
  const act: Act = async (change, onSuccess) => {
    const isDone = await perform(change);
    if (isDone) onSuccess?.();
    // Runs after a failed change too. If a link was already made elsewhere, for example, the
    // refusal is followed by lists that show it.
    await Promise.all([referrals.reload(), invites.reload()]);
    if (isDone) onChanged?.();
  };

  const view = referralView(referrals.data, canManage);
  // Until the invitations are loaded the list counts as empty, which also hides its heading.
  const waiting = invites.data ? inviteRows(invites.data) : [];
  return (
    <View style={styles.block}>
      <LoadFailure load={referrals} />
      <ReferralLinks view={view} busy={busy} act={act} />
      {waiting.length > 0 && (
        <AppText style={fonts.semibold}>{ru.staffBatchRiders.invitesTitle}</AppText>
      )}
      <SteadyRows>
        {waiting.map(({ phone, line }) => (
          <View key={phone} style={styles.invite}>
            <AppText variant="hint" style={styles.share}>
              {line}
            </AppText>
            {canManage && (
              <TextButton
                small
                tone="danger"
                title={ru.staffBatchRiders.inviteCancel}
                disabled={busy}
                onPress={() => void act(() => cancelReferralInvite(riderId, phone))}
              />
            )}
          </View>
        ))}
      </SteadyRows>
      {canManage && (
        <ReferralForms
          paths={referralPaths(view, canManage)}
          riderId={riderId}
          busy={busy}
          act={act}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 8 },
  invite: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  share: { flex: 1 },
});
