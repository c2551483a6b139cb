/*
 * Loads one publication with its statistics and chooses what to show for it. Without an item there
 * is a pending page with a retry, news of a move goes to its own editor, and other items get a
 * page with headings and a body that depends on whether they may be edited. The forms receive the
 * item's reload as `onOutdated`, so that a failed save can bring in the current item.
 */
import type { AdminContent } from '@tavo/contract/schemas/content';
import { useOnNews } from '@/core/live/ticks';
import { useLoadOf } from '@/core/use-load';
import { SettingsActions } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { AppText } from '@/ui/display/text';
import { useTheme } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import { fetchContentItem, fetchContentStats } from '../content-calls';
import {
  contentEditHeading,
  contentMetaLine,
  contentTitleLine,
  isArchived,
  isEditable,
  statsLine,
} from '../content-views';
import { EditForm } from './edit-form';
import { EditorPage, PendingEditor } from './editor-pages';
import { PhotoPreview } from './pictures';
import { RelocationEditor } from './relocation-editor';
import { RestoreArchivedContent } from './restore-archived-content';

export function ItemEditor({ id }: { id: string }) {
  const { accentInk } = useTheme();
  const load = useLoadOf(id, () => fetchContentItem(id));
  // Just the data is taken: statistics that are late or fail leave out their line and don't hold
  // back the editor.
  const stats = useLoadOf(id, () => fetchContentStats(id)).data;
  const item = load.data;
  const reload = () => void load.reload();

  // Goes by the data and not by the status, so an item at hand keeps its form on the page whatever
  // the load is doing.
  if (!item) {
    return (
      <EditorPage title={ru.contentPanel.editTitle}>
        <PendingEditor load={load} onRetry={reload} />
      </EditorPage>
    );
  }
  if (item.relocation) return <MoveEditor item={item} reload={load.reload} />;
  return (
    <EditorPage title={contentEditHeading(item.kind)}>
      <AppText style={fonts.semibold}>{contentTitleLine(item)}</AppText>
      <AppText variant="hint">{contentMetaLine(item)}</AppText>
      {stats && (
        <AppText color={accentInk} style={fonts.semibold}>
          {statsLine(stats)}
        </AppText>
      )}
      <ItemBody item={item} onOutdated={reload} />
    </EditorPage>
  );
}

/**
 * Listening to `content.changed` is a hook and can't be called behind the conditions of
 * `ItemEditor`. A component of its own lets the subscription exist for news of a move alone.
 */
function MoveEditor({ item, reload }: { item: AdminContent; reload: () => Promise<void> }) {
  useOnNews(reload, 'content.changed');
  return <RelocationEditor item={item} onOutdated={reload} />;
}

function ItemBody({ item, onOutdated }: { item: AdminContent; onOutdated: () => void }) {
  // The form needs an item that is editable and not archived. An archived one gets its photo and
  // the way to restore it, and one that is neither gets its photo and the plain actions; a banner
  // shows no photo in either case.
  if (isEditable(item) && !isArchived(item))
    return <EditForm item={item} onOutdated={onOutdated} />;
  return (
    <>
      {item.kind !== 'banner' && <PhotoPreview mediaId={item.mediaId} />}
      {isArchived(item) ? <RestoreArchivedContent id={item.id} /> : <SettingsActions />}
    </>
  );
}
