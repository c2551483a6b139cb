/*
 * Draws the input line of a chat, where one field serves both a new message and the edit of an old
 * one. Without an edit the text comes from the chat's draft, and typing goes back there through
 * typeDraft. During an edit the text lives in local state and the draft waits untouched. The
 * parent starts an edit through the ref and gets the text back through onSend or onSaveEdit.
 * Sending is possible only while the text has no problem and no work is under way.
 */
import { CHAT_TEXT_MAX } from '@tavo/contract/chat';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, TextInput, View } from 'react-native';
import { ru } from '@/i18n';
import { growingInput } from '@/platform/text-input/growing-input';
import { TextButton } from '@/ui/controls/buttons';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { ErrorLine } from '@/ui/display/error-line';
import { AppText } from '@/ui/display/text';
import { useUnfinished } from '@/ui/navigation/unfinished';
import { inkAlpha, themedStyles, useTheme } from '@/ui/theme/theme';
import { brand, fonts } from '@/ui/theme/tokens';
import type { ChatBubble, ChatItem } from '../chat-items';
import { typeDraft, useDraftOf } from '../drafts';
import { Glyph } from '../glyph';
import { draftHint, draftProblem } from '../message-rules';

const texts = ru.chatView;

export interface ComposerHandle {
  edit(bubble: ChatBubble): void;
}

interface ComposerProps {
  ref: Ref<ComposerHandle>;
  chatBase: string;
  items: readonly ChatItem[];
  busy: boolean;
  /** The text that stands here is on its way: it stays as it is. */
  isWriting: boolean;
  /**
   * Wins over the draft's own failure when both are there.
   */
  error: string | null;
  /**
   * Hides the whole line, the hint about the typed text included.
   */
  hidesError: boolean;
  onSend(text: string): void;
  /**
   * The field leaves the edit when onDone is called; until then the text stays in it.
   */
  onSaveEdit(target: ChatBubble, text: string, onDone: () => void): void;
  onCancelEdit(): void;
  onPhoto(): void;
}

/** Keeps the typed text to itself, so that typing doesn't draw the list anew. */
export function Composer(props: ComposerProps) {
  const { ref, chatBase, busy, error, hidesError } = props;
  const styles = useStyles();
  const palette = useTheme();
  const input = useRef<TextInput>(null);
  const draft = useDraftOf(chatBase, props.items);
  // Null means that the field shows the draft. Text and target are kept in one object, so that a
  // text can't be saved to another message.
  const [edit, setEdit] = useState<{ target: ChatBubble; text: string } | null>(null);
  const [hasFocus, setHasFocus] = useState(false);

  // An edit cleared to an empty string stays empty: only a missing edit lets the draft through.
  const text = edit?.text ?? draft.text;
  // The draft's failure says nothing of an edit.
  const failure = error ?? (edit ? null : draft.failure?.text);
  const isWorking = busy || draft.isSending;
  // Counts from the moment an edit opens, even with its text unchanged. A draft alone doesn't
  // count.
  useUnfinished(edit !== null);
  const canSubmit = draftProblem(text) === null && !isWorking;
  const faintInk = inkAlpha(palette, 0.4);

  useImperativeHandle(ref, () => ({
    edit(target) {
      // Takes the place of an edit that is already open, along with the text typed there.
      setEdit({ target, text: target.text });
      input.current?.focus();
    },
  }));

  // On Android an input that isn't editable loses the focus, and the keyboard goes with it.
  function change(next: string) {
    // The key press is dropped here instead of by `editable`; as `value` doesn't change, the field
    // goes back to the text it had.
    if (props.isWriting) return;
    if (edit) setEdit({ ...edit, text: next });
    else typeDraft(chatBase, next);
  }

  // The draft is handed over as it stands and isn't cleared here. An edit is closed by comparing
  // objects: each key press makes a new one, so an edit that was changed after the press on save
  // stays open too.
  function submit() {
    if (edit === null) return props.onSend(draft.text);
    // Another edit may have begun while this one was on its way.
    props.onSaveEdit(edit.target, edit.text, () => setEdit((now) => (now === edit ? null : now)));
  }

  // With the edit gone the field shows the draft again, and the focus returns so that typing can
  // go on there.
  function cancelEdit() {
    setEdit(null);
    props.onCancelEdit();
    input.current?.focus();
  }

  return (
    <View style={styles.composer}>
      {!hidesError && <ErrorLine text={draftHint(text) ?? failure} style={styles.error} />}
      {edit && (
        <View style={styles.editLine}>
          <AppText variant="hint" style={styles.wide}>
            {texts.editing}
          </AppText>
          <TextButton small title={ru.common.cancel} disabled={busy} onPress={cancelEdit} />
        </View>
      )}
      <View style={styles.row}>
        {!edit && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={texts.sendPhoto}
            disabled={isWorking}
            onPress={props.onPhoto}
            style={({ pressed }) => [styles.button, (pressed || isWorking) && styles.dimmed]}
          >
            <Glyph name="photo" color={palette.text} />
          </Pressable>
        )}
        <TextInput
          ref={input}
          multiline
          value={text}
          onChangeText={change}
          // One more than can be sent, so that a text that is too long says so.
          maxLength={CHAT_TEXT_MAX + 1}
          accessibilityLabel={edit ? texts.editField : ru.staffBatchChat.placeholder}
          placeholder={ru.staffBatchChat.placeholder}
          placeholderTextColor={faintInk}
          selectionColor={palette.accentInk}
          cursorColor={palette.accentInk}
          onFocus={() => setHasFocus(true)}
          onBlur={() => setHasFocus(false)}
          style={[styles.input, growingInput, hasFocus && styles.focused]}
        />
        <PressableScale
          accessibilityLabel={edit ? texts.save : ru.staffBatchChat.send}
          accessibilityState={{ busy: isWorking }}
          disabled={!canSubmit}
          scaleTo={0.94}
          onPress={submit}
          style={[styles.button, canSubmit && styles.ready]}
        >
          {isWorking ? (
            <ActivityIndicator color={palette.accentInk} />
          ) : (
            <Glyph name={edit ? 'check' : 'send'} color={canSubmit ? brand.onAccent : faintInk} />
          )}
        </PressableScale>
      </View>
    </View>
  );
}

/**
 * At the normal text size one line makes the field 22 + 2 × 11 + 2 × 1 = 46 high, as high as the
 * round buttons beside it, and 23 is half of that. The row aligns to its end, so the buttons stay
 * at the bottom while the field grows up to 140.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    composer: { paddingHorizontal: 12, paddingTop: 6, paddingBottom: 10 },
    error: { paddingHorizontal: 8, paddingBottom: 8 },
    editLine: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 8 },
    wide: { flex: 1 },
    row: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
    button: {
      width: 46,
      height: 46,
      borderRadius: 23,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: palette.surface,
    },
    dimmed: { opacity: 0.55 },
    ready: { backgroundColor: brand.accent },
    input: {
      ...fonts.regular,
      flex: 1,
      minHeight: 46,
      maxHeight: 140,
      paddingHorizontal: 16,
      paddingVertical: 11,
      fontSize: 16,
      lineHeight: 22,
      color: palette.text,
      borderRadius: 23,
      borderWidth: 1,
      borderColor: palette.border,
      backgroundColor: palette.surface,
    },
    focused: { borderColor: palette.accentInk },
  }),
);
