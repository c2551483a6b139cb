/** What a release relies on in the generated project, and the template may one day do otherwise. */
const NEEDS: [file: string, text: RegExp, need: string][] = [
  [
    'app/src/main/java/app/tavo/park/MainApplication.kt',
    /^\s*setUpHttpClient\(this\)[^]*^\s*loadReactNative\(this\)/m,
    "the app's HTTP client before React Native loads",
  ],
  ['app/src/main/java/app/tavo/park/HttpClient.kt', /setOkHttpClientFactory/, 'the HTTP client'],
  [
    'app/src/main/AndroidManifest.xml',
    /android:configChanges="[^"]*\bfontScale\b/,
    'a window that outlives a new text size',
  ],
  ['gradle.properties', /^org\.gradle\.jvmargs=-Xmx4g /m, 'memory for the release build'],
  [
    'gradle.properties',
    /^reactNativeArchitectures=armeabi-v7a,arm64-v8a$/m,
    'code for phones only',
  ],
  ['gradle.properties', /^expo\.useLegacyPackaging=true$/m, 'compressed native code'],
  ['app/build.gradle', /findProperty\('expo\.useLegacyPackaging'\)/, 'compressed native code'],
  ['app/src/main/assets/notices.txt', /SIL OPEN FONT LICENSE/, 'the licence notices'],
];

/** `read` gives a file of the project, null when there is none. */
export const projectFaults = (read: (file: string) => string | null): string[] =>
  NEEDS.filter(([file, text]) => !text.test(read(file) ?? '')).map(
    ([file, , need]) => `${file} lacks ${need}`,
  );
