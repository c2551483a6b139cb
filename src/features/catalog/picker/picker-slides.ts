import type { PublicLook } from '@tavo/contract/schemas/look';
import type { AvailabilityResponse } from '@tavo/contract/schemas/orders';
import { type BikeLine, findBikeVariant } from '@tavo/domain/bikes';
import type { BookingDraft } from '@/features/catalog/booking/booking-draft';
import {
  availabilityBadge,
  modelAvailability,
  type StockBadge,
} from '@/features/catalog/booking/model-stock';
import { own3dKey, photoLineOf, pickerPhotos } from '@/features/content/look/bike-media';
import { modelHas, type PickerModel } from './picker-models';

/** How a card shows its picture. */
export interface PhotoView {
  source:
    | { kind: 'own'; uri: string }
    | { kind: 'builtIn'; asset: BikeLine | 'park' }
    | { kind: 'emblem' };
  /** `contain` for a cut-out bike, `cover` for a photo with its surroundings. */
  fit: 'contain' | 'cover';
  /** The card says that the photo shows the park, not the bike. */
  parkTag: boolean;
}

export interface PickerSlide {
  model: PickerModel;
  isNew: boolean;
  photo: PhotoView;
  availability: StockBadge | null;
  with3d: boolean;
}

export const has3d = (modelId: string | null) => own3dKey(modelId) !== null;
export const isParkPhoto = (modelId: string | null) => findBikeVariant(modelId) === null;

export function pickerPhotoView(
  model: Pick<PickerModel, 'id' | 'alt'>,
  look: PublicLook,
  apiUrl: string,
): PhotoView {
  const cutOut = (source: PhotoView['source']): PhotoView => ({
    source,
    fit: 'contain',
    parkTag: false,
  });
  const ids = model.alt ? [model.id, model.alt.id] : [model.id];

  const [uri] = pickerPhotos(look, ids, apiUrl);
  if (uri) return cutOut({ kind: 'own', uri });
  if (ids.some((id) => look.pickerHidden.includes(id))) return cutOut({ kind: 'emblem' });
  if (isParkPhoto(model.id)) {
    return { source: { kind: 'builtIn', asset: 'park' }, fit: 'cover', parkTag: true };
  }
  const line = photoLineOf(model.id);
  return cutOut(line ? { kind: 'builtIn', asset: line } : { kind: 'emblem' });
}

export function pickerSlides(
  models: readonly PickerModel[],
  look: PublicLook,
  availability: AvailabilityResponse,
  apiUrl: string,
): PickerSlide[] {
  return models.map((model) => ({
    model,
    isNew: model.isNew,
    photo: pickerPhotoView(model, look, apiUrl),
    availability: availabilityBadge(modelAvailability(model, availability)),
    with3d: look.show3d && has3d(model.id),
  }));
}

const CARD_WIDTH_SHARE = 0.86;
const CARD_GAP = 12;

export function carouselGeometry(screenW: number) {
  const cardW = Math.round(screenW * CARD_WIDTH_SHARE);
  return { cardW, side: (screenW - cardW) / 2, step: cardW + CARD_GAP };
}

/** The card of a variant; the first one where no card has it. */
export function activeIndex(models: readonly PickerModel[], modelId: string | null): number {
  const index = models.findIndex((model) => modelHas(model, modelId));
  return Math.max(0, index);
}

/** The draft once a card has come to rest: a variant that the card holds stays chosen. */
export function draftOnSnap(draft: BookingDraft, model: PickerModel): BookingDraft {
  return modelHas(model, draft.modelId) ? draft : { ...draft, modelId: model.id };
}

export function mode3dOnSnap(current: string | null, snappedId: string): string | null {
  return current === snappedId ? current : null;
}
