/*
 * Lists the clients waiting for one model, page by page. The first page is loaded by the outer
 * component and refreshed on each live tick, while the inner one gathers further pages in its own
 * state. A generation number ties the two together: it grows when the first page changes, and as
 * the key of the inner list it makes that list start over.
 */
import type { WaitlistClientsPage, WaitlistModelId } from '@tavo/contract/schemas/waitlist';
import { fmtDayMonthTime } from '@tavo/domain/calendar';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { keptIfSame } from '@/core/kept-if-same';
import { useAction } from '@/core/use-action';
import { useLoadOf } from '@/core/use-load';
import { fetchWaitingClients } from '@/features/catalog/waitlist/waitlist';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { openClientCard } from '../../panel/open-client-card';
import { withNextPage } from '../waitlist-views';

const texts = ru.staffWaitlist;

export function WaitingClients({ modelId, live }: { modelId: WaitlistModelId; live: number }) {
  // The last argument merges a fresh answer into what is held. The loader's generation of 0
  // therefore counts only for the very first answer; later ones go through withFirstPage.
  const { status, data, reload } = useLoadOf(
    modelId,
    async () => ({ first: await fetchWaitingClients(modelId, null), generation: 0 }),
    live,
    (before, fresh) => (before ? withFirstPage(before, fresh.first) : fresh),
  );

  // The retry button replaces the list only when there is nothing to show. A failed refresh with
  // data in hand leaves the list as it was.
  if (status === 'error' && !data) {
    return <TextButton inline title={texts.retryClients} onPress={() => void reload()} />;
  }
  // Each first page starts a list of its own, so a late next page finds nothing to land in.
  return data && <Pages key={data.generation} modelId={modelId} first={data.first} />;
}

interface Waiting {
  first: WaitlistClientsPage;
  generation: number;
}

/** The further pages that are shown stay unless the first one has changed. */
function withFirstPage(held: Waiting, fresh: WaitlistClientsPage): Waiting {
  // The comparison by reference relies on keptIfSame handing back the held object when the
  // contents match. At generation 0, an identical refresh returns held itself and stays at 0, so
  // loaded pages survive; a changed first page gives 1 and the list begins again from that page.
  const first = keptIfSame(held.first, fresh);
  return first === held.first ? held : { first, generation: held.generation + 1 };
}

function Pages({ modelId, first }: { modelId: WaitlistModelId; first: WaitlistClientsPage }) {
  const styles = useStyles();
  // The prop is read only on mount, so a new first page reaches this state through the changed key
  // and not through a rerender.
  const [shown, setShown] = useState(first);
  const { busy, error, run } = useAction(() => texts.moreFailed);

  const loadMore = () =>
    run(async () => {
      // The cursor comes from the pages already shown, and the button is disabled while busy so
      // that the same page is not requested twice. If the fetch fails, setShown is not reached:
      // the list and its cursor stay, and pressing the button again repeats the same request.
      setShown(withNextPage(shown, await fetchWaitingClients(modelId, shown.nextCursor)));
    });

  return (
    <View>
      {shown.items.map(({ riderId, name, createdAt }) => (
        <View key={riderId} style={styles.client}>
          <AppText>{name}</AppText>
          <AppText variant="hint">
            {texts.waitingSince(fmtDayMonthTime(new Date(createdAt)))}
          </AppText>
          <TextButton inline small title={texts.openCard} onPress={() => openClientCard(riderId)} />
        </View>
      ))}
      {error !== null && <AppText variant="hint">{error}</AppText>}
      {shown.nextCursor !== null && (
        <TextButton
          title={busy ? texts.loadingMore : texts.more}
          disabled={busy}
          onPress={() => void loadMore()}
        />
      )}
    </View>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    client: { paddingTop: 12, borderTopWidth: 1, borderTopColor: inkAlpha(palette, 0.07) },
  }),
);
