/*
 * Measures, reads and deletes local files through Expo, and saves a JPEG into a folder that the
 * user picks. Saving creates the file only after the picker has closed and the caller still wants
 * it.
 */
import { Directory, File } from 'expo-file-system';
import type { PhotoFiles } from './photo-files.types';

const CANCELLED = ['ERR_PICKER_CANCELLED', 'ERR_FILE_PICKING_CANCELLED'];

async function pickFolder(): Promise<Directory | null> {
  try {
    return await Directory.pickDirectoryAsync();
  } catch (error) {
    // Only a cancellation becomes null; any other failure, even one without a code, goes on to the
    // caller.
    if (CANCELLED.includes((error as { code?: string } | null)?.code ?? '')) return null;
    throw error;
  }
}

export const photoFiles: PhotoFiles = {
  size: async (uri) => new File(uri).size,

  read: async (uri) => new File(uri).bytes(),

  remove: async (uri) => new File(uri).delete(),

  async save(name, bytes, isWanted) {
    const folder = await pickFolder();
    if (folder === null || !isWanted()) return;
    const file = folder.createFile(name, 'image/jpeg');
    try {
      file.write(bytes);
    } catch (error) {
      // The file exists from `createFile` on, so a failed write would leave it behind, empty or
      // cut short.
      if (file.exists) file.delete();
      throw error;
    }
  },
};
