/*
 * Gathers the staff calls for publications and their photos. Each API call is wrapped by
 * withToken, so callers pass only the remaining arguments. Creating goes through SendOnce, which
 * is given both the send and a way to recognise its result in the list; photo picks pair the
 * gallery with an uploader for one path.
 */
import { CONTENT_PATHS } from '@tavo/contract/content';
import type { AdminContent, ContentBody } from '@tavo/contract/schemas/content';
import { API_URL } from '@/config';
import type { PreparedPhoto } from '@/core/photos/create-photos';
import { pickAndUploadPhoto } from '@/core/photos/photos';
import { uploadPhotoFile } from '@/core/photos/upload';
import { isSameMoment } from '@/core/same-moment';
import { hasFields, type SendOnce } from '@/core/send-once';
import { staffApi, withToken } from '@/features/staff/api/staff-call';

export const fetchContentList = withToken(staffApi.contentList);
export const fetchContentItem = withToken(staffApi.contentOne);
export const fetchContentStats = withToken(staffApi.contentStats);
export const createContentItem = withToken(
  (token, once: SendOnce, body: ContentBody, now: number) =>
    once.send({
      listed: null,
      // The null state is that of the "all" filter, so a scheduled item can be matched as well as
      // a live one.
      load: async () => (await staffApi.contentList(token, null, null)).items,
      isSent: isPublished(body, now),
      send: () => staffApi.createContent(token, body),
    }),
);

/** Whether an item is that of a publication sent just now, and hasn't been removed since. */
function isPublished({ startsAt, ...body }: ContentBody, now: number) {
  // The start is kept out of the field match: it is compared as a moment, with now in its place
  // when the body names none.
  const hasBody = hasFields(body);
  return (item: AdminContent) =>
    item.state !== 'removed' &&
    hasBody(item) &&
    isSameMoment(startsAt ?? now, now, item.startsAt, item.createdAt);
}
export const updateContentItem = withToken(staffApi.updateContent);
export const removeContentItem = withToken(staffApi.removeContent);
export const restoreContentItem = withToken(staffApi.restoreContent);

export interface UploadedPhoto {
  mediaId: string;
  thumbId: string;
}

/**
 * Binds an uploader to one path; the prepared photo is supplied later, by pickAndUploadPhoto.
 */
const uploadTo = (path: string) =>
  withToken((accessToken, photo: PreparedPhoto) =>
    uploadPhotoFile({ url: API_URL + path, accessToken }, photo),
  );

// Each answers null when the gallery was closed without a choice.
export const pickContentPhoto = () => pickAndUploadPhoto(uploadTo(CONTENT_PATHS.upload));
export const pickModelPhoto = () => pickAndUploadPhoto(uploadTo(CONTENT_PATHS.upload), 'cutout');
/**
 * These photos have their own path, and relocationPreview reads them back through relocationMedia.
 */
export const pickRelocationPhoto = () =>
  pickAndUploadPhoto(uploadTo(CONTENT_PATHS.relocationUpload));
