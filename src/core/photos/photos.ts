/*
 * Builds the app's photo functions from the platform's gallery, picture opener and files.
 */
import { gallery } from '@/platform/photos/gallery';
import { photoFiles } from '@/platform/photos/photo-files';
import { openPicture } from '@/platform/photos/picture';
import { createPhotos } from './create-photos';

export const { pickAndUploadPhoto, pickChatPhoto } = createPhotos({
  gallery,
  openPicture,
  files: photoFiles,
});
