/*
 * Parses small manifests from strings, hands them to manifestFaults and compares the whole list of
 * faults, so one too many fails a case just as one too few does.
 */
import { XML } from 'expo/config-plugins';
import { expect, test } from 'vitest';
import { type ManifestFile, manifestFaults } from './manifest-faults';

const asks = (name: string, more = '') => `<uses-permission android:name="${name}" ${more}/>`;
const opens = (scheme: string) =>
  `<activity><intent-filter><data android:scheme="${scheme}"/></intent-filter></activity>`;
const parse = async (path: string, body: string) =>
  ({ path, ...(await XML.parseXMLAsync(`<manifest a="">${body}</manifest>`)) }) as ManifestFile;

/**
 * In order by itself, apart from the needed permission, which it leaves to the library: each other
 * fault in the table must come from there.
 */
const APP = `${asks('CAMERA', 'tools:node="remove"')}
  <application android:allowBackup="false" android:supportsRtl="false"
    android:usesCleartextTraffic="false">${opens('tavo')}</application>`;

test('an app that leaves out what a phone may take for allowed', async () => {
  // The right scheme keeps the link check silent, so just the three attributes are reported, in
  // the order they are checked.
  const app = await parse('app', `<application android:icon="i">${opens('tavo')}</application>`);
  expect(manifestFaults(app, [], [])).toEqual([
    'android:allowBackup must be false',
    'android:supportsRtl must be false',
    'android:usesCleartextTraffic must be false',
  ]);
});

// INTERNET is in each row but the one that tests its absence. In "tavo, exp" the app's scheme
// leads because its manifest is looked at first.
test.each([
  ['a blocked permission', asks('INTERNET') + asks('CAMERA'), []],
  ['a new permission', asks('INTERNET') + asks('NFC'), [/^library asks for NFC/]],
  ['not the needed permission', '', [/^INTERNET is needed/]],
  ['a scheme', `${asks('INTERNET')}<application>${opens('exp')}</application>`, [/"tavo, exp"/]],
  [
    'cleartext',
    `${asks('INTERNET')}<application android:usesCleartextTraffic="true"/>`,
    [/^library .* cleartext/],
  ],
])('a library that brings %s', async (_, library, faults) => {
  const app = await parse('app', APP);
  const found = manifestFaults(app, [await parse('library', library)], ['INTERNET']);
  expect(found).toEqual(faults.map((fault) => expect.stringMatching(fault)));
});
