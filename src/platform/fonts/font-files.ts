/*
 * Leaves loading to Expo's hook.
 */
import { useFonts } from 'expo-font';
import type { UseFontFiles } from './font-files.types';

export const useFontFiles: UseFontFiles = (files) => {
  const [areLoaded, error] = useFonts(files);
  // A failure counts as done, so whoever waits isn't held up forever.
  return areLoaded || error !== null;
};
