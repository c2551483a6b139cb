/*
 * Shows the details of what was picked in the feed, in a sheet. A subject that is a string names
 * an overdue list, which StaffOverdueDetails loads; an object is a feed item, whose title and text
 * are shown as they are.
 */
import type { StaffFeedItem, StaffOverdueKind } from '@tavo/contract/schemas/staff-feed';
import { useAuthContext } from '@/core/session/session';
import { ru } from '@/i18n';
import { SheetButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { AppSheet } from '@/ui/sheets/sheet';
import { useLastShown } from '@/ui/sheets/use-last-shown';
import { StaffOverdueDetails } from './overdue-details';

interface FeedSheetProps {
  /** An overdue list, or an item that leads nowhere; null while closed. */
  subject: StaffOverdueKind | StaffFeedItem | null;
  onClose: () => void;
}

export function FeedSheet({ subject, onClose }: FeedSheetProps) {
  const context = useAuthContext();
  // Visibility goes by subject and the content by shown, so the sheet can close with its last
  // content still in place.
  const shown = useLastShown(subject);
  if (shown === null) return null;

  const sheet = { visible: subject !== null && context !== null, onClose, scroll: true };
  // The kinds are strings and the items objects, so this one test tells them apart and narrows the
  // type for both branches.
  if (typeof shown !== 'string') {
    return (
      <AppSheet {...sheet} title={shown.title}>
        <AppText>{shown.text}</AppText>
      </AppSheet>
    );
  }
  return (
    <AppSheet
      {...sheet}
      title={ru.staffOverdue.title[shown]}
      footer={<SheetButton title={ru.common.close} onPress={onClose} />}
    >
      {context !== null && <StaffOverdueDetails key={context} kind={shown} />}
    </AppSheet>
  );
}
