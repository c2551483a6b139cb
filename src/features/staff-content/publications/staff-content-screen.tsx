/*
 * Shows staff the home stories and, below them, the publications in a chosen state, with ways to
 * add, open and remove them. The chosen filter drives one load, whose items feed both the status
 * line and the rows. That list is reloaded after a removal, after a change in the home stories
 * block and on return to the screen. Removals share one action, so busy is the same for every row.
 */
import type { AdminContent, ContentState } from '@tavo/contract/schemas/content';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLiveTick } from '@/core/live/ticks';
import { useSession } from '@/core/session/session';
import { useAction } from '@/core/use-action';
import { useLoadOf } from '@/core/use-load';
import {
  closeSettings,
  SettingsGroup,
  SettingsHeader,
} from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { PrimaryButton, SheetButton, TextButton } from '@/ui/controls/buttons';
import { ChipStrip } from '@/ui/controls/chip-strip';
import { useOnReturn } from '@/ui/navigation/use-on-return';
import { ListStatus } from '@/ui/screens/list-status';
import { AppScreen } from '@/ui/screens/screens';
import { toastFailure } from '@/ui/sheets/toast-failure';
import { showToast } from '@/ui/sheets/toast-store';
import { ContentRow } from './components/content-row';
import { HomeStoriesBlock } from './components/home-stories-block';
import { fetchContentList, removeContentItem } from './content-calls';
import { CONTENT_FILTERS } from './content-views';
import { openContentEditor } from './open-editor';
import { canEditRelocation } from './relocation-form';

const texts = ru.contentPanel;

export function StaffContentScreen() {
  // Null stands for all states, like the "all" filter.
  const [state, setState] = useState<ContentState | null>('live');
  // Handed to the load below, to tie the list to changes announced as content.changed.
  const tick = useLiveTick('content.changed');
  const list = useLoadOf(state, () => fetchContentList(state, null), tick);
  // One id for the whole list, so at most one row is asking at a time.
  const [askedId, setAskedId] = useState<string | null>(null);
  const { busy, run } = useAction();
  const mayAnnounceMove = useSession(({ role, staffTitle }) => canEditRelocation(role, staffTitle));
  // An editor opens as a screen of its own, and what was saved there has to show on the way back.
  useOnReturn(list.reload);
  const items = list.data?.items;

  // Meant to run inside the action, which gives it busy and a toast on failure. When the call
  // throws, nothing below it happens: there is no success toast, and the row goes on asking.
  async function remove({ id }: AdminContent) {
    await removeContentItem(id);
    showToast(ru.stories210.removed, 'ok');
    // Another row may have been asked about while the call was under way; that question must stay
    // open.
    setAskedId((asked) => (asked === id ? null : asked));
    // Awaited, so the action isn't over until the list has been asked for again.
    await list.reload();
  }

  // Until the first load brings data, items is undefined: no rows are drawn and ListStatus speaks
  // for the list. The row's onAsk both opens and withdraws the question, and only onRemove starts
  // the call.
  return (
    <AppScreen header={<SettingsHeader title={texts.sheetTitle} />}>
      <PrimaryButton title={texts.newItem} onPress={() => openContentEditor()} style={styles.add} />
      {mayAnnounceMove && (
        <TextButton
          title={ru.relocation.template}
          onPress={() => openContentEditor({ template: 'relocation' })}
        />
      )}
      <HomeStoriesBlock onChanged={list.reload} />
      <View style={styles.list}>
        <SettingsGroup>{ru.stories220.archiveTitle}</SettingsGroup>
        <ChipStrip
          options={CONTENT_FILTERS}
          isChosen={(filter) => filter.state === state}
          onChoose={(filter) => setState(filter.state)}
        />
        <ListStatus load={list} rows={items} emptyText={texts.empty} />
        {items?.map((item) => (
          <ContentRow
            key={item.id}
            item={item}
            isAsked={item.id === askedId}
            busy={busy}
            onAsk={(isAsked) => setAskedId(isAsked ? item.id : null)}
            onRemove={() => void run(() => remove(item), { onFailure: toastFailure })}
          />
        ))}
      </View>
      <SheetButton title={ru.common.close} onPress={closeSettings} style={styles.close} />
    </AppScreen>
  );
}

const styles = StyleSheet.create({
  add: { marginTop: 16, marginBottom: 4 },
  list: { gap: 10 },
  close: { marginTop: 22 },
});
