import { getMediaLibraryPermissionsAsync, launchImageLibraryAsync } from 'expo-image-picker';

export const gallery = {
  /** The local address of one picture; null when the user picks none. */
  async pick(): Promise<string | null> {
    const { assets } = await launchImageLibraryAsync({
      mediaTypes: ['images'],
      allowsEditing: false,
      quality: 1,
      exif: false,
    });
    return assets?.[0]?.uri ?? null;
  },

  /** Access is refused, and the app may not ask again. */
  async isBarred(): Promise<boolean> {
    const { granted, canAskAgain } = await getMediaLibraryPermissionsAsync();
    return !granted && !canAskAgain;
  },
};
