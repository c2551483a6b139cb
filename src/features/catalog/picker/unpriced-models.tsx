/*
 * Lists the models that have no price yet, each with a card, its equipment and a button to join
 * the waitlist. The list finds the photo for each model and hands it to the card, which only draws
 * what it is given. Nothing here loads data: models, look and API address come in as props, and
 * the waitlist button looks after its own state.
 */
import type { PublicLook } from '@tavo/contract/schemas/look';
import { StyleSheet, Text, View } from 'react-native';
import { WaitlistButton } from '@/features/catalog/waitlist/waitlist-button';
import { pickerPhotos } from '@/features/content/look/bike-media';
import { ru } from '@/i18n';
import { TavoLogo } from '@/ui/brand/logo';
import { Inset, Raised } from '@/ui/display/cards';
import { SectionLabel } from '@/ui/display/labels';
import { themedStyles } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import { pickerEquipment } from './bike-equipment';
import { OwnPhoto } from './components/card-photo';
import { NewBadge } from './components/new-badge';
import { EquipmentList } from './equipment-list';
import type { UnpricedModel } from './picker-models';

interface UnpricedModelsProps {
  models: readonly UnpricedModel[];
  look: PublicLook;
  /**
   * Goes in front of the photo paths in `look`, which may be relative to the server.
   */
  apiUrl: string;
}

/** What the park will rent out soon. */
export function UnpricedModels({ models, look, apiUrl }: UnpricedModelsProps) {
  // Without models the section label would stand above nothing, so the whole section goes.
  if (models.length === 0) return null;
  // Photos are looked up by the model's id, while the wait is kept by its line. An empty photo
  // list gives undefined, which `?? null` turns into the one value that the card reads as "no
  // photo".
  return (
    <View>
      <SectionLabel>{ru.u9.soonTitle}</SectionLabel>
      <View style={layout.models}>
        {models.map((model) => (
          <View key={model.id} style={layout.model}>
            <UnpricedCard model={model} photo={pickerPhotos(look, [model.id], apiUrl)[0] ?? null} />
            <EquipmentList items={pickerEquipment(model)} />
            <WaitlistButton modelId={model.line} modelName={model.name} />
          </View>
        ))}
      </View>
    </View>
  );
}

interface UnpricedCardProps {
  model: UnpricedModel;
  /** The park's own photo; a model that isn't for rent yet has no built-in one. */
  photo: string | null;
}

/**
 * The frame is 96 by 84 with or without a photo, so the texts beside it don't shift. A photo fills
 * the frame and is clipped by its `overflow`; the logo is centred in it.
 */
export function UnpricedCard({ model, photo }: UnpricedCardProps) {
  const styles = useStyles();
  return (
    <Raised style={layout.card}>
      <Inset style={layout.picture}>
        {photo === null ? (
          <TavoLogo height={34} />
        ) : (
          <OwnPhoto uri={photo} style={StyleSheet.absoluteFill} />
        )}
      </Inset>
      <View style={layout.texts}>
        <View style={layout.nameRow}>
          <Text style={styles.name}>{model.name}</Text>
          {model.isNew && <NewBadge />}
        </View>
        <Text style={styles.fact}>{ru.u9.battery(model.batteryAh)}</Text>
        <Text style={styles.fact}>{ru.u9.soonNote}</Text>
      </View>
    </Raised>
  );
}

/**
 * Sizes and gaps don't depend on the theme, so they are made once. Whatever takes a colour from
 * the palette belongs in `useStyles` below.
 */
const layout = StyleSheet.create({
  models: { gap: 24 },
  model: { gap: 12 },
  card: { flexDirection: 'row', alignItems: 'center', gap: 14, padding: 12 },
  picture: {
    width: 96,
    height: 84,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  texts: { flex: 1, gap: 3 },
  nameRow: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
});

/**
 * `flexShrink` lets a long name wrap inside the row instead of running past the card's edge.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    name: { ...fonts.semibold, flexShrink: 1, fontSize: 16.5, color: palette.text },
    fact: { ...fonts.regular, fontSize: 13.5, lineHeight: 18, color: palette.textMuted },
  }),
);
