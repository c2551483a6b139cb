import type { PhotoFiles } from './photo-files.types';

/** Long enough for any browser to have begun the download. */
const DOWNLOAD_START_MS = 60_000;

const blobOf = async (uri: string) => (await fetch(uri)).blob();

/** A browser's local files are blobs. */
export const photoFiles: PhotoFiles = {
  size: async (uri) => (await blobOf(uri)).size,

  read: async (uri) => new Uint8Array(await (await blobOf(uri)).arrayBuffer()),

  remove: async (uri) => URL.revokeObjectURL(uri),

  async save(name, bytes) {
    const link = document.createElement('a');
    link.href = URL.createObjectURL(new Blob([bytes], { type: 'image/jpeg' }));
    link.download = name;
    link.click();
    setTimeout(() => URL.revokeObjectURL(link.href), DOWNLOAD_START_MS);
  },
};
