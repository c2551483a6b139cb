/*
 * Takes manifests already parsed from XML and returns one sentence for each fault, none when all
 * is in order. Permissions, link schemes and cleartext traffic are judged over the app and its
 * libraries together, while the three application attributes are read from the app alone. Nothing
 * is really merged: the checks flatten the manifests into lists and keep the path where a sentence
 * has to name the culprit.
 */
import type { AndroidConfig } from 'expo/config-plugins';

export type ManifestFile = AndroidConfig.Manifest.AndroidManifest & { path: string };

const LINK_SCHEME = 'tavo';

/** What is wrong with the app's manifest once its libraries' are merged into it. */
export function manifestFaults(
  app: ManifestFile,
  libraries: ManifestFile[],
  neededPermissions: string[],
): string[] {
  const all = [app, ...libraries];
  return [
    ...permissionFaults(app, all, neededPermissions),
    ...linkFaults(all),
    ...all.filter(allowsCleartext).map(({ path }) => `${path} may allow cleartext traffic`),
    // Left out, each means "true" on some of the phones.
    ...(['android:allowBackup', 'android:supportsRtl', 'android:usesCleartextTraffic'] as const)
      .filter((name) => applicationOf(app)?.$[name] !== 'false')
      .map((name) => `${name} must be false`),
  ];
}

const applicationOf = ({ manifest }: ManifestFile) => manifest.application?.[0];

/**
 * Both tags ask for a permission, the second on Android 6 and later only, so they count alike.
 */
const permissionsOf = ({ manifest, path }: ManifestFile) =>
  [...(manifest['uses-permission'] ?? []), ...(manifest['uses-permission-sdk-23'] ?? [])].map(
    ({ $ }) => ({ name: $['android:name'], isRemoved: $['tools:node'] === 'remove', path }),
  );

function permissionFaults(app: ManifestFile, all: ManifestFile[], needed: string[]): string[] {
  // Only the app can block for the others; a library's own "remove" merely drops that one entry.
  // If the app removes CAMERA and a library asks for it, nothing is reported. A needed permission
  // that the app removes is reported as missing, whoever asks for it.
  const blocked = permissionsOf(app)
    .filter(({ isRemoved }) => isRemoved)
    .map(({ name }) => name);
  const asked = all
    .flatMap(permissionsOf)
    .filter(({ name, isRemoved }) => !isRemoved && !blocked.includes(name));
  return [
    ...asked
      .filter(({ name }) => !needed.includes(name))
      .map(({ name, path }) => `${path} asks for ${name}, which is neither needed nor blocked`),
    ...needed
      .filter((name) => !asked.some((permission) => permission.name === name))
      .map((name) => `${name} is needed, but the app would not have it`),
  ];
}

function linkFaults(all: ManifestFile[]): string[] {
  const schemes = all
    .map(applicationOf)
    .flatMap((found) => [...(found?.activity ?? []), ...(found?.['activity-alias'] ?? [])])
    .flatMap((activity) => activity['intent-filter'] ?? [])
    .flatMap((filter) => filter.data ?? [])
    .flatMap(({ $ }) => $['android:scheme'] ?? []);
  const found = [...new Set(schemes)].join(', ');
  // The set folds repeats, so "tavo" from several activities passes; a second scheme fails, and so
  // does having none at all.
  return found === LINK_SCHEME ? [] : [`the link schemes are "${found}", not "${LINK_SCHEME}"`];
}

function allowsCleartext(file: ManifestFile): boolean {
  // A manifest may have no application, and an application no attributes. Any network security
  // config counts, because its content isn't read here.
  const attributes = applicationOf(file)?.$;
  return (
    (attributes?.['android:usesCleartextTraffic'] ?? 'false') !== 'false' ||
    attributes?.['android:networkSecurityConfig'] !== undefined
  );
}
