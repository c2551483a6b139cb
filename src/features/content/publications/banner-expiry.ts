import type { PublicContent } from '@tavo/contract/schemas/content';
import type { StoreApi } from 'zustand/vanilla';
import { parkNow } from '@/core/park-now';

/** A timer set for longer fires at once. */
const LONGEST_TIMER_MS = 2_147_483_647;

const endOf = ({ kind, endsAt }: PublicContent) =>
  kind === 'banner' ? (endsAt ?? Infinity) : Infinity;

/** Takes banners off the screen as they end; stories and offers stay until the next load. */
export function followBanners(store: StoreApi<{ items: readonly PublicContent[] }>) {
  let timer: ReturnType<typeof setTimeout> | undefined;

  function schedule() {
    clearTimeout(timer);
    const firstEnd = Math.min(...store.getState().items.map(endOf));
    if (firstEnd === Infinity) return;
    const wait = Math.max(0, firstEnd - parkNow());
    timer = setTimeout(removeEnded, Math.min(wait, LONGEST_TIMER_MS));
  }

  function removeEnded() {
    const now = parkNow();
    const { items } = store.getState();
    const left = items.filter((item) => endOf(item) > now);
    if (left.length < items.length) store.setState({ items: left });
    schedule();
  }

  store.subscribe(({ items }, previous) => {
    if (items !== previous.items) schedule();
  });
}
