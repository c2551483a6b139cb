/*
 * Draws the staff cards in which one bike model's photos are changed, for the home screen and for
 * the picker. What a card shows comes from the `look` prop through the helpers of `bike-cards`.
 * Each edit goes back as a function of the stored bike, and the shared editor runs it on a look
 * fetched at that moment. `Upload` gets a picture through the same editor and hands its media id
 * to the card's `place`, which ends in an ordinary save.
 */
import type { AppLook } from '@tavo/contract/schemas/look';
import { LOOK_BIKE_PHOTOS_MAX } from '@tavo/domain/look';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { PanelButton, TextButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { showToast } from '@/ui/sheets/toast-store';
import { fonts } from '@/ui/theme/tokens';
import {
  type HomeBike,
  homeBikeCard,
  homeBikeOf,
  type LookChange,
  type PickerBike,
  pickerBikeCard,
  pickerBikeOf,
  withPhoto,
} from '../bike-cards';
import { saveLook } from '../look-calls';
import type { LookModel } from '../look-models';
import type { LookEditor } from '../use-look-editor';
import { LookTile } from './look-tile';

interface ModelCardProps {
  look: AppLook;
  model: LookModel;
  editor: LookEditor;
}

const texts = ru.staffSettings1;

export function HomeModelCard({ look, model, editor }: ModelCardProps) {
  const { tile, restore, photoLabel } = homeBikeCard(look, model.id);
  // Runs `change` on the bike inside `latest`, not on the one in the `look` prop, so what a
  // colleague saved after this render is kept. The tile's removal, the restore button and `place`
  // all go through here.
  const send = ({ change, done }: LookChange<HomeBike>) =>
    editor.save(
      (latest) => saveLook.homeBike({ modelId: model.id, ...change(homeBikeOf(latest, model.id)) }),
      done,
    );
  // A home bike holds one `mediaId`, so a new photo replaces the old. `hideBuiltIn` is carried
  // over as it was: a hidden built-in picture is still hidden once the own photo is removed.
  const place = (mediaId: string) =>
    send({ change: (bike) => ({ ...bike, mediaId }), done: texts.homePhotoDone });

  return (
    <Card accessibilityLabel={model.label} style={styles.card}>
      <AppText style={fonts.semibold}>{model.label}</AppText>
      <LookTile tile={tile} modelId={model.id} onRemove={send} />
      {restore && (
        <TextButton
          inline
          title={texts.restoreBuiltIn}
          disabled={editor.isSaving}
          onPress={() => send(restore)}
        />
      )}
      <Upload label={photoLabel} modelId={model.id} editor={editor} place={place} />
    </Card>
  );
}

export function PickerModelCard({ look, model, editor }: ModelCardProps) {
  const { meta, tiles, restore, canAdd } = pickerBikeCard(look, model.id);
  const save = (bike: PickerBike) => saveLook.bike({ modelId: model.id, ...bike });
  const send = ({ change, done }: LookChange<PickerBike>) =>
    editor.save((latest) => save(change(pickerBikeOf(latest, model.id))), done);

  // `canAdd` was worked out from the rendered look, and the list may have filled up while the file
  // was uploading, so room is checked again on `latest`. With no room `withPhoto` gives null;
  // returning null tells the editor that nothing was saved, so the error toast is not followed by
  // the done text.
  const place = (mediaId: string) =>
    editor.save(async (latest) => {
      const bike = withPhoto(pickerBikeOf(latest, model.id), mediaId);
      if (bike) return save(bike);
      showToast(texts.pickerMax(LOOK_BIKE_PHOTOS_MAX), 'error');
      return null;
    }, texts.pickerDone);

  return (
    <Card accessibilityLabel={model.label} style={styles.card}>
      <AppText style={fonts.semibold}>{model.label}</AppText>
      <AppText variant="hint">{meta}</AppText>
      <View style={styles.tiles}>
        {tiles.map((tile) => (
          <LookTile key={tile.key} tile={tile} modelId={model.id} onRemove={send} />
        ))}
      </View>
      {restore && (
        <TextButton
          inline
          title={texts.pickerRestore}
          disabled={editor.isSaving}
          onPress={() => send(restore)}
        />
      )}
      {canAdd && (
        <Upload label={texts.pickerAdd} modelId={model.id} editor={editor} place={place} />
      )}
    </Card>
  );
}

interface UploadProps {
  label: string;
  modelId: string;
  editor: LookEditor;
  place: (mediaId: string) => void;
}

/**
 * Only the card whose model is uploading looks busy, but an upload or a save for one model
 * disables the button on every card, as they all share one editor.
 */
function Upload({ label, modelId, editor, place }: UploadProps) {
  return (
    <>
      <AppText variant="hint">{label}</AppText>
      <PanelButton
        title={texts.chooseFile}
        busyTitle={texts.uploading}
        busy={editor.uploadingModel === modelId}
        disabled={editor.isSaving || editor.uploadingModel !== null}
        onPress={() => editor.upload(modelId, place)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
