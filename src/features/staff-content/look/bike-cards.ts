import type { AppLook, LookBikeBody, LookHomeBikeBody } from '@tavo/contract/schemas/look';
import { LOOK_BIKE_PHOTOS_MAX } from '@tavo/domain/look';
import { ru } from '@/i18n';

/** What a control sends, and the toast that follows. */
export interface LookChange<Body> {
  body: Body;
  done: string;
}

export interface Tile<Body> {
  key: string;
  kind: 'own' | 'emblem' | 'builtIn';
  mediaId: string | null;
  caption: string;
  remove: (LookChange<Body> & { label: string }) | null;
}

type Removal<Body> = Tile<Body>['remove'];

const texts = ru.staffSettings1;

const EMBLEM: Tile<never> = {
  key: 'emblem',
  kind: 'emblem',
  mediaId: null,
  caption: texts.capEmblem,
  remove: null,
};

function ownTile<Body>(mediaId: string, caption: string, remove: Removal<Body>): Tile<Body> {
  return { key: mediaId, kind: 'own', mediaId, caption, remove };
}

function builtInTile<Body>(caption: string, remove: Removal<Body>): Tile<Body> {
  return { key: 'built-in', kind: 'builtIn', mediaId: null, caption, remove };
}

export function homeBikeCard(look: AppLook, modelId: string) {
  const { mediaId = null, hideBuiltIn = false } = look.homeBikes[modelId] ?? {};
  const body = (change: Partial<LookHomeBikeBody>): LookHomeBikeBody => ({
    modelId,
    mediaId,
    hideBuiltIn,
    ...change,
  });

  function tile(): Tile<LookHomeBikeBody> {
    if (mediaId !== null) {
      return ownTile(mediaId, texts.capOwn, {
        body: body({ mediaId: null }),
        label: texts.removeOwn,
        done: texts.ownRemoved,
      });
    }
    if (hideBuiltIn) return EMBLEM;
    return builtInTile(look.show3d ? texts.capBuiltIn3d : texts.capBuiltIn, {
      body: body({ hideBuiltIn: true }),
      label: texts.hideBuiltIn,
      done: texts.builtInHidden,
    });
  }

  const isEmblem = mediaId === null && hideBuiltIn;
  return {
    tile: tile(),
    restore: isEmblem ? { body: body({ hideBuiltIn: false }), done: texts.builtInBack } : null,
    photoLabel: mediaId === null ? texts.homePhotoSet : texts.homePhotoReplace,
    withPhoto: (id: string) => body({ mediaId: id }),
  };
}

export function pickerBikeCard(look: AppLook, modelId: string) {
  const { mediaIds = [], hideBuiltIn = false } = look.pickerBikes[modelId] ?? {};
  const body = (change: Partial<LookBikeBody>): LookBikeBody => ({
    modelId,
    mediaIds,
    hideBuiltIn,
    ...change,
  });
  const hasOwn = mediaIds.length > 0;
  const canAdd = mediaIds.length < LOOK_BIKE_PHOTOS_MAX;

  function tiles(): Tile<LookBikeBody>[] {
    if (hasOwn) {
      return mediaIds.map((id, position) =>
        ownTile(id, position === 0 ? texts.capCover : texts.capPhoto(position + 1), {
          body: body({ mediaIds: mediaIds.filter((_, other) => other !== position) }),
          label: texts.removePhoto,
          done: texts.pickerRemoved,
        }),
      );
    }
    if (hideBuiltIn) return [EMBLEM];
    return [
      builtInTile(texts.capBuiltIn, {
        body: body({ hideBuiltIn: true }),
        label: texts.hideBuiltInPicker,
        done: texts.pickerHidden,
      }),
    ];
  }

  return {
    meta: hasOwn ? texts.pickerOwn(mediaIds.length, LOOK_BIKE_PHOTOS_MAX) : texts.pickerNow,
    tiles: tiles(),
    restore:
      !hasOwn && hideBuiltIn
        ? { body: body({ hideBuiltIn: false }), done: texts.pickerBack }
        : null,
    canAdd,
    withPhoto: (id: string) =>
      canAdd ? body({ mediaIds: [...mediaIds.filter((other) => other !== id), id] }) : null,
  };
}

export const show3dDoneText = (on: boolean) => (on ? texts.show3dOnDone : texts.show3dOffDone);
