/*
 * Gives the generated Android project its HTTP client in two steps: a Kotlin file is copied beside
 * the main application, and a call to its setup is merged into that application's source.
 */
import { copyFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import {
  AndroidConfig,
  CodeGenerator,
  type ConfigPlugin,
  withDangerousMod,
  withMainApplication,
} from 'expo/config-plugins';

/** Sets up HttpClient.kt before React Native loads. */
const withHttpClient: ConfigPlugin = (config) =>
  withMainApplication(withSource(config), (mod) => {
    // Offset 0 puts the call above the anchor's line. The tag marks the block, so a repeated run
    // replaces it instead of adding a second.
    const { contents } = CodeGenerator.mergeContents({
      src: mod.modResults.contents,
      newSrc: '    setUpHttpClient(this)',
      anchor: /loadReactNative\(this\)/,
      offset: 0,
      tag: 'http-client',
      comment: '//',
    });
    mod.modResults.contents = contents;
    return mod;
  });

const withSource: ConfigPlugin = (config) =>
  withDangerousMod(config, [
    'android',
    async (mod) => {
      const { projectRoot } = mod.modRequest;
      // The folder follows the app's package name, so it is looked up.
      const { path } = await AndroidConfig.Paths.getMainApplicationAsync(projectRoot);
      await copyFile(
        join(projectRoot, 'plugins/HttpClient.kt'),
        join(dirname(path), 'HttpClient.kt'),
      );
      return mod;
    },
  ]);

export default withHttpClient;
