import { recordOf } from '../records';

/** What the park's site says of the newest build from one source. */
export interface VersionBlock {
  versionCode: number;
  versionName: string;
  /** The lowest build that may still run; 0 when every build may. */
  minVersionCode: number;
  /** Whether to offer this version to those who could go on without it. */
  notify: boolean;
}

export interface VersionFile {
  site: VersionBlock | null;
  rustore: VersionBlock | null;
}

const VERSION_NAME = /^\d{1,3}(\.\d{1,4}){1,3}$/;

const isBuild = (value: unknown): value is number =>
  Number.isSafeInteger(value) && Number(value) > 0;

export function versionBlock(value: unknown): VersionBlock | null {
  const { versionCode, versionName, minVersionCode, notify } = recordOf(value);
  if (!isBuild(versionCode)) return null;
  if (typeof versionName !== 'string' || !VERSION_NAME.test(versionName)) return null;
  return {
    versionCode,
    versionName,
    minVersionCode: isBuild(minVersionCode) ? minVersionCode : 0,
    notify: notify === true,
  };
}

export function parseVersionFile(json: unknown): VersionFile {
  return { site: versionBlock(json), rustore: versionBlock(recordOf(json).rustore) };
}

/** The build number of the installed app; 0 when the platform can't tell it. */
export function parseBuildCode(text: string | null): number {
  const build = Number.parseInt(text ?? '', 10);
  return isBuild(build) ? build : 0;
}
