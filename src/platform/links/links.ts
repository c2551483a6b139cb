/*
 * Passes the address to React Native's `Linking`; its failure reaches the caller.
 */
import { Linking } from 'react-native';
import type { OpenLink } from './links.types';

export const openLink: OpenLink = async (url) => {
  await Linking.openURL(url);
};
