import type { PushData } from '@tavo/contract/push';
import type { Role } from '@tavo/contract/schemas/auth';
import type { Href } from 'expo-router';
import { type LinkParams, pidOf, pushDataFromLink, pushDataOf } from './push-data';
import type { PushRegistry } from './push-registry';
import { pushTap } from './push-routes';

interface Dependencies {
  registry: Pick<PushRegistry, 'claimOpen'>;
  /** False for a push that has started the app in an earlier run. */
  claimLaunch(pid: string | null): Promise<boolean>;
  ackPush(data: unknown): void;
  /** Null while nobody is signed in. */
  role(): Role | null;
  openScreen(href: Href): void;
  openInstead(href: Href): void;
}

/** One tap may come as an event, as the launch and as a link: its screen opens once. */
export function createPushOpener(dependencies: Dependencies) {
  const { registry, claimLaunch, ackPush, role } = dependencies;
  const { openScreen, openInstead } = dependencies;

  /** At once: whatever else the same tap brings finds it taken. */
  function take(data: PushData | null, pid: string | null) {
    if (pid !== null) ackPush({ pid });
    return pushTap(data, role(), registry.claimOpen(pid));
  }

  function openFromPush(raw: unknown) {
    const tap = take(pushDataOf(raw), pidOf(raw));
    if (tap.kind === 'open') openScreen(tap.href);
  }

  return {
    openFromPush,

    async openFromLaunch(raw: unknown) {
      const pid = pidOf(raw);
      const tap = take(pushDataOf(raw), pid);
      if (tap.kind === 'open' && (await claimLaunch(pid))) openScreen(tap.href);
    },

    /** Answers whether a screen has taken the place of the link's own, which is empty. */
    async openFromLink(params: LinkParams): Promise<boolean> {
      const { data, pid } = pushDataFromLink(params);
      const tap = take(data, pid);
      // Also when the tap itself opens the screen: it is the link that Android repeats.
      const isNew = await claimLaunch(pid);
      if (tap.kind !== 'open' || !isNew) return false;
      openInstead(tap.href);
      return true;
    },
  };
}
