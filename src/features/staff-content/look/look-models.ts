import { BIKE_VARIANTS } from '@tavo/domain/bikes';
import { shortModelName } from '@tavo/domain/model-cards';
import { pickerPhotoModels } from '@/features/catalog/picker/picker-models';
import { ru } from '@/i18n';

export interface LookModel {
  id: string;
  label: string;
}

/** Every variant under its full name. */
export const LOOK_HOME_MODELS: readonly LookModel[] = BIKE_VARIANTS.map(({ id, name }) => ({
  id,
  label: name,
}));

/** Every variant as staff choose it: "ZEVOVO U5 · 45 А·ч". */
export const LOOK_MODELS: readonly LookModel[] = BIKE_VARIANTS.map(({ id, name, batteryAh }) => ({
  id,
  label: ru.look.model(shortModelName(name), batteryAh),
}));

/** One for each line: its capacities share their photos. */
export const LOOK_PICKER_MODELS: readonly LookModel[] = pickerPhotoModels();
