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
  goBackOr(href: Href): void;
}

/** One tap may come as an event, as the launch and as a link: its screen opens once. */
export function createPushOpener(dependencies: Dependencies) {
  const { registry, claimLaunch, ackPush, role } = dependencies;
  const { openScreen, openInstead, goBackOr } = dependencies;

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
      if (await claimLaunch(pidOf(raw))) openFromPush(raw);
    },

    /** Always leaves the link's own screen, which is empty. */
    async openFromLink(params: LinkParams) {
      const { data, pid } = pushDataFromLink(params);
      const isNew = await claimLaunch(pid);
      const tap = take(isNew ? data : null, pid);
      if (tap.kind === 'open') openInstead(tap.href);
      else goBackOr('/');
    },
  };
}
