/*
 * Shows staff the stories of the home screen as a row, with a card for the selected one, and lets
 * them remove a story or bring back a removed built-in one. The live publications and the look are
 * loaded together and turned into the entries and the list of removed stories. The selection is a
 * position in the entries, while the pending removal question is tied to a story id, so it can't
 * pass to another story after a reload. Removing and restoring share one `useAction` and end with
 * a reload.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { API_URL } from '@/config';
import { useLiveTick } from '@/core/live/ticks';
import { useAction } from '@/core/use-action';
import { useLoad } from '@/core/use-load';
import { StoriesRow } from '@/features/content/stories/stories-row';
import type { Story } from '@/features/content/stories/story-list';
import { SettingsGroup } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { useOnReturn } from '@/ui/navigation/use-on-return';
import { ListStatus } from '@/ui/screens/list-status';
import { SteadyRows } from '@/ui/screens/steady-rows';
import { toastFailure } from '@/ui/sheets/toast-failure';
import { showToast } from '@/ui/sheets/toast-store';
import { fetchLook, saveLook } from '../../look/look-calls';
import { fetchContentList, removeContentItem } from '../content-calls';
import { type HomeStoryEntry, panelHomeStories, removedBuiltIns } from '../home-stories';
import { HomeStoryCard } from './home-story-card';

const texts = ru.stories220;

async function fetchHome() {
  // The entries are made from the items and the look together, so neither is useful alone: if one
  // request fails, the whole load fails.
  const [{ items }, look] = await Promise.all([fetchContentList('live', null), fetchLook()]);
  return { items, entries: panelHomeStories(items, look, API_URL), removed: removedBuiltIns(look) };
}

/** The stories on the riders' home screen; `onChanged` follows a removal. */
export function HomeStoriesBlock({ onChanged }: { onChanged?: () => unknown }) {
  const home = useLoad(fetchHome, useLiveTick('content.changed'));
  const [position, setPosition] = useState(0);
  const [askedId, setAskedId] = useState<string | null>(null);
  const { busy, run } = useAction();
  useOnReturn(home.reload);

  // Until there is data all three lists are empty and `selected` is undefined, which hides the
  // row, the card and the list of removed stories.
  const { items = [], entries = [], removed = [] } = home.data ?? {};
  // The list may shrink while the position stays: with position 4 and 3 entries left, the index is
  // 2, the last one. With no entries the index is -1, which reads as undefined.
  const selected = entries[Math.min(position, entries.length - 1)];
  // A reload may put another story in the selected place, and nobody asked to remove that one.
  if (askedId !== null && askedId !== selected?.story.id) setAskedId(null);

  // Finds the loaded item behind an entry by its id, provided that it has a `relocation`.
  // Undefined means that the entry is shown as an ordinary story.
  const relocationOf = ({ ref }: HomeStoryEntry) =>
    items.find(({ id, relocation }) => relocation && id === ref.id);
  // The row loads pictures without the token, which the photo of a move needs.
  const inRow = (entry: HomeStoryEntry): Story =>
    relocationOf(entry) ? { ...entry.story, media: { kind: 'card' } } : entry.story;

  // Opening another story drops a pending question, so the new card starts with its plain buttons.
  function select(next: number) {
    setPosition(next);
    setAskedId(null);
  }

  async function remove({ ref: { kind, id } }: HomeStoryEntry) {
    // A publication is removed as an item, while a built-in story is just marked as hidden in the
    // look. That mark is what `restore` takes back with `hidden: false`.
    await (kind === 'content' ? removeContentItem(id) : saveLook.storyHidden({ id, hidden: true }));
    showToast(kind === 'content' ? ru.stories210.removed : texts.removedBuiltIn, 'ok');
    // The entry at the old position is the one just removed, so the selection returns to the first
    // story before the reload brings the shorter list.
    select(0);
    await home.reload();
    onChanged?.();
  }

  async function restore(id: string) {
    await saveLook.storyHidden({ id, hidden: false });
    showToast(texts.restored, 'ok');
    await home.reload();
  }

  // A rejected request leaves the task at its first `await`, so the success toast and the reload
  // are skipped and `toastFailure` gets the error instead.
  const perform = (task: () => Promise<void>) => void run(task, { onFailure: toastFailure });

  return (
    <View style={styles.block}>
      <SettingsGroup>{texts.homeTitle}</SettingsGroup>
      <ListStatus load={home} rows={entries} emptyText={texts.homeEmpty} />
      {selected && (
        <>
          <AppText variant="hint">{texts.homeHint}</AppText>
          <StoriesRow
            stories={entries.map(inRow)}
            seen={entries.filter((entry) => entry !== selected).map(({ story }) => story.id)}
            onOpen={select}
          />
          <HomeStoryCard
            entry={selected}
            relocation={relocationOf(selected)}
            isAsked={askedId !== null}
            busy={busy}
            onAsk={(isAsked) => setAskedId(isAsked ? selected.story.id : null)}
            onRemove={() => perform(() => remove(selected))}
          />
        </>
      )}
      {removed.length > 0 && <AppText variant="hint">{texts.removedTitle}</AppText>}
      <SteadyRows>
        {removed.map(({ id, title }) => (
          <View key={id} style={styles.removed}>
            <AppText style={styles.removedTitle}>{title}</AppText>
            <TextButton
              small
              title={texts.restore}
              disabled={busy}
              onPress={() => perform(() => restore(id))}
            />
          </View>
        ))}
      </SteadyRows>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 8 },
  removed: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  removedTitle: { flex: 1, opacity: 0.6 },
});
