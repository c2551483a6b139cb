/*
 * Lays out the news of a move in a tall sheet: title, photo, text, the card of the new place, a
 * map button and a close button. Fields that are empty are left out, or named by a hint when
 * preview is set. Closing goes to the caller through onClose; nothing here records that the news
 * was seen.
 */
import type { PublicContent } from '@tavo/contract/schemas/content';
import { StyleSheet } from 'react-native';
import { ru } from '@/i18n';
import { openLink } from '@/platform/links/links';
import { PrimaryButton, SheetButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { showToast } from '@/ui/sheets/toast-store';
import { radii } from '@/ui/theme/tokens';
import { Confetti } from './components/confetti';
import { NewPlaceCard } from './components/new-place-card';
import { TallSheet } from './components/tall-sheet';
import { RelocationPhoto } from './relocation-photo';
import { relocationMapUrl } from './relocation-rules';

export interface RelocationNewsViewProps {
  item: PublicContent;
  onClose: () => void;
  /** It opens by itself. */
  unasked?: boolean;
  /** For the editor: says so, and names what is still empty. */
  preview?: boolean;
}

/**
 * A rejected open ends in an error toast here, which is why the button can drop the promise with
 * void.
 */
const openMap = (url: string) =>
  openLink(url).catch(() => showToast(ru.relocation.mapFailed, 'error'));

/** Open while it is mounted. */
export function RelocationNewsView({
  item,
  onClose,
  unasked,
  preview = false,
}: RelocationNewsViewProps) {
  const { relocation, mediaUrl, text } = item;
  // An item of another kind draws nothing at all, not even an empty sheet.
  if (!relocation) return null;
  // Serves as the heading and as the sheet's label. In the preview an empty title gives way to the
  // placeholder in both places; otherwise the heading is left out.
  const title = item.title || (preview ? ru.contentPanel.titlePlaceholder : '');
  // Null for a link that is missing, too long or not accepted by the domain's check, and then the
  // map button isn't drawn.
  const mapUrl = relocationMapUrl(relocation.mapUrl);
  return (
    <TallSheet
      label={title}
      unasked={unasked}
      onClose={onClose}
      overlay={relocation.confetti && <Confetti />}
    >
      {preview && <AppText variant="hint">{ru.relocation.previewOnly}</AppText>}
      {title !== '' && <AppText variant="heading">{title}</AppText>}
      {mediaUrl !== null && <RelocationPhoto path={mediaUrl} style={styles.photo} />}
      {text !== '' && <AppText>{text}</AppText>}
      {text === '' && preview && <AppText variant="hint">{ru.relocation.previewTextEmpty}</AppText>}
      <NewPlaceCard relocation={relocation} preview={preview} />
      {mapUrl !== null && (
        <PrimaryButton title={ru.relocation.openMap} onPress={() => void openMap(mapUrl)} />
      )}
      <SheetButton title={ru.common.close} onPress={onClose} />
    </TallSheet>
  );
}

const styles = StyleSheet.create({
  photo: { width: '100%', aspectRatio: 16 / 9, borderRadius: radii.m },
});
