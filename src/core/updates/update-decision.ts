/*
 * Chooses between no update, an offered one and a required one from the version file, the build
 * and where the app came from. Only the block of the app's own source can require an update, and
 * that is settled before any offer is looked at.
 */
import { RUSTORE_APP_URL, SITE_DOWNLOAD_URL } from '@/config';
import type { VersionBlock, VersionFile } from './version-file';

export const RUSTORE_INSTALLER = 'ru.vk.store';

export type UpdateSource = 'rustore' | 'site';

export type UpdateDecision =
  | { kind: 'none' }
  | {
      kind: 'optional' | 'required';
      /** Name of the version to change to. */
      name: string;
      url: string;
      target: UpdateSource;
    };

export const sourceOf = (installer: string | null): UpdateSource =>
  installer === RUSTORE_INSTALLER ? 'rustore' : 'site';

const updateFrom = (target: UpdateSource, { versionName }: VersionBlock) => ({
  name: versionName,
  url: target === 'rustore' ? RUSTORE_APP_URL : SITE_DOWNLOAD_URL,
  target,
});

/** The store comes first whenever it has a suitable build, also for an app from the site. */
export function updateDecision(
  file: VersionFile,
  build: number,
  source: UpdateSource,
): UpdateDecision {
  if (!Number.isSafeInteger(build) || build <= 0) return { kind: 'none' };
  const { rustore, site } = file;
  const own = file[source];

  // With a minimum of 41, build 40 must go and build 41 may stay.
  if (own && build < own.minVersionCode) {
    // The store's build has to reach the minimum of the app's own source: for 41 a 43 in the store
    // will do, a 40 won't.
    const isInStore = rustore !== null && rustore.versionCode >= own.minVersionCode;
    return {
      kind: 'required',
      ...(isInStore ? updateFrom('rustore', rustore) : updateFrom(source, own)),
    };
  }

  const isOffered = (block: VersionBlock) => build < block.versionCode && block.notify;
  if (rustore && isOffered(rustore)) {
    return { kind: 'optional', ...updateFrom('rustore', rustore) };
  }
  // Only an app from the site is offered the site's build; one from the store hears of the store's
  // alone.
  if (source === 'site' && site && isOffered(site)) {
    return { kind: 'optional', ...updateFrom('site', site) };
  }
  return { kind: 'none' };
}
