import { execSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { AndroidConfig } from 'expo/config-plugins';
import { manifestFaults } from './manifest-faults';
import { projectFaults } from './project-faults';

// Checks the project that `npm run native:android` generated, as a release would merge it.

/** What a library brings beyond these is either added here or blocked in app.config.ts. */
const NEEDED_PERMISSIONS = [
  'android.permission.INTERNET',
  // Pictures and the map load again when the network is back; background work waits for it.
  'android.permission.ACCESS_NETWORK_STATE',
  // SOS and the way to the park, only while the app is open.
  'android.permission.ACCESS_COARSE_LOCATION',
  'android.permission.ACCESS_FINE_LOCATION',
  'android.permission.POST_NOTIFICATIONS',
  // The background task that keeps pushes coming outlives a restart of the phone.
  'android.permission.RECEIVE_BOOT_COMPLETED',
];

function autolinking<Answer>(command: string): Answer {
  const line = `npx expo-modules-autolinking ${command} --platform android --json`;
  return JSON.parse(execSync(line, { encoding: 'utf8' })) as Answer;
}

function libraryFolders(): string[] {
  const { modules } = autolinking<{ modules: { projects: { sourceDir: string }[] }[] }>('resolve');
  const { dependencies, reactNativePath } = autolinking<{
    dependencies: Record<string, { platforms: { android: { sourceDir: string } } }>;
    reactNativePath: string;
  }>('react-native-config');
  return [
    ...modules.flatMap(({ projects }) => projects.map(({ sourceDir }) => sourceDir)),
    ...Object.values(dependencies).map(({ platforms }) => platforms.android.sourceDir),
    `${reactNativePath}/ReactAndroid`,
  ];
}

const releaseManifestsIn = (folder: string) =>
  ['main/AndroidManifest.xml', 'main/AndroidManifestNew.xml', 'release/AndroidManifest.xml']
    .map((name) => `${folder}/src/${name}`)
    .filter((path) => existsSync(path));

const readManifest = async (path: string) => ({
  path,
  ...(await AndroidConfig.Manifest.readAndroidManifestAsync(path)),
});

function readFile(file: string): string | null {
  const path = `android/${file}`;
  return existsSync(path) ? readFileSync(path, 'utf8') : null;
}

async function checkManifest() {
  const app = await readManifest('android/app/src/main/AndroidManifest.xml');
  const paths = [...new Set(libraryFolders())].flatMap(releaseManifestsIn);
  const libraries = await Promise.all(paths.map(readManifest));
  const faults = [
    ...manifestFaults(app, libraries, NEEDED_PERMISSIONS),
    ...projectFaults(readFile),
  ];
  for (const fault of faults) console.error(fault);
  if (faults.length > 0) process.exit(1);
  console.log("The project is in order, and so is its manifest with those of the app's libraries.");
}

void checkManifest();
