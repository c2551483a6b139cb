/*
 * Loads a list of per-account quiet-hours switches and saves them one at a time in a small zustand
 * store. Both loading and saving run through `settle`, which turns a rejection into `error` and
 * writes the outcome in one update. `reset` moves `generation` on, so an answer that was still
 * under way is dropped instead of landing in the cleared state.
 */
import type { StaffPushSetting } from '@tavo/contract/schemas/deposits';
import { createStore } from 'zustand/vanilla';

interface PushSettingsState {
  items: readonly StaffPushSetting[];
  loading: boolean;
  /** The account whose switch is being saved. */
  busyId: string | null;
  error: unknown;
}

interface PushSettingsApi {
  load(): Promise<StaffPushSetting[]>;
  set(riderId: string, quietHoursEnabled: boolean): Promise<unknown>;
}

/**
 * Shared by every model and put back by `reset`. `setState` merges into a new object, so this one
 * stays unchanged.
 */
const INITIAL: PushSettingsState = { items: [], loading: false, busyId: null, error: null };

/** The technicians' quiet hours. A switch shows only what the server has confirmed. */
export function createStaffPushSettingsModel(api: PushSettingsApi) {
  const store = createStore(() => INITIAL);
  let generation = 0;

  // `end` is written on success and on failure alike, so `loading` or `busyId` can't stay set
  // after a rejection. A failure adds only `error` and leaves the items as they were.
  async function settle(
    call: () => Promise<Partial<PushSettingsState>>,
    end: Partial<PushSettingsState>,
  ) {
    const startedIn = generation;
    const result = await call().catch((error: unknown) => ({ error }));
    if (generation === startedIn) store.setState({ ...result, ...end });
  }

  async function load() {
    store.setState({ loading: true, error: null });
    await settle(async () => ({ items: await api.load() }), { loading: false });
  }

  /** Loads while the last failure stays on screen. */
  const retry = () => settle(async () => ({ items: await api.load(), error: null }), {});

  async function set(riderId: string, quietHoursEnabled: boolean) {
    const { items, busyId } = store.getState();
    // One save at a time: a second switch, or an account that isn't in the list, is ignored
    // without an error.
    if (busyId !== null || !items.some((item) => item.riderId === riderId)) return;
    store.setState({ busyId: riderId, error: null });
    const switched = (item: StaffPushSetting) =>
      item.riderId === riderId ? { ...item, quietHoursEnabled } : item;
    const save = async () => {
      await api.set(riderId, quietHoursEnabled);
      // The items are read again after the save, so a list that was loaded meanwhile isn't
      // overwritten with the older one.
      return { items: store.getState().items.map(switched) };
    };
    await settle(save, { busyId: null });
    // The park may have done it all the same.
    if (store.getState().error !== null)
      await settle(async () => ({ items: await api.load() }), {});
  }

  function reset() {
    generation += 1;
    store.setState(INITIAL);
  }

  return { store, load, retry, set, reset };
}
