/*
 * Decides when to ask about notifications and keeps two flags in a store: `visible` for the
 * question, `hint` for the help offered after it. `plan` raises the first after a delay, `answer`
 * lowers it and may raise the second, and `answerHint` lowers that and may open the help.
 */
import { createStore } from 'zustand/vanilla';
import { quietly } from '@/core/quietly';
import type { KeyValueStore } from '@/platform/storage/storage.types';
import type { PushRegistry } from './push-registry';
import type { PushRegistration } from './registration';
import { PERMISSION_API, type RustoreBridge } from './rustore-bridge';

const ASKED_KEY = 'tavo.push.asked.v1';
const ASK_DELAY_MS = 2500;

interface PermissionFacts {
  androidApi: number;
  available: boolean;
  granted: boolean;
  asked: boolean;
}

/**
 * The four facts must all agree: a phone exactly at `PERMISSION_API` counts, but one that was
 * asked before is left alone even if nothing was granted.
 */
export const shouldAskPermission = ({ androidApi, available, granted, asked }: PermissionFacts) =>
  androidApi >= PERMISSION_API && available && !granted && !asked;

interface Dependencies {
  registry: Pick<PushRegistry, 'planPrompt'>;
  rustore: Pick<RustoreBridge, 'androidApi' | 'notificationsGranted' | 'requestNotifications'>;
  storage: KeyValueStore;
  openHelp(): void;
}

/** Asks once per installation whether notifications may be shown, in our words before Android's. */
export function createPermissionPrompt({ registry, rustore, storage, openHelp }: Dependencies) {
  const store = createStore(() => ({ visible: false, hint: false }));

  async function plan({ isCurrent }: Pick<PushRegistration, 'isCurrent'>): Promise<void> {
    // `isCurrent` comes first, so that an ended registration does not use up the single plan that
    // `planPrompt` grants to a sign-in.
    if (!isCurrent() || !registry.planPrompt()) return;
    const [granted, mark] = await Promise.all([
      rustore.notificationsGranted(),
      quietly(() => storage.getItem(ASKED_KEY)),
    ]);
    const { androidApi } = rustore;
    if (!shouldAskPermission({ androidApi, available: true, granted, asked: mark !== null }))
      return;
    // The timer is not cancelled when the sign-in ends, so it checks once more on firing.
    setTimeout(() => {
      if (isCurrent()) store.setState({ visible: true });
    }, ASK_DELAY_MS);
  }

  // A sheet that slides away can still be pressed: only the first answer counts.
  async function answer(allow: boolean): Promise<void> {
    if (!store.getState().visible) return;
    store.setState({ visible: false });
    // Stored for a refusal too, and before Android's own dialog, so that closing the app there
    // does not bring the question back.
    await quietly(() => storage.setItem(ASKED_KEY, '1'));
    if (allow && (await rustore.requestNotifications())) store.setState({ hint: true });
  }

  function answerHint(open: boolean) {
    if (!store.getState().hint) return;
    store.setState({ hint: false });
    if (open) openHelp();
  }

  return { store, plan, answer, answerHint };
}
