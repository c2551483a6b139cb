/*
 * Checks how the phone saves a photo, against a mocked file system: with a cancelled picker, a
 * failing one, a user who has left and a write that fails. All tests share the same mocks, which
 * are set up anew before each.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import type { PhotoFiles } from './photo-files.types';

/**
 * `vi.mock` is moved above the imports, so whatever its factory uses has to be hoisted as well.
 */
const { pickDirectoryAsync, createFile, file } = vi.hoisted(() => ({
  pickDirectoryAsync: vi.fn(),
  createFile: vi.fn(),
  file: { exists: true, write: vi.fn(), delete: vi.fn() },
}));
vi.mock('expo-file-system', () => ({ Directory: { pickDirectoryAsync } }));

/** The phone's half, which tests don't get unless they name it. */
async function save(isWanted = true) {
  const { photoFiles } = await vi.importActual<{ photoFiles: PhotoFiles }>('./photo-files.ts');
  return photoFiles.save('photo.jpg', new Uint8Array(1), () => isWanted);
}

beforeEach(() => {
  // Also drops implementations, so a `write` that throws doesn't last into another test; the
  // picker then needs its folder again.
  vi.resetAllMocks();
  pickDirectoryAsync.mockResolvedValue({ createFile: createFile.mockReturnValue(file) });
});

it('writes nothing after a cancelled choice, or once the user has left', async () => {
  // Rejects only once: the second save does get a folder, and stops because it is no longer
  // wanted.
  pickDirectoryAsync.mockRejectedValueOnce({ code: 'ERR_PICKER_CANCELLED' });
  await save();
  await save(false);
  expect(createFile).not.toHaveBeenCalled();
});

it('fails when the picker does, and leaves no half-written file', async () => {
  pickDirectoryAsync.mockRejectedValueOnce(new Error('no picker'));
  await expect(save()).rejects.toThrow('no picker');

  file.write.mockImplementation(() => {
    throw new Error('no room');
  });
  await expect(save()).rejects.toThrow('no room');
  // The error reaches the caller, and the file is deleted all the same.
  expect(file.delete).toHaveBeenCalledOnce();
});
