/*
 * Fetches the address of one chat picture and draws it, with a spinner before and a button to load
 * again after a failure. A change of chat, message, size or attempt aborts the load under way and
 * starts a new one. The parent hears true once the picture is drawn, and false when the drawing
 * fails or the component goes away.
 */
import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { Picture } from '@/ui/display/picture';
import { themedStyles, useTheme } from '@/ui/theme/theme';
import { loadChatPhoto } from '../messages';

interface ChatPhotoProps {
  base: string;
  id: string;
  preview?: boolean;
  /** True once the picture is drawn; false when it is broken or gone. */
  onLoaded(id: string, isLoaded: boolean): void;
}

type Load = 'loading' | 'failed' | { uri: string };

export function ChatPhoto({ base, id, preview = false, onLoaded }: ChatPhotoProps) {
  const styles = useStyles();
  const { accentInk } = useTheme();
  const [load, setLoad] = useState<Load>('loading');
  // Its value means nothing by itself: a new number makes the loading effect run again when no
  // prop has changed.
  const [attempt, setAttempt] = useState(0);

  useEffect(() => {
    const controller = new AbortController();
    // An aborted load may still settle, and its late answer must not replace the state of the load
    // that followed.
    const show = (result: Load) => controller.signal.aborted || setLoad(result);
    setLoad('loading');
    loadChatPhoto(base, id, preview, controller.signal).then(
      (uri) => show({ uri }),
      () => show('failed'),
    );
    return () => controller.abort();
  }, [base, id, preview, attempt]);

  // The cleanup also runs when the id changes, and then reports the old id as gone. A parent that
  // made onLoaded anew at each render would get a false after each of them.
  useEffect(() => () => onLoaded(id, false), [id, onLoaded]);

  return (
    <View style={[styles.frame, preview ? styles.preview : styles.full]}>
      {load === 'loading' && <ActivityIndicator color={accentInk} />}
      {load === 'failed' && (
        <TextButton small title={ru.chatView.loadAgain} onPress={() => setAttempt(attempt + 1)} />
      )}
      {typeof load === 'object' && (
        <Picture
          source={load}
          // A private picture stays off the disk.
          cachePolicy="none"
          contentFit="contain"
          accessibilityLabel={ru.chatView.photo}
          style={StyleSheet.absoluteFill}
          onLoad={() => onLoaded(id, true)}
          onError={() => {
            onLoaded(id, false);
            setLoad('failed');
          }}
        />
      )}
    </View>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    frame: { alignItems: 'center', justifyContent: 'center' },
    preview: {
      width: 176,
      maxWidth: '100%',
      height: 142,
      borderRadius: 15,
      overflow: 'hidden',
      backgroundColor: palette.surface2,
    },
    full: { flex: 1 },
  }),
);
