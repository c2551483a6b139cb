/*
 * Names the ways a photo can fail, with a text for each. The keys of the texts are the kinds, so a
 * new kind starts with its text, and an error carries only its kind.
 */
import { ru } from '@/i18n';

const TEXTS = {
  no_access: ru.content208.photoNoAccess,
  pick_failed: ru.content208.photoPickFailed,
  read_failed: ru.content208.photoReadFailed,
  too_big: ru.content208.photoTooBig,
  bad_file: ru.content208.photoBadFile,
  network: ru.content208.photoNetwork,
  server: ru.content208.photoServer,
};

export type PhotoProblemKind = keyof typeof TEXTS;

/** Why a photo could not be picked, made small or uploaded. */
export class PhotoProblem extends Error {
  constructor(readonly kind: PhotoProblemKind) {
    super(kind);
    this.name = 'PhotoProblem';
  }
}

export const photoProblemText = (kind: PhotoProblemKind): string => TEXTS[kind];
