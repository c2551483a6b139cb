/*
 * Draws one chat message as a bubble on its sender's side, with a text or a photo, the time and,
 * for our own messages, two ticks. A tap on a text or a long press on either kind measures the
 * bubble and hands it to `select` with its place. A tap on a photo opens it instead, and ChatPhoto
 * reports its drawing through photoLoaded. A row skips the redraw while the fields of its bubble
 * and its other props stay alike.
 */
import { keepSumsWhole } from '@tavo/domain/money';
import { memo, useRef } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import { shallow } from 'zustand/shallow';
import { ru } from '@/i18n';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { brand, fonts } from '@/ui/theme/tokens';
import type { ChatBubble } from '../chat-items';
import type { Rect } from '../menu-place';
import { ChatPhoto } from './chat-photo';

const texts = ru.chatView;

/**
 * The memo compares these functions by identity, so a parent that makes them anew at each render
 * makes the rows draw again each time.
 */
export interface RowActions {
  /** `place` is the bubble's in the window. */
  select(bubble: ChatBubble, place: Rect): void;
  openPhoto(id: string): void;
  photoLoaded(id: string, isLoaded: boolean): void;
}

interface MessageRowProps extends RowActions {
  bubble: ChatBubble;
  base: string;
}

type Progress = 'sent' | 'delivered' | 'read';

/**
 * The read time is looked at first, so a message with a read time and no delivery time still
 * counts as read.
 */
function progressOf({ readAt, deliveredAt }: ChatBubble): Progress {
  if (readAt) return 'read';
  return deliveredAt ? 'delivered' : 'sent';
}

function Row({ bubble, base, select, openPhoto, photoLoaded }: MessageRowProps) {
  // With a photo the text isn't drawn, and the accessibility label of our own message names the
  // photo instead.
  const { id, text, mine, author, photo } = bubble;
  const side = useSides()[mine ? 'mine' : 'theirs'];
  const frame = useRef<View>(null);
  const time = bubble.editedAt ? texts.edited(bubble.time) : bubble.time;
  const progress = progressOf(bubble);

  // Measured at the press, since scrolling moves the bubble and an earlier place would be out of
  // date. Without a mounted view nothing is selected.
  const openMenu = () =>
    frame.current?.measureInWindow((x, y, width, height) =>
      select(bubble, { x, y, width, height }),
    );

  return (
    <View style={side.row}>
      {author !== null && <Text style={side.author}>{author}</Text>}
      <Pressable
        ref={frame}
        collapsable={false}
        accessibilityRole="button"
        accessibilityHint={texts.holdHint}
        accessibilityLabel={
          mine ? [photo ? texts.photo : text, time, texts[progress]].join(', ') : undefined
        }
        onPress={photo ? () => openPhoto(id) : openMenu}
        onLongPress={openMenu}
        style={[side.bubble, photo && layout.aroundPhoto]}
      >
        {photo ? (
          <ChatPhoto preview base={base} id={id} onLoaded={photoLoaded} />
        ) : (
          <Text selectable={false} style={side.text}>
            {keepSumsWhole(text)}
          </Text>
        )}
        <View style={[layout.footer, photo && layout.underPhoto]}>
          <Text style={side.time}>{time}</Text>
          {mine && <Ticks progress={progress} />}
        </View>
      </Pressable>
    </View>
  );
}

/** The bubbles are made anew with every change of the chat; most of them stay alike. */
export const MessageRow = memo(
  Row,
  ({ bubble: before, ...restBefore }, { bubble, ...rest }) =>
    shallow(before, bubble) && shallow(restBefore, rest),
);

/**
 * Both ticks are always drawn, and only their strength differs: both faint at 0.55 when sent, the
 * first full when delivered, both full when read.
 */
function Ticks({ progress }: { progress: Progress }) {
  return (
    <Svg
      width={18}
      height={12}
      viewBox="0 0 18 12"
      fill="none"
      stroke={brand.onAccent}
      strokeWidth={1.7}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      <Path d="M1 6.5l3.5 3.5L11.5 2" opacity={progress === 'sent' ? 0.55 : 1} />
      <Path d="M8.5 9l1 1L16.5 2" opacity={progress === 'read' ? 1 : 0.55} />
    </Svg>
  );
}

/**
 * A photo gets a frame of 5 in place of the text's 13 at the sides. The footer's margin of 8 makes
 * up for it: 5 + 8 = 13, so the time ends equally far from the right edge in both kinds.
 */
const layout = StyleSheet.create({
  aroundPhoto: { paddingHorizontal: 5, paddingTop: 5 },
  footer: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-end', gap: 4 },
  underPhoto: { marginRight: 8 },
});

const useSides = themedStyles((palette) => {
  // Builds the styles of one side. The bottom corner at the sender's edge gets a radius of 7 where
  // the others have 20: the right one for our own messages, the left one for the rest.
  const sideOf = (mine: boolean, fill: string, ink: string, faintInk: string) =>
    StyleSheet.create({
      row: { alignItems: mine ? 'flex-end' : 'flex-start', paddingVertical: 3 },
      author: {
        ...fonts.medium,
        fontSize: 12,
        color: inkAlpha(palette, 0.55),
        marginHorizontal: 8,
        marginTop: 4,
        marginBottom: 3,
      },
      bubble: {
        maxWidth: '82%',
        gap: 3,
        paddingHorizontal: 13,
        paddingTop: 9,
        paddingBottom: 6,
        borderRadius: 20,
        [mine ? 'borderBottomRightRadius' : 'borderBottomLeftRadius']: 7,
        backgroundColor: fill,
      },
      text: { ...fonts.regular, fontSize: 15.5, lineHeight: 21, color: ink },
      time: { ...fonts.regular, fontSize: 11.5, color: faintInk },
    });
  return {
    mine: sideOf(true, brand.accent, brand.onAccent, brand.onAccent),
    theirs: sideOf(false, palette.surface, inkAlpha(palette, 0.86), inkAlpha(palette, 0.74)),
  };
});
