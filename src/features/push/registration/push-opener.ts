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
  openScreen(href: Href): void;
  openInstead(href: Href): void;
  goBackOr(href: Href): void;
}

/** One tap may come as an event, as the launch and as a link: its screen opens once. */
export function createPushOpener(dependencies: Dependencies) {
  const { registry, ackPush, role, openScreen, openInstead, goBackOr } = dependencies;

  function take(data: PushData | null, pid: string | null) {
    if (pid !== null) ackPush({ pid });
    return pushTap(data, role(), registry.claimOpen(pid));
  }

  return {
    openFromPush(raw: unknown) {
      const tap = take(pushDataOf(raw), pidOf(raw));
      if (tap.kind === 'open') openScreen(tap.href);
    },

    /** Always leaves the link's own screen, which is empty. */
    openFromLink(params: LinkParams) {
      const { data, pid } = pushDataFromLink(params);
      const tap = take(data, pid);
      if (tap.kind === 'open') openInstead(tap.href);
      else goBackOr('/');
    },
  };
}
