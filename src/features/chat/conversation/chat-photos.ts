/*
 * Sends, loads and saves the photos of a chat through the session's authorized requests. Sending
 * and saving capture the sign-in at the start and ask again after each wait, so a result from one
 * account is not used under the next. Loading and saving share one download, which accepts nothing
 * but a JPEG with content.
 */
import { CHAT_MESSAGE_PATHS } from '@tavo/contract/chat';
import { dataUrlOf } from '@/core/http/data-url';
import type { privateRequest } from '@/core/http/private-request';
import { withQuery } from '@/core/http/query';
import { withTimeLimit } from '@/core/http/time-limit';
import type { PreparedPhoto } from '@/core/photos/create-photos';
import type { Session } from '@/core/session/create-session';
import type { PhotoFiles } from '@/platform/photos/photo-files.types';

const SEND_LIMIT_MS = 60_000;
const LOAD_LIMIT_MS = 30_000;
const JPEG = 'image/jpeg';

export interface ChatPhotosDependencies {
  session: Pick<Session, 'store' | 'authorized' | 'captureAuthContext' | 'isAuthContextCurrent'>;
  privateRequest: typeof privateRequest;
  pickChatPhoto(large: boolean): Promise<PreparedPhoto | null>;
  files: Pick<PhotoFiles, 'save'>;
  now(): number;
}

/**
 * Status 413, for instance, becomes `chat_photo_413`.
 */
const failureCode = (status: number) => `chat_photo_${status}`;

/** A chat's photos are private: they pass through memory only, and never outlive their sign-in. */
export function createChatPhotos(dependencies: ChatPhotosDependencies) {
  const { session, privateRequest, pickChatPhoto, files, now } = dependencies;

  // Captures the sign-in at the call, not at the check, so call it before the first await. The
  // function it gives can be asked repeatedly.
  function whileSignedIn(isWanted = () => true) {
    const context = session.captureAuthContext();
    return () => isWanted() && session.isAuthContextCurrent(context);
  }

  // `caller` lets the one who asked cancel; without it, the time limit alone cuts the transfer
  // short. A body of another type is not even read, and fails like an empty one.
  function download(path: string, caller?: AbortSignal) {
    const transfer = async (signal: AbortSignal) => {
      const answer = await session.authorized((accessToken) =>
        privateRequest(path, { accessToken, failureCode, signal }),
      );
      const bytes = answer.mediaType === JPEG ? await answer.bytes() : null;
      if (!bytes?.length) throw new Error('photo_read');
      return bytes;
    };
    return withTimeLimit(LOAD_LIMIT_MS, transfer, caller);
  }

  return {
    /** False when nothing was picked. What was is sent, also when the chat has closed since. */
    async sendChatPhoto(chatBase: string): Promise<boolean> {
      const isCurrent = whileSignedIn();
      if (!isCurrent()) return false;
      const { staffRole, role } = session.store.getState();
      // The staff role goes first: a manager viewing the app as a rider has role `rider` but still
      // gets the large size.
      const photo = await pickChatPhoto((staffRole ?? role) !== 'rider');
      // The picker may stay open for long, so a sign-in that ended meanwhile also gives false.
      if (photo === null || !isCurrent()) return false;

      const path = CHAT_MESSAGE_PATHS.sendPhoto(chatBase);
      const raw = { data: photo.bytes, contentType: 'application/octet-stream' };
      await withTimeLimit(SEND_LIMIT_MS, (signal) =>
        session.authorized((accessToken) => {
          // Asked once more inside the callback, as the session may have changed before it runs.
          // The photo would otherwise go out with another account's token.
          if (!isCurrent()) throw new Error('session_changed');
          return privateRequest(path, { accessToken, failureCode, raw, signal });
        }),
      );
      return true;
    },

    /** As an address that holds the picture itself. */
    async loadChatPhoto(chatBase: string, id: string, preview: boolean, signal: AbortSignal) {
      const size = preview ? 'preview' : null;
      const path = withQuery(CHAT_MESSAGE_PATHS.photo(chatBase, id), { size });
      return dataUrlOf(await download(path, signal), JPEG);
    },

    async saveChatPhoto(chatBase: string, id: string, isWanted: () => boolean): Promise<void> {
      const isCurrent = whileSignedIn(isWanted);
      if (!isCurrent()) return;
      // No signal is passed, so a save that is no longer wanted still downloads, and its bytes are
      // then dropped.
      const bytes = await download(CHAT_MESSAGE_PATHS.photo(chatBase, id));
      // `isCurrent` goes along too, so the file store can ask again during its own steps.
      if (isCurrent()) await files.save(`tavo-photo-${now()}.jpg`, bytes, isCurrent);
    },
  };
}
