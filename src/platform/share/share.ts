/*
 * Opens the phone's share sheet through React Native; `title` also heads Android's chooser.
 */
import { Share } from 'react-native';
import type { ShareText } from './share.types';

export const shareText: ShareText = async (message, title) => {
  await Share.share({ message, title }, { dialogTitle: title });
};
