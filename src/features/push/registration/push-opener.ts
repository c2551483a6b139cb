import type { PushData } from '@tavo/contract/push';
import type { Role } from '@tavo/contract/schemas/auth';
import type { Href } from 'expo-router';
import { type LinkParams, pidOf, pushDataFromLink, pushDataOf } from './push-data';
import type { PushRegistry } from './push-registry';
import { pushTap } from './push-routes';

interface Dependencies {
  registry: Pick<PushRegistry, 'claimOpen'>;
  ackPush(data: unknown): void;
  /** Null while nobody is signed in. */
  role(): Role | null;
  router: {
    push(href: Href): void;
    replace(href: Href): void;
    dismissTo(href: Href, options: { withAnchor: boolean }): void;
    canGoBack(): boolean;
    back(): void;
  };
}

/** One tap may come as an event, as the launch and as a link: its screen opens once. */
export function createPushOpener({ registry, ackPush, role, router }: Dependencies) {
  function take(data: PushData | null, pid: string | null) {
    if (pid !== null) ackPush({ pid });
    return pushTap(data, role(), registry.claimOpen(pid));
  }

  return {
    openFromPush(raw: unknown) {
      const tap = take(pushDataOf(raw), pidOf(raw));
      if (tap.kind === 'open') router.push(tap.href);
    },

    /**
     * Always leaves the link's own screen, which is empty. With only the tabs beneath it, a tab is
     * opened among them; above other screens it comes anew, so that no work in them is lost.
     */
    openFromLink(params: LinkParams, isRightOnTabs = false) {
      const { data, pid } = pushDataFromLink(params);
      const tap = take(data, pid);
      // At a start the tabs aren't drawn yet: the anchor keeps home as the way back.
      if (tap.kind === 'open' && isRightOnTabs) router.dismissTo(tap.href, { withAnchor: true });
      else if (tap.kind === 'open') router.replace(tap.href);
      else if (tap.kind === 'already' && router.canGoBack()) router.back();
      else router.replace('/');
    },
  };
}
