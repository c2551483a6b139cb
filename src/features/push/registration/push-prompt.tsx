/*
 * Shows two confirm sheets, the question about notifications and the hint that may follow, and
 * passes the answers on to `./push`. The flags come from there too; this component only holds the
 * question back until the user is known.
 */
import { useSession } from '@/core/session/session';
import { useProfile } from '@/features/account/profile/profile';
import { ru } from '@/i18n';
import { ConfirmSheet } from '@/ui/sheets/confirm-sheet';
import { answerPushHint, answerPushPrompt, usePushHint, usePushPrompt } from './push';

const { push208, push220 } = ru;

export function PushPrompt() {
  // A null role, with nobody signed in, does not count as staff.
  const isStaff = useSession(({ role }) => role !== null && role !== 'rider');
  // Who fills in his registration has other questions to answer.
  const isKnown = useProfile(({ me }) => me !== null) || isStaff;
  // The hook stands first in the condition: after `isKnown &&` it would be skipped in some
  // renders, which React does not allow.
  const isAsking = usePushPrompt() && isKnown;
  const isHinting = usePushHint();
  return (
    <>
      <ConfirmSheet
        visible={isHinting}
        unasked
        title={push220.hintTitle}
        text={push220.hintText}
        confirmTitle={push220.hintOpen}
        cancelTitle={push220.hintLater}
        onConfirm={() => answerPushHint(true)}
        onCancel={() => answerPushHint(false)}
      />
      <ConfirmSheet
        visible={isAsking}
        unasked
        title={push208.askTitle}
        text={isStaff ? push208.askStaff : push208.askRider}
        confirmTitle={push208.allow}
        cancelTitle={push208.later}
        onConfirm={() => void answerPushPrompt(true)}
        onCancel={() => void answerPushPrompt(false)}
      />
    </>
  );
}
