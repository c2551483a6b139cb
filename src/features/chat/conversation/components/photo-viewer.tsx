/*
 * Shows one chat photo over the whole screen, with buttons to close and save it and a line for an
 * error. It is open while `id` isn't null; the parent owns that state, and closing only calls
 * onClose. ChatPhoto does the loading in full size and reports straight to the parent.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ru } from '@/i18n';
import { CrossIcon } from '@/ui/controls/cross-icon';
import { IconButton } from '@/ui/controls/icon-button';
import { ErrorLine } from '@/ui/display/error-line';
import { AppModal } from '@/ui/sheets/app-modal';
import { useTheme } from '@/ui/theme/theme';
import { Glyph } from '../glyph';
import { ChatPhoto } from './chat-photo';

interface PhotoViewerProps {
  base: string;
  /** The message whose photo is open. */
  id: string | null;
  busy: boolean;
  error: string | null;
  onLoaded(id: string, isLoaded: boolean): void;
  onSave(id: string): void;
  onClose(): void;
}

/**
 * The photo is keyed by its id, so another id mounts a fresh one; the old one aborts its load and
 * reports false for its own id.
 */
export function PhotoViewer(props: PhotoViewerProps) {
  const { base, id, busy, error, onLoaded, onSave, onClose } = props;
  const { bg, text } = useTheme();
  const { top, bottom } = useSafeAreaInsets();
  // Must stay below the hooks: `id` can turn from null to a value while the component is mounted,
  // and React needs the same hooks at each render.
  if (id === null) return null;
  return (
    <AppModal label={ru.chatView.photo} animation="fade" onClose={onClose}>
      <View style={[styles.page, { backgroundColor: bg, paddingTop: top, paddingBottom: bottom }]}>
        <View style={styles.toolbar}>
          <IconButton size={44} accessibilityLabel={ru.chatView.closePhoto} onPress={onClose}>
            <CrossIcon color={text} />
          </IconButton>
          <IconButton
            size={44}
            accessibilityLabel={ru.chatView.savePhoto}
            onPress={() => onSave(id)}
          >
            {busy ? <ActivityIndicator color={text} /> : <Glyph name="save" color={text} />}
          </IconButton>
        </View>
        <ErrorLine text={error} style={styles.error} />
        <ChatPhoto key={id} base={base} id={id} onLoaded={onLoaded} />
      </View>
    </AppModal>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  toolbar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
  error: { paddingHorizontal: 16, paddingBottom: 8 },
});
