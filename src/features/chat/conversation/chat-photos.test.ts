/*
 * Exercises sending and saving of chat photos against fakes for the session, the request, the
 * picker and the file store. The tests follow the order of the steps: what the picker is asked
 * for, a sign-in that changes before the request, and an answer that must be refused before
 * anything is saved.
 */
import { expect, it, vi } from 'vitest';
import { createStore } from 'zustand/vanilla';
import { type ChatPhotosDependencies, createChatPhotos } from './chat-photos';

const wanted = () => true;

/**
 * Gives back the mocks beside the functions under test. `signIn` is shared with the fake session,
 * so raising its context makes earlier captures stale.
 */
function setUp(answer = { mediaType: 'image/jpeg', bytes: [1, 2, 3] }, staffRole = 'rider') {
  const signIn = { context: 1 };
  const authorized = vi.fn((call: (token: string) => unknown) => call('token'));
  const dependencies = {
    session: {
      store: createStore(() => ({ role: 'rider', staffRole })),
      authorized,
      captureAuthContext: () => signIn.context,
      isAuthContextCurrent: (context: number) => context === signIn.context,
    } as unknown as ChatPhotosDependencies['session'],
    privateRequest: vi.fn(async () => ({
      ok: true,
      status: 200,
      mediaType: answer.mediaType,
      bytes: async () => new Uint8Array(answer.bytes),
    })),
    pickChatPhoto: vi.fn(async (_large: boolean) => ({
      bytes: new Uint8Array(1),
      mime: 'image/jpeg' as const,
    })),
    files: { save: vi.fn(async () => {}) },
    now: () => 5,
  };
  return { ...dependencies, ...createChatPhotos(dependencies), authorized, signIn };
}

it('staff send a large photo, also while they view the app as a rider', async () => {
  const { sendChatPhoto, pickChatPhoto } = setUp(undefined, 'manager');
  expect(await sendChatPhoto('/me/chat')).toBe(true);
  expect(pickChatPhoto).toHaveBeenCalledWith(true);
});

it('a photo picked under one sign-in is not sent under the next', async () => {
  const { sendChatPhoto, authorized, privateRequest, signIn } = setUp();
  // The change comes after the pick and its check, just before the callback runs: context 1 was
  // captured, 2 is current, so the callback itself has to throw.
  authorized.mockImplementationOnce(async (call) => {
    signIn.context += 1;
    return call('token');
  });
  await expect(sendChatPhoto('/me/chat')).rejects.toThrow('session_changed');
  expect(privateRequest).not.toHaveBeenCalled();
});

// The first has a wrong type, the second the right type but no bytes.
it.each([
  { mediaType: 'text/html', bytes: [1] },
  { mediaType: 'image/jpeg', bytes: [] },
])('an answer of %j is not saved as a photo', async (answer) => {
  const { saveChatPhoto, files } = setUp(answer);
  await expect(saveChatPhoto('/me/chat', 'id', wanted)).rejects.toThrow('photo_read');
  expect(files.save).not.toHaveBeenCalled();
});
