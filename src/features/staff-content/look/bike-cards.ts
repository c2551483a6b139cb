/*
 * Works out what the look settings show for a model's bike: the tiles, their captions and the
 * changes that their controls make. A bike shows its own photos first, then the built-in picture,
 * and the emblem once that picture is hidden. Controls carry functions and not finished values, so
 * a change can be applied to the bike as it stands when it is saved. The home card holds one
 * photo, the picker card a list with a limit.
 */
import type { AppLook, LookBikeBody, LookHomeBikeBody } from '@tavo/contract/schemas/look';
import { LOOK_BIKE_PHOTOS_MAX } from '@tavo/domain/look';
import { ru } from '@/i18n';

export type HomeBike = Omit<LookHomeBikeBody, 'modelId'>;
export type PickerBike = Omit<LookBikeBody, 'modelId'>;

/** What a control makes of a bike, as a colleague may have left it by then, and the toast after. */
export interface LookChange<Bike> {
  change: (bike: Bike) => Bike;
  done: string;
}

/**
 * Bike ties a tile to the kind of body that its removal changes, so a home change can't be applied
 * to a picker bike.
 */
export interface Tile<Bike> {
  key: string;
  kind: 'own' | 'emblem' | 'builtIn';
  mediaId: string | null;
  caption: string;
  /**
   * Null when there is nothing to take away, as with the emblem.
   */
  remove: (LookChange<Bike> & { label: string }) | null;
}

type Removal<Bike> = Tile<Bike>['remove'];

const texts = ru.staffSettings1;

/**
 * Shared by both cards. It offers no removal; the way back is the card's restore.
 */
const EMBLEM = {
  key: 'emblem',
  kind: 'emblem',
  mediaId: null,
  caption: texts.capEmblem,
  remove: null,
} as const;

function ownTile<Bike>(mediaId: string, caption: string, remove: Removal<Bike>): Tile<Bike> {
  // The media id doubles as the key, so a tile keeps its identity when photos before it are
  // removed.
  return { key: mediaId, kind: 'own', mediaId, caption, remove };
}

function builtInTile<Bike>(caption: string, remove: Removal<Bike>): Tile<Bike> {
  return { key: 'built-in', kind: 'builtIn', mediaId: null, caption, remove };
}

/**
 * Sets the one flag and copies the rest, so photos that were changed in the meantime are kept.
 */
const hiding =
  (hideBuiltIn: boolean) =>
  <Bike extends HomeBike | PickerBike>(bike: Bike): Bike => ({ ...bike, hideBuiltIn });

/**
 * A model without an entry reads as having no photo of its own and a visible built-in picture.
 */
export const homeBikeOf = ({ homeBikes }: AppLook, modelId: string): HomeBike =>
  homeBikes[modelId] ?? { mediaId: null, hideBuiltIn: false };

export const pickerBikeOf = ({ pickerBikes }: AppLook, modelId: string): PickerBike =>
  pickerBikes[modelId] ?? { mediaIds: [], hideBuiltIn: false };

export function homeBikeCard(look: AppLook, modelId: string) {
  const { mediaId, hideBuiltIn } = homeBikeOf(look, modelId);

  function tile(): Tile<HomeBike> {
    // Comes before the hideBuiltIn check, because an own photo is shown even when the built-in one
    // is hidden.
    if (mediaId !== null) {
      return ownTile(mediaId, texts.capOwn, {
        // Clears the photo just if it is still the one on this tile; if a colleague has replaced
        // it by then, the bike is returned unchanged.
        change: (bike) => (bike.mediaId === mediaId ? { ...bike, mediaId: null } : bike),
        label: texts.removeOwn,
        done: texts.ownRemoved,
      });
    }
    if (hideBuiltIn) return EMBLEM;
    return builtInTile(look.show3d ? texts.capBuiltIn3d : texts.capBuiltIn, {
      change: hiding(true),
      label: texts.hideBuiltIn,
      done: texts.builtInHidden,
    });
  }

  // The same condition under which tile returns the emblem, so restore is offered exactly with it.
  const isEmblem = mediaId === null && hideBuiltIn;
  return {
    tile: tile(),
    restore: isEmblem ? { change: hiding(false), done: texts.builtInBack } : null,
    photoLabel: mediaId === null ? texts.homePhotoSet : texts.homePhotoReplace,
  };
}

export function pickerBikeCard(look: AppLook, modelId: string) {
  const { mediaIds, hideBuiltIn } = pickerBikeOf(look, modelId);
  const hasOwn = mediaIds.length > 0;

  function tiles(): Tile<PickerBike>[] {
    if (hasOwn) {
      // Position 0 is the cover and the others are numbered from 2: three photos are captioned as
      // cover, 2 and 3. Removing the cover makes the next photo the cover.
      return mediaIds.map((id, position) =>
        ownTile(id, position === 0 ? texts.capCover : texts.capPhoto(position + 1), {
          // Filters by id in the list as it is then, not by position, so a list reordered
          // meanwhile loses the right photo, and one already removed does no harm.
          change: (bike) => ({
            ...bike,
            mediaIds: bike.mediaIds.filter((other) => other !== id),
          }),
          label: texts.removePhoto,
          done: texts.pickerRemoved,
        }),
      );
    }
    // Reached just without own photos; removing the last of them while the flag is set brings up
    // the emblem.
    if (hideBuiltIn) return [EMBLEM];
    return [
      builtInTile(texts.capBuiltIn, {
        change: hiding(true),
        label: texts.hideBuiltInPicker,
        done: texts.pickerHidden,
      }),
    ];
  }

  return {
    meta: hasOwn ? texts.pickerOwn(mediaIds.length, LOOK_BIKE_PHOTOS_MAX) : texts.pickerNow,
    tiles: tiles(),
    restore: !hasOwn && hideBuiltIn ? { change: hiding(false), done: texts.pickerBack } : null,
    canAdd: mediaIds.length < LOOK_BIKE_PHOTOS_MAX,
  };
}

/** Null when the model has all the photos that it may have. */
export const withPhoto = (bike: PickerBike, id: string): PickerBike | null =>
  bike.mediaIds.length < LOOK_BIKE_PHOTOS_MAX
    ? { ...bike, mediaIds: [...bike.mediaIds.filter((other) => other !== id), id] }
    : null;

export const show3dDoneText = (on: boolean) => (on ? texts.show3dOnDone : texts.show3dOffDone);
